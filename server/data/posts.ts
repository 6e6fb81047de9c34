import { perCompany } from '../company/per-company'

/** 岗位: the posts that the staff hold, with the departments that have them */
export const postsOf = perCompany(({ staff, newId }) => [...new Set(staff.map(({ drzw }) => drzw))].map((headshipName) => ({
  headshipId: newId(), headshipName, departments: staff.filter(({ drzw }) => drzw === headshipName).map(({ rzbmId }) => rzbmId),
})))

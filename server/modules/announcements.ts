/*
 * Adds publishing and withdrawing to the office module's announcements. `fbzt` holds the state:
 * saving sets 未发布, and the two calls built by `turn` switch it to 已发布 and back.
 */
import { isBlank, wordsOf } from '../../src/shared/markup'
import type { Call, Module } from '../calls/call'
import { isFor } from '../kinds/office'
import { officeModule, ownRecord } from '../kinds/office-module'
import { Refusal } from '../calls/reply'

/** 发布 and 撤回. Whoever has read an announcement before has yet to read it as it is published again. */
const turn = (from: string, to: string) => (call: Call) => {
  const { fields, readers } = ownRecord(call, 'news', call.body.ids)
  // Publishing twice is refused here, before the readers are cleared a second time.
  if (fields.fbzt !== from) throw new Refusal(`公告已经是${fields.fbzt}状态！`)
  Object.assign(fields, { fbzt: to, fjsj: Date.now() })
  readers.clear()
}

export default {
  ...officeModule('news', {
    fields: ['gglb', 'ggzt', 'ggzw', 'bz'],
    search: ['ggzt', 'text'],
    filters: ['gglb', 'fbzt', 'fjr', 'sjr', 'cs'],
    typed: ['cs'],
    day: 'fjsj',
    // The markup's plain words become `text`, one of the fields searched.
    listed: ({ fields: { ggzw } }) => ({ text: wordsOf(ggzw) }),
    saving(fields, _call, known) {
      // A new announcement has no `known` record and passes this check.
      if (known?.fields.fbzt === '已发布') throw new Refusal('已发布的公告要先撤回才能修改！')
      if (isBlank(fields.ggzw)) throw new Refusal('公告正文不能为空！')
      Object.assign(fields, { fbzt: '未发布', fjsj: Date.now() })
    },
    commenting(announcement, { session: { user } }) {
      if (!isFor(user, announcement)) throw new Refusal('只有收件人和抄送人才能评论！')
    },
  }),
  news_postsubmit: { right: 'upms:announcement:create:post', run: turn('未发布', '已发布') },
  news_cancelsubmit: { right: 'upms:announcement:create:cancel', run: turn('已发布', '未发布') },
} satisfies Module

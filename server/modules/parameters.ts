import { sheetKinds } from '../../src/shared/sheet-kinds'
import type { Module } from '../calls/call'
import { Refusal } from '../calls/reply'
import { sheetModule } from '../kinds/sheet-module'

/** 公共参数. Records keep the value itself: they aren't changed with it. */
export default sheetModule(sheetKinds.param, {
  rows: ({ parameters }) => parameters, prefix: 'CS', search: ['mc', 'ls', 'bz'],
  saving({ mc, ls }, { company }, known) {
    if (company.parameters.some((row) => row !== known && row.ls === ls && row.mc === mc)) throw new Refusal(`${ls}中已有${mc}！`)
  },
}) satisfies Module

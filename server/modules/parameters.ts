import { sheetKinds } from '../../src/core/sheet-kinds'
import type { Module } from '../core/backend'
import { Refusal } from '../core/reply'
import { sheetModule } from '../core/sheet-module'

/** 公共参数. Records keep the value itself: they aren't changed with it. */
export default sheetModule(sheetKinds.param, {
  rows: ({ parameters }) => parameters, prefix: 'CS', search: ['mc', 'ls', 'bz'],
  saving({ mc, ls }, { company }, known) {
    if (company.parameters.some((row) => row !== known && row.ls === ls && row.mc === mc)) throw new Refusal(`${ls}中已有${mc}！`)
  },
}) satisfies Module

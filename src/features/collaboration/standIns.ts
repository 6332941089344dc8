import type { Sandbox } from '~/sandbox/app'
import { mailbox } from './mailbox/standIn'
import { records } from './records/standIn'
import { suggestions } from './suggestions/standIn'
import { supervision } from './supervision/standIn'
import { tab } from './tab/standIn'

/** Each part of the feature brings its own answers. */
export function addStandIns(sandbox: Sandbox) {
  for (const add of [tab, records, suggestions, supervision, mailbox]) add(sandbox)
}

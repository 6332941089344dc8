import { isCode, textOf } from '@/backend/response'

export type Kind = 'important' | 'random' | 'supply'
/** Returns the field with the number of a record. */
export const numberKey = (kind: Kind) => (kind === 'supply' ? 'supplyFlowNo' : 'importanceFlowNo')
/** `office` is the chief engineer's office, which only confirms deliveries. */
export type Role = 'inspector' | 'owner' | 'office'
/** Check the documents, check the site, correct the declaration, reply with a rectification, or confirm the check. */
export type Step = 'papers' | 'site' | 'declare' | 'rectify' | 'confirm'

interface Rule {
  step: Step
  /** The field with the id of the user who may take the step. Default: anyone in this role. */
  by?: 'examinerId' | 'reExaminerId'
  /** Only after a failed site check. */
  failed?: boolean
}
const closed = '不可修改'
const recheck: Rule = { step: 'site', by: 'reExaminerId' }
const site: Rule = { step: 'site', by: 'examinerId' }
const rectify: Rule = { step: 'rectify' }

/** By status of the record: a step, or the message shown instead. */
interface States {
  [state: number]: Rule | string
  /** The message in all other cases. */
  else?: string
}
const rules: Record<Kind, Partial<Record<Role, States>>> = {
  important: {
    inspector: {
      0: { step: 'papers' },
      1: '等待业主修改中',
      2: site,
      3: site,
      4: site,
      5: recheck,
    },
    owner: { 0: { step: 'declare' }, 1: { step: 'declare' }, 3: rectify, else: closed },
  },
  random: {
    inspector: { 2: recheck, 4: '检查合格不可修改', else: closed },
    owner: { 1: rectify, 3: rectify, else: closed },
  },
  supply: {
    inspector: { 0: { step: 'site' }, 1: { step: 'site' }, 2: { step: 'site' } },
    owner: {
      0: '等待检查中',
      1: '待总工办确认中',
      2: { ...rectify, failed: true },
      else: closed,
    },
    office: { 1: { step: 'confirm' } },
  },
}

interface Inspected {
  readonly status?: unknown
  readonly examinerId?: unknown
  readonly reExaminerId?: unknown
  readonly onSiteInspectionQualified?: unknown
}
/** Returns the step that the user can take now, or a message that says why not. Both may be missing. */
export function nextStepFor(
  kind: Kind,
  role: Role,
  record: Inspected,
  userId: unknown,
): { step?: Step; message?: string } {
  const state = textOf(record.status)
  const states = rules[kind][role]
  const rule = state ? (states?.[Number(state)] ?? states?.else) : undefined
  if (typeof rule !== 'object') return { message: rule }
  const assigneeId = textOf(rule.by && record[rule.by])
  const isAssigned = !rule.by || (assigneeId !== '' && assigneeId === textOf(userId))
  const isDue = !rule.failed || isCode(record.onSiteInspectionQualified, 0)
  return isAssigned && isDue ? { step: rule.step } : { message: states?.else }
}

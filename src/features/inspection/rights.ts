import { isCode, textOf } from '@/backend/wire'

export type Kind = 'important' | 'random' | 'supply'
/** Where a record says by what number it is known. */
export const numberKey = (kind: Kind) => (kind === 'supply' ? 'supplyFlowNo' : 'importanceFlowNo')
/** The chief engineer's office decides about material only. */
export type Role = 'inspector' | 'owner' | 'office'
/** What can be done to a record: check its papers, check the site, declare it again, put things right, confirm the check. */
export type Step = 'papers' | 'site' | 'declare' | 'rectify' | 'confirm'

interface Rule {
  step: Step
  /** The key of the record that names who may do it. As long as it names nobody, `open` lets everybody. */
  by?: 'examinerId' | 'reExaminerId'
  open?: boolean
  /** Only after a site check that has failed. */
  failed?: boolean
}
const closed = '不可修改'
const again: Rule = { step: 'site', by: 'reExaminerId' }
const site: Rule = { step: 'site', by: 'examinerId' }
const rectify: Rule = { step: 'rectify' }

/** By the state of the record: a step, or what the user is told in its place. */
interface States {
  [state: number]: Rule | string
  /** What all others are told. */
  else?: string
}
const rules: Record<Kind, Partial<Record<Role, States>>> = {
  important: {
    inspector: {
      0: { step: 'papers', by: 'examinerId', open: true },
      1: '等待业主修改中',
      2: site,
      3: site,
      4: site,
      5: again,
    },
    owner: { 0: { step: 'declare' }, 1: { step: 'declare' }, 3: rectify, else: closed },
  },
  random: {
    inspector: { 2: again, 4: '检查合格不可修改', else: closed },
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
/** What the user may do with a record now, or why not. Where there is nothing to say either, both are missing. */
export function mayDo(
  kind: Kind,
  role: Role,
  record: Inspected,
  userId: unknown,
): { step?: Step; told?: string } {
  const state = textOf(record.status)
  const states = rules[kind][role]
  const rule = state ? (states?.[Number(state)] ?? states?.else) : undefined
  if (typeof rule !== 'object') return { told: rule }
  const named = textOf(rule.by && record[rule.by])
  const isMeant = !rule.by || (named ? named === textOf(userId) : rule.open)
  const isDue = !rule.failed || isCode(record.onSiteInspectionQualified, 0)
  return isMeant && isDue ? { step: rule.step } : { told: states?.else }
}

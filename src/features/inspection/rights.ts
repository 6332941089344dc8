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
  /** What all others are told. */
  else?: string
}
const closed = '不可修改'
const papers: Rule = { step: 'papers', by: 'examinerId', open: true }
const site: Rule = { step: 'site', by: 'examinerId' }
const declare: Rule = { step: 'declare' }
const rectify: Rule = { step: 'rectify' }

/** By the state of the record: a step, or what the user is told in its place. */
const rules: Record<Kind, Partial<Record<Role, (Rule | string | undefined)[]>>> = {
  important: {
    inspector: [papers, '等待业主修改中', site, site, site, { step: 'site', by: 'reExaminerId' }],
    owner: [declare, declare, closed, rectify, closed, closed],
  },
  random: {
    inspector: [
      closed,
      closed,
      { step: 'site', by: 'reExaminerId', else: closed },
      closed,
      '检查合格不可修改',
    ],
    owner: [closed, rectify, closed, rectify, closed],
  },
  supply: {
    inspector: [{ step: 'site' }, { step: 'site' }, { step: 'site' }],
    owner: ['等待检查中', '待总工办确认中', { step: 'rectify', failed: true, else: closed }],
    office: [undefined, { step: 'confirm' }, undefined],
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
  const rule = rules[kind][role]?.[Number(textOf(record.status) || NaN)]
  if (typeof rule !== 'object') return { told: rule }
  const named = textOf(rule.by && record[rule.by])
  const isMeant = !rule.by || (named ? named === textOf(userId) : rule.open)
  const isDue = !rule.failed || isCode(record.onSiteInspectionQualified, 0)
  return isMeant && isDue ? { step: rule.step } : { told: rule.else }
}

import { expect, test } from 'vitest'
import { listOf, recordOf, textOf, type ApiRecord } from '@/backend/response'
import type { Application } from '@/engines/approval/application'
import type { ApprovalKind } from '@/engines/approval/kind'
import { taskComment } from '@/engines/record/history'
import type { LoadData } from '@/engines/record/requests'
import { sectionsOf } from '@/engines/record/sections'

/** Returns a record with this value in every field. */
const full = (value: unknown): ApiRecord =>
  new Proxy(
    {},
    { get: (own, key) => (typeof key === 'symbol' || key in own ? Reflect.get(own, key) : value) },
  )
const values = ['文字', 7, 0, true, null, undefined, {}, [], [null], ['文字'], [7]]
const hostile: unknown[] = values.flatMap(value => [
  value,
  full(value),
  [full(value)],
  full([full(value)]),
  full(full(value)),
])

function render(kind: ApprovalKind, value: unknown, isView: string) {
  const row = full(value)
  const load: LoadData = () => ({ code: 200, data: value, rows: value }) as never
  const application = {
    type: kind.type ?? '',
    row,
    query: { isView },
    load,
    get form() {
      return kind.form ? (recordOf(kind.form(application)) ?? {}) : row
    },
    get history() {
      return listOf(kind.history?.(application))
    },
    current: 0,
    decisionForm: {
      comment: '',
      entered: { ...kind.initialValues?.() },
      fill() {},
      signature: '',
      running: false,
      sending: false,
      decide: async () => {},
      errors: new Map(),
      sign() {},
    },
  } satisfies Application as Application
  kind.title(row, load)
  const cards = [1, 2].map(tab => kind.card(row, load, tab))
  kind.derive?.(row)
  kind.includeRow?.(row, 1)
  sectionsOf(kind.detail(application))
  const steps = application.history.map(step => (kind.toStep ?? taskComment)(step, application))
  kind.currentStep?.(steps, application)
  kind.canDecide(application)
  kind.buttons?.(application)
  kind.sign?.formData?.(application)
  for (const agree of [true, false])
    kind.checks({ agree, comment: '', signature: '', entered: {} }, application)
  return JSON.stringify([
    cards.flat().map(line => line && textOf(line[1])),
    sectionsOf(kind.detail(application)),
    steps,
  ])
}

const modules = import.meta.glob<Record<string, ApprovalKind>>('./*/kinds/*.ts', { eager: true })
const kinds = Object.entries(modules).flatMap(([file, module]) =>
  Object.entries(module)
    .filter(([, kind]) => typeof kind === 'object' && 'canDecide' in kind)
    .map(([name, kind]) => [`${file} ${name}`, kind] as const),
)
test.each(kinds)('%s renders any data that its back-end may send', (_name, kind) => {
  for (const value of hostile)
    for (const isView of ['1', '2'])
      expect(render(kind, value, isView)).not.toMatch(/NaN|undefined|\[object|"null/)
})

import { beforeAll, expect, onTestFinished, test, vi } from 'vitest'
import { defineComponent, h, reactive } from 'vue'
import { pages } from '@/app/features'
import type { ApiRecord } from '@/backend/response'
import type { ApprovalKind } from '@/engines/approval/kind'
import { text, type RowSource } from '@/engines/form/fields'
import {
  isMissing,
  visibleFields,
  type Fields,
  type Form,
  type FormDefinition,
} from '@/engines/form/form'
import type { RecordDefinition } from '@/engines/record/record'
import { openScreen, settle } from '@/test/kit'
import { openWidget } from '@/widgets/testing'
import { documentCheckForm, rectificationForm } from './inspection/checkForms'

// `decisions.txt` and `forms.txt` record the requests that approvals and forms send: see README.

interface Props {
  kind?: ApprovalKind
  definition?: FormDefinition | RecordDefinition
}
let all: [path: string, props: Props][]
beforeAll(async () => {
  all = await Promise.all(pages.map(async ({ path, load }) => [path, (await load()).props ?? {}]))
})

/** Returns a record with this value in each field, or else the field's name, which shows where sent data comes from. */
const filled = (value?: unknown, own: ApiRecord = {}): ApiRecord =>
  new Proxy(own, {
    get: (_, key) =>
      typeof key === 'symbol' || key in own ? Reflect.get(own, key) : (value ?? key),
  })
const named = (own?: ApiRecord) => filled(undefined, own)
/** Returns the data that a definition gets for an opened record. */
const opened = (given: object) =>
  ({
    row: named(),
    form: named({ id: 'id' }),
    query: named({ isView: '1' }),
    decisionForm: { entered: {} },
    load() {},
    ...given,
  }) as never
const valueOf = (key: string) => (/(time|date|day)$/i.test(key) ? '2026-12-24 09:00:00' : key)

/** A section with inputs for the approver. */
interface Inputs {
  fields?: Fields<ApiRecord>
}
/** The props of the controls in `fields.ts` that determine their values. */
interface Control {
  to?: string
  toEntry?: (given: object, file: File) => unknown
  page?: unknown
  addButtons?: Record<
    string,
    RowSource<ApiRecord> | (() => ApiRecord | ApiRecord[] | Promise<unknown>)
  >
  fields?: (row: ApiRecord) => Fields<ApiRecord>
  columns?: [key: string][]
}
/** Fills each field with its own name and each list with one entry. The URL of a file is its upload address. */
function enter(record: ApiRecord, fields: Fields<ApiRecord>) {
  for (const [, { key, props, onChange }] of visibleFields(fields as Fields<object>)) {
    if (!key) continue
    const { to, toEntry, page, addButtons = {}, ...rows }: Control = props
    if (!isMissing(record[key])) {
      if (rows.fields) for (const row of record[key] as ApiRecord[]) enter(row, rows.fields(row))
      continue
    }
    const selected = { value: key, text: key, row: named({ id: 'id', name: 'name' }) }
    const [add] = Object.values(addButtons)
    if (add) {
      const added = typeof add === 'function' ? add() : add.row(selected)
      const [row = {}] = added instanceof Promise ? [] : [added].flat()
      record[key] = [enter(row, rows.fields?.(row) ?? rows.columns!.map(([key]) => text(key, '')))]
    } else if (to || toEntry) {
      const given = to ? { url: to, name: 'a.jpg', originalName: 'a.jpg' } : selected
      record[key] = [toEntry ? toEntry(given, new File([], 'a.jpg')) : given]
    } else if (!Array.isArray(record[key])) record[key] = valueOf(key)
    if (!page) onChange?.(record[key], selected)
  }
  return record
}

/** Mocks a back-end that accepts everything. `sentBy` returns the requests of an action, except for GET. */
function recordRequests() {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 11, 23, 12) })
  onTestFinished(() => void vi.useRealTimers())
  let sent: string[] = []
  const answer = async (request: Request) => {
    const path = decodeURIComponent(request.url.replace(location.origin, ''))
    if (request.method !== 'GET') sent.push(`${request.method} ${path} ${await request.text()}`)
    return Response.json({ code: 200 })
  }
  async function sentBy(action: () => Promise<unknown>) {
    sent = []
    await action().catch(() => {})
    return sent
  }
  return { answer, sentBy }
}
const faults = (checks: readonly (readonly unknown[])[], record: ApiRecord = {}) => {
  const texts = checks.flatMap(([fault, text]) =>
    (typeof fault === 'string' && fault ? isMissing(record[fault]) : fault) ? text : [],
  )
  return texts.length ? [texts.join(' ')] : []
}

test('each approval offers decisions in the recorded states, and sends the recorded requests', async () => {
  const { answer, sentBy } = recordRequests()
  await openScreen('/pages/nowhere', {}, { answer })
  const lines: string[] = []
  // The pages of a list and its details share a definition, which is recorded with the path of the details.
  const kinds = new Map(all.flatMap(([path, { kind }]) => (kind?.decide ? [[kind, path]] : [])))
  for (const [kind, path] of kinds) {
    const may = ['1', '2'].map(isView =>
      [0, 1, 2].filter(state =>
        kind.canDecide(opened({ row: filled(state), query: named({ isView }) })),
      ),
    )
    lines.push(path, `  可审批 ${JSON.stringify(may)}`)
    // The keys of all steps with their own inputs.
    const steps = 'supervisorApproved costMonitorAgency psdAgent asdAgent'
    const application = opened({ type: kind.type, row: named({ taskKey: steps }) })
    const inputs = kind
      .detail(application)
      .flatMap(part => (part && 'section' in part ? part.blocks : []))
      .flatMap(block =>
        'component' in block ? ((block.props as Inputs | undefined)?.fields ?? []) : [],
      )
    for (const agree of kind.refuseText === false ? [true] : [true, false]) {
      const blank = { agree, comment: '', signature: '', entered: {} }
      const entered = enter({ ...kind.initialValues?.() }, inputs)
      const whole = { agree, comment: '好', signature: kind.sign && '/sign.png', entered }
      const lacks = faults(kind.checks(blank, application))
      const sent = await sentBy(async () => kind.decide(whole, application))
      if (sent.length)
        lines.push(...[...lacks, ...sent].map(line => `  ${agree ? '同意' : '拒绝'} ${line}`))
    }
  }
  await expect(lines.join('\n')).toMatchFileSnapshot('./decisions.txt')
})

test('each form reports missing fields and sends its input as recorded', async () => {
  const { answer, sentBy } = recordRequests()
  const made: [path: string, record: ApiRecord, form: Form<ApiRecord>][] = []
  const Opened = defineComponent({
    props: { path: { type: String, required: true }, definition: { type: Object, required: true } },
    setup({ path, definition }) {
      const record = reactive({ ...definition.initialValues() })
      const nothing = () => {}
      const tools = {
        submit: nothing,
        fill: nothing,
        fillStored: nothing,
        reset: nothing,
      }
      made.push([path, record, definition.setup(record, tools)])
      return nothing
    },
  })
  // Include the forms below records that require an answer.
  const forms = all.flatMap(([path, { definition }]) => {
    const pending = {
      id: 'id',
      status: 1,
      ...(/visa/.test(path) && { pmVisaApprove: { id: 'id' } }),
    }
    const record = opened({ form: named(pending), query: named({ isDetail: '' }) })
    const form =
      definition && ('initialValues' in definition ? definition : definition.replyForm?.(record))
    return form ? [{ path, definition: form }] : []
  })
  // Include the forms in sheets on top of a record.
  forms.push({ path: 'inspection/papers', definition: documentCheckForm('number') })
  for (const kind of ['important', 'random', 'supply'] as const)
    forms.push({ path: `inspection/reply/${kind}`, definition: rectificationForm(kind, 'number') })
  const { stack } = await openWidget(
    { render: () => forms.map(form => h(Opened, form)) },
    () => ({}),
    { answer },
  )
  for (const way of ['push', 'replace', 'switchTab', 'relaunch', 'back'] as const)
    vi.spyOn(stack, way).mockImplementation((async () => {}) as never)
  await settle()
  const lines: string[] = []
  for (const [path, record, form] of made) {
    lines.push(path, ...faults(form.checks?.() ?? [], record).map(line => `  缺 ${line}`))
    enter(record, form.fields())
    for (const [key, value] of Object.entries(record))
      if (isMissing(value) && !Array.isArray(value)) record[key] = valueOf(key)
    const sent = await sentBy(async () => (form.prepare?.(), form.send(true)))
    lines.push(...sent.map(line => `  ${line}`))
  }
  await expect(lines.join('\n')).toMatchFileSnapshot('./forms.txt')
})

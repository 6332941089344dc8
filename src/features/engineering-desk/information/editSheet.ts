import { reactive, ref, shallowRef } from 'vue'
import { newestWins } from '@/backend/loading'
import type { ApiResponse } from '@/backend/request'
import { isCode, isOk, listOf, recordOf, textOf, withTyped, type Wire } from '@/backend/wire'
import { custom, pick, shows, text } from '@/engines/form/fields'
import { defineForm, type Fields } from '@/engines/form/form'
import { successToast, toast } from '@/platform/notices'
import { barButton, useScreen } from '@/screens/hooks'
import StaleNote from '@/widgets/StaleNote.vue'

type Texts = Record<string, string>
type Query = Record<string, string>
/** Labels with the keys of a record. */
export type Labels = readonly (readonly [label: string, key: string])[]

/** Records of a project, of which each has one text to change beside its name. */
interface Attributes {
  ask: (project: string) => Promise<ApiResponse>
  name: string
  value: string
  /** Follows the name. */
  unit?: string
  refused: string
}
interface Sheet {
  /** The record that holds the values of `labels`. */
  ask: (project: string) => Promise<ApiResponse>
  recordIn: (answer: ApiResponse) => unknown
  refused: string
  labels?: Labels
  /** The words for keys that hold codes, from 1 on. The last one stands for every other code, and travels as `other`. */
  codes?: Record<string, { words: string[]; other: string }>
  attributes?: Attributes
  /** Stands over the fields. `record` is what has arrived. */
  above?: (record: Wire | undefined) => Fields<Texts>
  /** What has not arrived is left out: as blanks it would take the place of what is stored. */
  save: (changed: { record: Wire; attributes?: Wire[]; query: Query }) => Promise<ApiResponse>
}

/** Once changed, what was refused or agreed to waits for its review again. */
export const reviewed = (status: unknown) => {
  if (isCode(status, 1)) return 3
  return isCode(status, 2) ? 0 : status
}

/**
 * What is known about a project. It is read first: a button in the title bar opens the fields, and then stores them. As
 * long as a change waits for its review nothing can be changed.
 */
export const editSheet = (sheet: Sheet) =>
  defineForm<Texts>({
    blank: () => ({}),
    noDraft: true, // others change the record too
    form(record, { submit, fill }) {
      const { query } = useScreen()
      const { labels = [], attributes } = sheet
      const found = shallowRef<Wire>()
      const rows = shallowRef<Wire[]>()
      const keyOf = (i: number) => `attribute${i}`

      const part = (
        { ask, refused }: Pick<Sheet, 'ask' | 'refused'>,
        take: (answer: ApiResponse) => void,
      ) =>
        newestWins(
          () => ask(query.projectNumber ?? ''),
          answer => (isOk(answer) ? take(answer) : void toast(refused)),
          { refusals: true },
        )
      const loads = [
        part(sheet, answer => {
          const arrived = recordOf(sheet.recordIn(answer)) ?? {}
          found.value = arrived
          fill(Object.fromEntries(labels.map(([, key]) => [key, textOf(arrived[key])])))
        }),
      ]
      if (attributes)
        loads.push(
          part(attributes, answer => {
            const arrived = listOf(answer.rows)
            rows.value = arrived
            fill(
              Object.fromEntries(
                arrived.map((row, i) => [keyOf(i), textOf(row[attributes.value])]),
              ),
            )
          }),
        )
      for (const { run } of loads) void run()
      const loading = () => loads.some(load => load.loading.value)
      const failed = () => loads.some(load => load.failed.value)
      const loadMissing = () =>
        Promise.all(loads.map(load => (load.loading.value || load.failed.value) && load.run()))

      const isOpen = ref(false)
      let stored: string | undefined
      let sent: string | undefined
      const waits = ['', '0', '3'].includes(query.chiefOfficeStatus ?? 'none')
      const button = reactive({
        text: waits ? '待审核' : '修改',
        tap() {
          if (waits) return
          if (isOpen.value && stored !== JSON.stringify(record)) return void submit()
          turn(!isOpen.value)
        },
      })
      function turn(open: boolean) {
        isOpen.value = open
        button.text = open ? '保存' : '修改'
      }
      barButton(button)

      /** Some have written words where a code should stand: those stay as they are. */
      function choicesOf(key: string) {
        const stored = textOf(found.value?.[key])
        const codes = sheet.codes?.[key]
        if (!codes || Number.isNaN(Number(stored))) return undefined
        const { words, other } = codes
        const last = words.length - 1
        const isOther = stored && !words.slice(0, last)[Number(stored) - 1]
        const code = isOther ? stored : other
        return words.map((text, i) => ({ value: i < last ? String(i + 1) : code, text }))
      }
      function line(key: string, label: string) {
        const choices = choicesOf(key)
        if (!isOpen.value)
          return shows(
            label,
            choices?.find(({ value }) => value === record[key])?.text ?? record[key],
          )
        return choices ? pick<Texts>(key, label, choices) : text<Texts>(key, label)
      }

      return {
        fields: () => [
          failed() && custom(StaleNote, { loading: loading(), failed: true, onRetry: loadMissing }),
          sheet.above?.(found.value),
          ...labels.map(([label, key]) => line(key, label)),
          ...(rows.value ?? []).map((row, i) =>
            line(keyOf(i), textOf(row[attributes!.name]) + (attributes!.unit ?? '')),
          ),
        ],
        maySubmit: false,
        stays: true,
        async send() {
          await loadMissing()
          sent = JSON.stringify(record)
          return sheet.save({
            record: withTyped(
              found.value ?? {},
              Object.fromEntries(labels.map(([, key]) => [key, record[key]])),
            ),
            attributes: rows.value?.map((row, i) =>
              withTyped(row, { [attributes!.value]: record[keyOf(i)] }),
            ),
            query,
          })
        },
        refused: () => toast('保存失败'),
        done() {
          stored = sent
          turn(JSON.stringify(record) !== sent) // more was typed meanwhile
          void successToast('保存成功')
        },
      }
    },
  })

import { reactive, ref, shallowRef } from 'vue'
import { takeLatest } from '@/backend/loading'
import type { ApiResponse } from '@/backend/request'
import {
  isCode,
  isOk,
  listOf,
  recordOf,
  textOf,
  withEdits,
  type ApiRecord,
} from '@/backend/response'
import { custom, select, readOnly, text } from '@/engines/form/fields'
import { defineForm, type Fields } from '@/engines/form/form'
import { successToast, toast } from '@/platform/notices'
import { barButton, useScreen } from '@/screens/hooks'
import StaleNote from '@/widgets/StaleNote.vue'

type Texts = Record<string, string>
type Query = Record<string, string>
/** The fields of a record, with their labels. */
export type Labels = readonly (readonly [label: string, key: string])[]

/** A list of further records, each with a name and one editable value. */
interface Attributes {
  ask: (project: string) => Promise<ApiResponse>
  name: string
  value: string
  /** Appended to the name. */
  unit?: string
  refused: string
}
interface Codes {
  words: string[]
  other: string
}
interface Sheet {
  /** Loads the record with the fields in `labels`. */
  ask: (project: string) => Promise<ApiResponse>
  recordIn: (response: ApiResponse) => unknown
  refused: string
  labels?: Labels
  /** The labels of fields with codes, starting at 1. The last label is for all other codes, and is sent as `other`. */
  codes?: Record<string, Codes>
  attributes?: Attributes
  /** The fields above the others. `record` is undefined until it has loaded. */
  above?: (record: ApiRecord | undefined) => Fields<Texts>
  /** Sends the changes. Data that hasn't loaded is left out, as it would overwrite the stored data with blanks. */
  save: (changed: {
    record: ApiRecord
    attributes?: ApiRecord[]
    query: Query
  }) => Promise<ApiResponse>
}

/** Returns the status after a change: approved and rejected projects need another review. */
export const statusAfterChange = (status: unknown) => {
  if (isCode(status, 1)) return 3
  return isCode(status, 2) ? 0 : status
}

/** Returns the choices for a field with codes, or undefined if it contains free text, which is kept. */
function choicesOf(codes: Codes | undefined, stored: string) {
  if (!codes || Number.isNaN(Number(stored))) return undefined
  const { words, other } = codes
  const last = words.length - 1
  const isOther = stored && !words.slice(0, last)[Number(stored) - 1]
  const code = isOther ? stored : other
  return words.map((text, i) => ({ value: i < last ? String(i + 1) : code, text }))
}

/** Adds the button in the title bar that starts editing, and then saves. `content` returns what would be saved. */
function useEditButton(content: () => string, submit: () => unknown, isUnderReview: boolean) {
  const isEditing = ref(false)
  let stored: string | undefined
  let sent: string | undefined
  const button = reactive({
    text: isUnderReview ? '待审核' : '修改',
    tap() {
      if (isUnderReview) return
      if (isEditing.value && stored !== content()) return void submit()
      setEditing(!isEditing.value)
    },
  })
  function setEditing(edits: boolean) {
    isEditing.value = edits
    button.text = edits ? '保存' : '修改'
  }
  barButton(button)
  return {
    isEditing,
    /** Call this when the content is sent. */
    noteSent() {
      sent = content()
    },
    onSaved() {
      stored = sent
      setEditing(content() !== sent) // the user may have continued to type
    },
  }
}

/**
 * Defines a page with data of a project. It is read-only until the user taps the button in the title bar, which then
 * saves the changes. While a change is under review, nothing can be edited.
 */
export const editSheet = (sheet: Sheet) =>
  defineForm<Texts>({
    initialValues: () => ({}),
    noDraft: true, // other users change the record too
    setup(record, { submit, fill }) {
      const { query } = useScreen()
      const { labels = [], attributes } = sheet
      const loadedRecord = shallowRef<ApiRecord>()
      const rows = shallowRef<ApiRecord[]>()
      const keyOf = (i: number) => `attribute${i}`

      const request = (
        { ask, refused }: Pick<Sheet, 'ask' | 'refused'>,
        take: (response: ApiResponse) => void,
      ) =>
        takeLatest(
          () => ask(query.projectNumber ?? ''),
          response => (isOk(response) ? take(response) : void toast(refused)),
          { refusals: true },
        )
      const loads = [
        request(sheet, response => {
          const loaded = recordOf(sheet.recordIn(response)) ?? {}
          loadedRecord.value = loaded
          fill(Object.fromEntries(labels.map(([, key]) => [key, textOf(loaded[key])])))
        }),
      ]
      if (attributes)
        loads.push(
          request(attributes, response => {
            const loaded = listOf(response.rows)
            rows.value = loaded
            fill(
              Object.fromEntries(loaded.map((row, i) => [keyOf(i), textOf(row[attributes.value])])),
            )
          }),
        )
      for (const { run } of loads) void run()
      const loading = () => loads.some(load => load.loading.value)
      const failed = () => loads.some(load => load.failed.value)
      const loadMissing = () =>
        Promise.all(loads.map(load => (load.loading.value || load.failed.value) && load.run()))

      const { isEditing, noteSent, onSaved } = useEditButton(
        () => JSON.stringify(record),
        submit,
        ['', '0', '3'].includes(query.chiefOfficeStatus ?? 'none'),
      )
      function line(key: string, label: string) {
        const choices = choicesOf(sheet.codes?.[key], textOf(loadedRecord.value?.[key]))
        if (isEditing.value)
          return choices ? select<Texts>(key, label, choices) : text<Texts>(key, label)
        const selected = choices?.find(({ value }) => value === record[key])
        return readOnly(label, selected?.text ?? record[key])
      }

      return {
        fields: () => [
          failed() && custom(StaleNote, { loading: loading(), failed: true, onRetry: loadMissing }),
          sheet.above?.(loadedRecord.value),
          ...labels.map(([label, key]) => line(key, label)),
          ...(rows.value ?? []).map((row, i) =>
            line(keyOf(i), textOf(row[attributes!.name]) + (attributes!.unit ?? '')),
          ),
        ],
        maySubmit: false,
        staysOpen: true,
        async send() {
          await loadMissing()
          noteSent()
          return sheet.save({
            record: withEdits(
              loadedRecord.value ?? {},
              Object.fromEntries(labels.map(([, key]) => [key, record[key]])),
            ),
            attributes: rows.value?.map((row, i) =>
              withEdits(row, { [attributes!.value]: record[keyOf(i)] }),
            ),
            query,
          })
        },
        onRefused: () => toast('保存失败'),
        onSuccess() {
          onSaved()
          void successToast('保存成功')
        },
      }
    },
  })

import { ref, shallowRef } from 'vue'
import { takeLatest } from '@/backend/loading'
import { listOf, recordOf, textOf, type ApiRecord } from '@/backend/response'
import { isOwnId, useUser } from '@/backend/user'
import { textArea, attachment, custom, locked, select, readOnly, text } from '@/engines/form/fields'
import { defineForm, isMissing, type Field } from '@/engines/form/form'
import { successToast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import { getShare, sendAnswers, type Share, type TaskField } from '../api'
import { loadState } from './loadState'
import Options from './Options.vue'
import TextFieldWithButton from './TextFieldWithButton.vue'

type Answers = Record<string, never>
interface Option {
  value: string | number
  text: string
  disabled: boolean
}
const optionsOf = ({ list }: TaskField) =>
  (Array.isArray(list) ? list : []).map((each): Option => {
    const {
      name,
      label,
      text: word,
      value,
      disabled,
    } = recordOf(each) ?? ({ name: each } as ApiRecord)
    const shown = textOf(label ?? name ?? word ?? value)
    return {
      value: typeof value === 'number' ? value : textOf(value ?? shown),
      text: shown,
      disabled: disabled === true,
    }
  })

/** `position` counts all fields from 1, including those that aren't shown. */
type NumberedField = TaskField & { position: number }
/** Returns the control for a field of a task's form, or false for an unknown type. */
function control(field: NumberedField, response: unknown = []): Field<Answers> | false {
  const { type, placeholder = `请输入${field.label}`, rules, maxCount: max, accept } = field
  const { name, verify: required } = rules
  const label = `${field.position}.${field.label}`
  const more = { placeholder, required }
  const choices = optionsOf(field)
  switch (type) {
    case 'text':
    case 'number':
      return text(name, label, more)
    case 'textarea':
      return textArea(name, label, more)
    case 'select': {
      // The default value may have no option of its own, only this name.
      const defaultName = response === rules.value && textOf(rules.label)
      return select(name, label, choices, { ...more, keepsUnlisted: defaultName || true })
    }
    case 'radio':
      return custom(Options, { ...more, label: `${label}(单选)`, options: choices }, name)
    case 'checkbox':
      return custom(
        Options,
        { ...more, label: `${label}(多选)`, options: choices, many: true },
        name,
      )
    case 'code':
      return custom(TextFieldWithButton, { ...more, label, button: '获取验证码' }, name)
    case 'mobile': {
      const phoneNumber = useUser().phoneNumber
      const button = field.oneKeyPhone && phoneNumber ? '一键获取' : undefined
      return custom(
        TextFieldWithButton,
        { ...more, label, type: 'tel', max: 11, button, value: phoneNumber },
        name,
      )
    }
    case 'file':
      // Show other stored values as text. They are sent back unchanged.
      if (!Array.isArray(response)) return readOnly(label, textOf(response))
      return attachment(name, label, {
        to: '/dev-api/wx/file/upload',
        max,
        accept: accept?.startsWith('.') ? accept : undefined,
        maxBytes: field.maxSize,
        required,
      })
    default:
      return false
  }
}

/** Returns the stored answer, or else the default. */
function answerTo({ type, rules }: TaskField, replies: ApiRecord) {
  const answer = replies[rules.name]
  if (type === 'checkbox') return answer ?? rules.label
  if (type !== 'file') return answer ?? rules.value
  const files = answer ?? (isMissing(rules.fileList) ? rules.value : rules.fileList)
  return isMissing(files) ? [] : files // forms use '' for any empty field
}
const isDisabled = ({ disabled }: TaskField) => disabled === true
/** Users can't fill in a required field that is disabled or not shown. */
const isRequired = (field: NumberedField) =>
  field.rules.verify && !isDisabled(field) && control(field) !== false

/** The custom form of a task, filled in by the people who have a share in it. */
export default defineForm<Answers>({
  initialValues: () => ({}),
  setup(record, { fillStored }) {
    const { query, setTitle } = useScreen()
    const { id = '' } = query
    const fields = shallowRef<NumberedField[]>()
    /** False for the answers of another user, which are read-only. */
    const isOwn = ref(true)
    const load = takeLatest(
      () => getShare(id),
      ({ data }) => {
        const share = (recordOf(data) ?? {}) as Partial<Share>
        const replies = (recordOf(share.app_peding_reply) ?? {}) as ApiRecord
        setTitle(textOf(share.title))
        isOwn.value = !textOf(share.user_id) || isOwnId(share.user_id)
        fields.value = listOf<TaskField>(share.json)
          .map((field, i) => ({ ...field, label: textOf(field.label), position: i + 1 }))
          .filter(({ rules }) => rules?.name)
        const answers = fields.value.map(field => [field.rules.name, answerTo(field, replies)])
        fillStored(Object.fromEntries(answers))
      },
    )
    if (id) void load.run()
    return {
      staysOpen: true,
      maySubmit: () => isOwn.value && Boolean(fields.value?.length),
      fields: () => [
        loadState(load, Boolean(fields.value?.length)),
        fields.value?.map(field =>
          locked(!isOwn.value || isDisabled(field), [control(field, record[field.rules.name])]),
        ) ?? [],
      ],
      checks: () =>
        (fields.value ?? [])
          .filter(isRequired)
          // The name may be a number, which a check would take for a condition.
          .map(({ label, rules }) => [isMissing(record[rules.name]), `请填写${label}`, rules.name]),
      send: () => sendAnswers(id, record),
      onSuccess: () => successToast('提交成功'),
    }
  },
})

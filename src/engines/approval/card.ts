import dayjs from 'dayjs'
import { textOf } from '@/backend/response'
import type { ApprovalCardLine } from './kind'

/**
 * Arranges the lines of a card: the time of the application next to the title, the state as a tag, the others below.
 * Values that only repeat the title of the card or of the page are `quiet`. Without a title the first line takes its
 * place.
 */
export function cardParts(lines: readonly ApprovalCardLine[], title: string, page: string) {
  const fields = lines.flatMap(line => {
    if (!line) return []
    const [label, value, look] = line as readonly [string, unknown, string?]
    return [{ label, value: textOf(value), look }]
  })
  const findField = (highlight: string, label: RegExp) =>
    fields.find(({ look }) => look === highlight) ?? fields.find(field => label.test(field.label))
  const time = findField('time', /^(创建|申请|提交)时间$/)
  const state = findField('state', /状态$/)
  const first = title ? undefined : fields[0]
  const others = fields.filter(field => ![time, state, first].includes(field))
  const quiet = others.filter(({ value }) => repeats(value, `${page} ${title}`))
  /** The fields of each line. */
  const groups: (typeof fields)[] = []
  for (const field of others) {
    if (quiet.includes(field)) continue
    if (field.look === 'beside' && groups.length) groups.at(-1)!.push(field)
    else groups.push([field])
  }
  // The last line also holds the state, so there must be at least one.
  if (quiet.length || !groups.length) groups.push(quiet)
  return { first, time, state, groups, quiet }
}
const withoutCommonWords = (text: string) => text.replace(/申请|审批|审核|待办|\s/g, '')
const repeats = (value: string, context: string) =>
  Boolean(value) &&
  isNaN(Number(value)) &&
  withoutCommonWords(context).includes(withoutCommonWords(value))

/**
 * Shortens a timestamp: leaves out the date if it is today, else the year if it is this one. Other texts stay as they
 * are.
 */
export function shortTime(value: string) {
  const time = dayjs(value)
  if (!/^\d{4}-\d\d-\d\d/.test(value) || !time.isValid()) return value
  const hasTime = value.length > 10
  if (hasTime && time.isSame(dayjs(), 'day')) return time.format('HH:mm')
  if (time.isSame(dayjs(), 'year')) return time.format(hasTime ? 'MM-DD HH:mm' : 'MM-DD')
  return time.format('YYYY-MM-DD')
}

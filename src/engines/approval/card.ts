import dayjs from 'dayjs'
import { textOf } from '@/backend/wire'
import type { CardLine } from './kind'

/**
 * Where the lines of a card stand: when it was filed beside the title, what tells one application from another below, the
 * state as a tag. What only repeats the title, or that of the page, steps back. Without a title the first line takes its
 * place.
 */
export function cardParts(lines: readonly CardLine[], title: string, page: string) {
  const fields = lines.flatMap(line => {
    if (!line) return []
    const [label, value, look] = line as readonly [string, unknown, string?]
    return [{ label, value: textOf(value), look }]
  })
  const looking = (wanted: string, label: RegExp) =>
    fields.find(({ look }) => look === wanted) ?? fields.find(field => label.test(field.label))
  const time = looking('time', /^(创建|申请|提交)时间$/)
  const state = looking('state', /状态$/)
  const first = title ? undefined : fields[0]
  const others = fields.filter(field => ![time, state, first].includes(field))
  const quiet = others.filter(({ value }) => repeats(value, `${page} ${title}`))
  /** Each stands on a line of its own. */
  const groups: (typeof fields)[] = []
  for (const field of others) {
    if (quiet.includes(field)) continue
    if (field.look === 'beside' && groups.length) groups.at(-1)!.push(field)
    else groups.push([field])
  }
  // The state stands at the end of the last line.
  if (quiet.length || !groups.length) groups.push(quiet)
  return { first, time, state, groups, quiet }
}
const core = (text: string) => text.replace(/申请|审批|审核|待办|\s/g, '')
const repeats = (value: string, known: string) =>
  Boolean(value) && isNaN(Number(value)) && core(known).includes(core(value))

/** As short as one needs it beside a name: the hour of today, the day of this year. */
export function shortTime(value: string) {
  const time = dayjs(value)
  if (!/^\d{4}-\d\d-\d\d/.test(value) || !time.isValid()) return value
  if (value.length > 10 && time.isSame(dayjs(), 'day')) return time.format('HH:mm')
  return time.format(time.isSame(dayjs(), 'year') ? 'MM-DD' : 'YYYY-MM-DD')
}

import dayjs from 'dayjs'

/** A moment as the local time here; nothing for what is none. */
export function dateText(moment: unknown, form = 'YYYY-MM-DD') {
  const date = dayjs((moment as string | number | null | undefined) || NaN)
  return date.isValid() ? date.format(form) : ''
}

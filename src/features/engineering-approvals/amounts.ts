import { textOf } from '@/backend/response'
import { toFixed } from '@/platform/figures'

const digits = '零壹贰叁肆伍陆柒捌玖'
const places = ['', '拾', '佰', '仟']
const groups = ['', '万', '亿', '万亿']

/** Writes an amount in Chinese financial numerals: 1050.2 is 壹仟零伍拾元贰角整. Returns '' if it isn't a number. */
export function toFinancialNumerals(amount: unknown) {
  const text = textOf(amount).trim()
  const cents = Math.round(Number(toFixed(Math.abs(Number(text)), 2)) * 100)
  if (!text || !Number.isSafeInteger(cents) || cents >= 1e18) return ''
  const whole = String(Math.floor(cents / 100))
  let numerals = ''
  for (const [i, digit] of [...whole].entries()) {
    const place = whole.length - 1 - i
    if (digit !== '0') numerals += digits[Number(digit)]! + places[place % 4]!
    else if (!numerals.endsWith('零')) numerals += '零'
    if (place % 4 === 0) {
      const isEmpty = /^0+$/.test(whole.slice(Math.max(0, i - 3), i + 1))
      numerals = numerals.replace(/零$/, '') + (isEmpty ? '' : groups[place / 4]!)
      if (isEmpty && place) numerals += '零'
    }
  }
  numerals = numerals.replace(/零$/, '')
  const [jiao, fen] = [Math.floor(cents / 10) % 10, cents % 10]
  const gap = numerals && fen ? '零' : ''
  const parts = [
    numerals && `${numerals}元`,
    jiao ? `${digits[jiao]}角` : gap,
    fen ? `${digits[fen]}分` : '整',
  ]
  return (Number(text) < 0 && cents ? '负' : '') + (cents ? parts.join('') : '零元整')
}

/** Returns the amount with its financial numerals on a second line. */
export function withFinancialNumerals(amount: unknown) {
  const numerals = toFinancialNumerals(amount)
  return textOf(amount) + (numerals && `\n(${numerals})`)
}

import { lineHeight, type HeaderOpt, type TableOpt } from './columns'

const px = (size: number) => `${size}px`
const weight = (bold?: boolean) =>
  bold === undefined ? undefined : { true: 'bold', false: 'normal' }[`${bold}`]
const border = (shows?: boolean) => (shows === false ? '0' : undefined)

/** Returns the host's options as CSS variables. The style sheet holds the defaults. */
export const styleVariables = (
  body: TableOpt & { fontSize: number },
  head: HeaderOpt & { fontSize: number },
) => ({
  '--size': px(body.fontSize),
  '--row-line': px(lineHeight(body.fontSize)),
  '--color': body.color,
  '--weight': weight(body.bold),
  '--align': body.textAlign,
  '--right': border(body.borderLeft),
  '--bottom': border(body.borderBottom),
  '--border': body.borderColor,
  '--sum-back': body.sumBg,
  '--sum-weight': weight(body.sumBold),
  '--sum-color': body.sumTxColor,
  '--head-size': px(head.fontSize),
  '--head-color': head.color,
  '--head-back': head.bg,
  '--head-weight': weight(head.bold),
  '--head-align': head.align,
  '--head-right': border(head.border),
  '--head-border': head.borderColor,
})

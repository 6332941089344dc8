/** Props of `PoupSelect` and `PoupSelectIndex`. They set `checked` on the host's own records. */
export interface SelectorProps<Row> {
  list?: Row[]
  show?: boolean
  /** The radius of the upper corners, in px. */
  round?: string | number
  /** The field of the records to show. */
  name?: string
  /** Called when the user cancels. The host closes the sheet, then and after a selection. */
  closeHandle?: () => unknown
}
export type Selectable<Row> = Row & { checked?: boolean }

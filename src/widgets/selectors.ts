/** What the sheets that choose from a list have in common. `checked` is written on the host's own records. */
export interface SelectorProps<Row> {
  list?: Row[]
  show?: boolean
  /** The radius of the upper corners, in px. */
  round?: string | number
  /** The field that is shown of each record. */
  name?: string
  /** The host closes the sheet, here and when something was chosen. */
  closeHandle?: () => unknown
}
export type Ticked<Row> = Row & { checked?: boolean }

import { defineRecord } from '@/engines/record/record'
import { textSection, rows, table } from '@/engines/record/sections'
import { getLoan, type Loan } from './api'

export default defineRecord<Loan>({
  form: ({ query: { id = '' }, load }) => load(getLoan, id)?.data,
  detail: ({ form }) => [
    rows(['借用人', form.borrower], ['仓库', form.store]),
    textSection('用途', form.reason),
    table(form.tools, ({ name, count }) => [
      ['工具', name],
      ['数量', count],
    ]),
  ],
})

import { defineRecord } from '@/engines/record/record'
import { passage, rows, table } from '@/engines/record/sections'
import { getLoan, type Loan } from './api'

export default defineRecord<Loan>({
  form: ({ query: { id = '' }, ask }) => ask(getLoan, id)?.data,
  detail: ({ form }) => [
    rows(['借用人', form.borrower], ['仓库', form.store]),
    passage('用途', form.reason),
    table(form.tools, ({ name, count }) => [
      ['工具', name],
      ['数量', count],
    ]),
  ],
})

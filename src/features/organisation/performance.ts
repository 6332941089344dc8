import { defineTable } from '@/engines/table/table'

interface Item {
  jobName: string
  score: number
}
const figures = [
  '工程项目',
  '基准量',
  '基准分',
  '本月量',
  '本月分',
  '质效率',
  '综合得分',
  '本月绩效',
  '备注',
] as const
const duties = ['集团数据及信息安全监督管理', '办公系统开发', '数据及信息安全', '数据及信息安全']

/** Sample data: no back-end provides the details of a performance rating. */
export default defineTable<Item>({
  sampleData: { data: duties.map(jobName => ({ jobName, score: 100 })) },
  columns: [
    ['工作职责', 'jobName', { width: 110 }],
    ...figures.map(title => [title, 'score', { width: 72 }] as const),
  ],
})

import { listOf, textOf } from '@/backend/wire'
import type { RecordSheet } from '@/engines/approval/record'
import { rows, section, type Line, type Link } from '@/engines/approval/sections'
import { toast } from '@/platform/notices'
import { previewFile } from '@/widgets/viewing'
import { getSpvRecord } from './api'

const file = (text: string, address: unknown): Link[] => [
  { text, open: () => (address ? previewFile(textOf(address)) : toast('未找到相关文件')) },
]

export const item: RecordSheet = {
  form: ({ query: { id = '' }, ask }) => ask('item', () => getSpvRecord({ id }))?.data,
  detail: [
    application => {
      const { dbTitle, file: sources, dbSwRecord } = application.form
      const [source] = listOf(sources)
      const received = listOf(dbSwRecord).map(({ attachment }, i): Line => [
        `收文文件${i + 1}`,
        () => file('查看收文文件', attachment),
      ])
      const drawn = section(
        textOf(dbTitle),
        rows(
          ['督办编号', 'dbSerialNum'],
          ['督办标题', 'dbTitle'],
          ['督办类别', 'dbTypeName'],
          ['来源文件', () => (source ? file('查看文件', source.swUrl) : '无')],
          ...received,
          ['督办事项来源', 'dbSource'],
          ['来文日期', 'dbLwDate'],
          ['来文明示签批内容', 'dbLwContent'],
          ['事项内容及要求', 'dbContentRequest'],
          ['所涉事项要求办结期限', 'dbAskFinaltime'],
          ['重要程度', 'dbLevelName'],
          ['牵头部门', 'leadDeptName'],
          ['责任部门', 'responsibleDepts'],
        ),
      )
      return drawn(application)
    },
  ],
}

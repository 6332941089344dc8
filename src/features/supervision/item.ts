import { listOf, textOf, type Unchecked } from '@/backend/response'
import { defineRecord } from '@/engines/record/record'
import { rows, section, type Line, type Link } from '@/engines/record/sections'
import { toast } from '@/platform/notices'
import { previewFile } from '@/widgets/preview'
import { getItem, type SupervisionItem } from './api'

const file = (text: string, address: unknown): Link[] => [
  { text, open: () => (address ? previewFile(textOf(address)) : toast('未找到相关文件')) },
]

/** Returns the lines of a task. `documents` are inserted before its source. */
export const itemLines = (form: Unchecked<SupervisionItem>, ...documents: Line[]): Line[] => [
  ['督办编号', form.dbSerialNum],
  ['督办标题', form.dbTitle],
  ['督办类别', form.dbTypeName],
  ...documents,
  ['督办事项来源', form.dbSource],
  ['来文日期', form.dbLwDate],
  ['来文明示签批内容', form.dbLwContent],
  ['事项内容及要求', form.dbContentRequest],
  ['所涉事项要求办结期限', form.dbAskFinaltime],
  ['重要程度', form.dbLevelName],
  ['牵头部门', form.leadDeptName],
  ['责任部门', form.responsibleDepts],
]

export default defineRecord<SupervisionItem>({
  form: ({ query: { id = '' }, load }) => load(getItem, { id })?.data,
  detail({ form }) {
    const [source] = listOf(form.file)
    const received = listOf(form.dbSwRecord).map(
      ({ attachment }, i) => [`收文文件${i + 1}`, file('查看收文文件', attachment)] as const,
    )
    return [
      section(
        textOf(form.dbTitle),
        rows(
          ...itemLines(
            form,
            ['来源文件', source ? file('查看文件', source.swUrl) : '无'],
            ...received,
          ),
        ),
      ),
    ]
  },
})

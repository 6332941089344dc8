import { listOf, textOf } from '@/backend/response'
import { text } from '@/engines/list/filter'
import { stepFrom } from '@/engines/record/history'
import { attachments, file, itemList, textSection, rows } from '@/engines/record/sections'
import { assetItems } from '../api'
import { applicant, fixedAssets, formPreview, statusText, type AssetRow } from '../fixedAssets'

interface ArchiveMaterial extends AssetRow {
  type: string
  num: string
  name: string
  reason: string
  applyDepart: string
  applyPhone: string
  /** Each attachment is a list of files, of which the first is shown. */
  image: unknown[]
  remark: string
}
interface Material {
  name?: string
  type?: string
  num?: number
}

export default fixedAssets<ArchiveMaterial>('record', {
  noun: '档案资料申请',
  filter: [text('name', '请输入档案名称')],
  card: row => [
    ['档案号', row.num],
    ['类型', row.type, 'beside'],
    ['申请缘由', row.reason],
    ['审批状态', statusText(row)],
    ['申请时间', row.createTime],
  ],
  toStep: stepFrom({ title: 'deptName', time: 'time', outcome: 'type', remark: 'message' }),
  agreeText: '确定',
  detail: ({ row, load }) => [
    rows(
      ['申请类型', row.type],
      ...applicant(row),
      ['档案号', row.num],
      ['档案名称', row.name],
      ['申请缘由', row.reason],
      ['申请公司', row.applyDepart],
      ['电话', row.applyPhone],
    ),
    itemList('资料列表', load(assetItems<Material>, 'record', { id: row.id })?.rows, item => [
      ['资料名称', item.name],
      ['类型', item.type],
      ['数量', item.num],
    ]),
    attachments(formPreview('/gdzc/api/record/exportPdf', row), imagesOf(row.image)),
    textOf(row.remark) && textSection('备注', row.remark),
  ],
})

const imagesOf = (image: unknown) =>
  Array.isArray(image)
    ? image.flatMap((files, i) => file(`附件${i + 1}`, listOf(files)[0]?.url))
    : []

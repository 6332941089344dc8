import { attachments, itemList, rows } from '@/engines/record/sections'
import { commonRequest, signatureOptions, formPreview } from '../commonRequest'

export interface CardPrintingForm {
  deptName: string
  number: number
  applydate: string
  dataList: {
    car?: {
      currApprovalId?: number
      name?: string
      deptment?: string
      job?: string
      iphone?: string
      mail?: string
      address?: string
      number?: number
      remarks?: string
    }
  }[]
}

export default commonRequest<CardPrintingForm>('card-printing', {
  lists: ['getCardPrintingAllApprovalList', 'getAllCardPrintingApprovalListHis'],
  noun: '名片印刷申请',
  detail: ({ type, row, form }) => [
    rows(['申请类型', row.taskName], ['申请人', row.username]),
    rows(['申请部门', form.deptName], ['人数', form.number], ['申请日期', form.applydate]),
    itemList('名片印刷表', form.dataList, ({ car }) => [
      ['序号', car?.currApprovalId],
      ['姓名', car?.name],
      ['所属部门', car?.deptment],
      ['职务', car?.job],
      ['联系电话', car?.iphone],
      ['邮箱', car?.mail],
      ['地址', car?.address],
      ['申请数量（300张/盒）', car?.number],
      ['备注', car?.remarks],
    ]),
    attachments(formPreview(row, type)),
  ],
  sign: signatureOptions,
  agreeText: '确定',
})

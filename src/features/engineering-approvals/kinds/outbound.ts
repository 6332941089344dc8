import { rows, section } from '@/engines/record/sections'
import { decideOutbound, getOutbound, outbounds } from '../api'
import { completeFormLink } from '../parts'
import { siteForm, type SiteRow } from '../siteForms'

interface Outbound extends SiteRow {
  orderNo: string
}

export default siteForm<Outbound, Outbound>({
  lists: outbounds,
  formType: 'gcgl_form_construction_out',
  send: decideOutbound,
  card: row => [
    ['申请人', row.applyUserName],
    ['申请时间', row.applyTime],
    ['单据编号', row.orderNo],
  ],
  form: ({ row, load }) => load(getOutbound<Outbound>, row.id)?.data,
  detail: ({ form }) => [
    section(
      '概况',
      rows(
        ['项目名称', form.constructionName],
        ['单据编号', form.orderNo],
        ['申请人', form.applyUserName],
        ['申请时间', form.applyTime],
      ),
    ),
    completeFormLink('constructionOutView', form.id),
  ],
})

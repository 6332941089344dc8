import { useCheckAgree, useDoneList, useDspList, useTodoList } from '@/backend/approvalCentre'
import { approvalKind } from '@/engines/approval/kind'
import { attachments, lines, rows } from '@/engines/approval/sections'
import { date } from '@/engines/list/filter'
import { fixedAssets, items, printed, statusText } from './fixedAssets'

export const assetUse = approvalKind({
  backend: fixedAssets('use', { todoList: useTodoList, doneList: useDoneList, approval: useCheckAgree }),
  noun: '固定资产领用申请',
  filter: [date('applyDate', '请选择领用日期')],
  card: [
    ['单据号', 'billNum'],
    ['类型', 'type', 'beside'],
    ['验收日期', 'billDate'],
    ['审批状态', statusText, 'beside'],
    ['申请时间', 'createTime'],
  ],
  detail: [
    rows(
      ['申请公司', 'companyName'],
      ['申请部门', 'deptName'],
      ['申请人', 'applyUserName'],
      ['单据号', 'billNum'],
      ['类型', 'type'],
      ['验收日期', 'billDate'],
    ),
    lines(
      '物品列表',
      items(useDspList),
      [
        ['资产名称', 'assetName'],
        ['资产编号', 'assetNum'],
        ['固定/低耗', 'modelTypeName'],
        ['品牌', 'brand'],
        ['规格型号', 'norm'],
        ['领用数量', 'num'],
        ['单位', 'unit'],
        ['价值', 'bookValue'],
        ['总价', 'priceTotal'],
        ['使用人', 'userName'],
        ['备注', 'remark'],
      ],
      { always: false },
    ),
    attachments(printed('/gdzc/api/use/exportPdf')),
  ],
})

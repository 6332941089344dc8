/*
 * Defines the application for a reception, whose approval chain depends on its type and on the
 * number of people. The form passes stepsFor to affairsForm as a filter on the loaded workflow
 * steps. The filter takes effect again when the user leaves the field for companions and when the
 * form is submitted.
 */
import type { WorkflowNode } from '@/backend/dictionaries'
import { textArea, date, number, photos, select, rows, text } from '@/engines/form/fields'
import { textChoices } from '@/widgets/choices'
import { affairsForm, attachmentOptions, noDepartment } from './affairs'
import { addReception, type ColligateAttachment, type ReceptionItem } from './api'

/**
 * These must equal the nodeName values of the workflow: a step with any other name remains only if
 * the whole chain is needed.
 */
const heads = ['部门负责人', '部门分管领导']
const withManager = [...heads, '集团总经理']
/** The number of people from which the general manager must approve, and from which the whole chain must. */
const limits: Record<string, [number, number]> = {
  公务接待: [9, 30],
  业务接待: [9, 30],
  商务接待: [4, 9],
}

/** Returns the steps that a reception of this type and size needs. */
export function stepsFor(kind: string, guests: string, companions: string, nodes: WorkflowNode[]) {
  // Guests and companions count together. An empty field parses to NaN, which makes the sum NaN
  // too. With '5' and '4' the total is 9: a 公务接待 then needs the heads and the general manager,
  // whereas a 商务接待 needs every step.
  const total = parseInt(guests) + parseInt(companions)
  // A type without limits, such as 其他 or one not selected yet, gets zeros, so a total of 0 or more
  // already requires the whole chain.
  const [managerLimit, fullChainLimit] = limits[kind] ?? [0, 0]
  // As long as a count is missing, the whole chain stays, so no step is dropped on incomplete
  // input.
  if (Number.isNaN(total) || total >= fullChainLimit) return nodes
  return nodes.filter(({ nodeName }) =>
    (total < managerLimit ? heads : withManager).includes(nodeName),
  )
}

export default affairsForm({
  chain: 'colligate_accept',
  approveType: 'accept',
  department: 'acceptDeptId',
  needsStep: true,
  requiredSteps: ({ acceptType, acceptPeople, accompanyPeople }, nodes) =>
    stepsFor(acceptType, acceptPeople, accompanyPeople, nodes),
  initialValues: () => ({
    acceptDeptId: noDepartment,
    acceptType: '',
    acceptMerchants: '',
    acceptCompany: '',
    acceptPeople: '',
    accompanyPeople: '',
    money: '',
    negotiationContent: '',
    fileUrl: [] as ColligateAttachment[],
    dataList: [] as ReceptionItem[],
  }),
  // Among these fields only 陪同人数 narrows the chain on leaving it. A later change of type or 接待人数
  // counts at submission, through updateStepsOnSubmit.
  setup: (record, { narrow }) => ({
    fields: () => [
      select('acceptType', '接待类型:', textChoices('公务接待', '商务接待', '业务接待', '其他'), {
        placeholder: '请选择接待类型',
      }),
      text('acceptMerchants', '接待来宾:'),
      text('acceptCompany', '接待企业:'),
      number('acceptPeople', '接待人数:', { placeholder: '请输入接待人数 (数字类型)' }),
      number('accompanyPeople', '陪同人数:', {
        placeholder: '请输入陪同人数 (数字类型)',
        onBlur: narrow,
      }),
      number('money', '预算金额:', { placeholder: '请输入预算金额 (数字类型)' }),
      textArea('negotiationContent', '接待事由:'),
      photos('fileUrl', '上传附件:', attachmentOptions),
      rows('dataList', '接待项目', {
        addButtons: {
          // Returns a new object for each added row, so that rows don't share their values.
          新增接待项目: () => ({
            acceptType: '',
            acceptDate: '',
            acceptPalace: '',
            acceptPepople: '',
            money: '',
            content: '',
          }),
        },
        removable: true,
        fields: () => [
          select('acceptType', '项目类型:', textChoices('接待住宿', '接待用餐', '其他'), {
            placeholder: '请选择项目类型',
          }),
          date('acceptDate', '接待时间:', { placeholder: '请选择接待时间', onlyEarlier: true }),
          text('acceptPalace', '接待地点:'),
          number('acceptPepople', '人数:'),
          number('money', '费用:'),
          textArea('content', '内容:'),
        ],
      }),
    ],
    // Neither the attachments nor the reception items are checked here, and the item list starts
    // empty.
    checks: () => [
      ['acceptType', '请选择接待类型'],
      ['acceptMerchants', '接待来宾不为空'],
      ['acceptCompany', '接待企业不为空'],
      ['acceptPeople', '接待人数不为空'],
      ['accompanyPeople', '陪同人数不为空'],
      ['money', '预算金额不为空'],
      ['negotiationContent', '接待事由不为空'],
    ],
  }),
  add: addReception,
})

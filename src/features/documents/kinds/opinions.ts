import { isOk, textOf } from '@/backend/response'
import { defineApproval } from '@/engines/approval/kind'
import { rows, section } from '@/engines/record/sections'
import { open, rememberScreen } from '@/screens/stack'
import {
  getFwOpinionCollectionInfo,
  getOpinionHistory,
  giveOpinion,
  listOpinionsDone,
  listOpinionsTodo,
  type IssuedDocument,
} from '../api'
import {
  issuedDecision,
  issuedDetail,
  issuedLines,
  issuedList,
  issuedStep,
  type IssuedRow,
} from '../issued'

const pages = '/pages/modules/officeAuto/homeCollaborate/page/rvFiles'

/** Documents on which several people give their opinion in turn (意见征询). */
export default defineApproval<IssuedRow, IssuedDocument>({
  ...issuedList,
  ...issuedDecision,
  tabs: [
    { text: '待审批', load: listOpinionsTodo },
    { text: '已审批', load: listOpinionsDone },
  ],
  heading: (count, tab) => `当前累计${tab}文件(条)：${count}`,
  loadOnce: true,
  card: (row, load) => issuedLines(row, load, ['最晚填写意见时间', row.cutOffTime]),
  open: (row, tab) =>
    open(`${pages}/fwOpinionCollectionItemDetail`, { selectRow: row, isView: tab - 1 }),

  form: ({ row, load }) =>
    row.fwOpinionCollectionId && load(getFwOpinionCollectionInfo, row.fwOpinionCollectionId)?.data,
  detail: application => {
    const { row, query } = application
    return [
      ...issuedDetail(application),
      query.isView !== '1' &&
        section(
          '征询进度',
          rows(
            ['上一节点', row.params?.lastNodeName],
            ['上一节点批示', row.params?.lastNodeApproveDesc],
          ),
        ),
    ]
  },
  history: ({ row, load }) =>
    row.uuid &&
    load(getOpinionHistory, { businessId: row.uuid, version: Math.trunc(Number(row.version)) })
      ?.data,
  toStep(row) {
    const step = issuedStep(row)
    return { ...step, state: step.agreed ? '已审批' : '待审批' }
  },
  phrases: 'fw_opinion_collection_shortcuts',
  agreeText: false,
  refuseText: false,
  buttons: ({ row, decisionForm }) => [
    {
      text: ['点击进入下一节点', textOf(row.params?.nextNodeName)].filter(Boolean).join('-> '),
      open: () => decisionForm.decide(true),
    },
  ],
  requiredData: ({ form }) => form.version,
  async decide({ comment }, { row, form }) {
    const isHere = rememberScreen()
    const response = await giveOpinion({
      businessId: row.uuid,
      approvalOpinion: comment,
      version: form.version,
    })
    // Once the message has been read, open the list with the remaining documents.
    if (isOk(response))
      setTimeout(() => {
        if (isHere()) open(`${pages}/fwOpinionCollectionUnapproved`, { type: 1 })
      }, 1500)
    return response
  },
  closeDelay: () => undefined,
})

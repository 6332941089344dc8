/*
 * Collects the data of a visa and sends it with addVisa. Selecting a contract copies its id,
 * project number, both companies and price into the record, where all but the id remain editable.
 * The percentage is never typed: share computes it from the two amounts, once for the read-only
 * line and again when sending. Users without the gcgl:pmVisaApprove:add permission get the form
 * with maySubmit false.
 */
import { textOf } from '@/backend/response'
import { authorizationHeader } from '@/backend/upload'
import { useUser } from '@/backend/user'
import {
  textArea,
  fromPage,
  number,
  phone,
  photos,
  select,
  readOnly,
  text,
} from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { inTenThousands } from '@/platform/figures'
import { BASE_URL } from '@/settings'
import { numberedFrom0 } from '@/widgets/choices'
import { addVisa, type ContractListItem } from '../api'
import { closeOnSuccess } from '../closeOnSuccess'
import { sitePhotoOptions } from '../sitePhotos'
import { changePercentage, situations } from './share'

/** The form with which a site submits a variation order (签证). */
export default defineForm({
  // Entries without an input, such as id, status or createTime, are sent with these values,
  // because send spreads the whole record. actualizeSituation starts as undefined rather than 0,
  // since 0 is the number of the first situation, 未实施.
  initialValues: () => ({
    id: null,
    contractId: null as string | number | null,
    contractName: '',
    projectId: null,
    projectNumber: '',
    projectName: null,
    developmentUnit: '',
    constructionUnit: '',
    changeNo: '',
    visaCode: '',
    changeSite: '',
    changeReason: '',
    changeMoney: '',
    changeProperty: '',
    changeContent: '',
    contractMoney: '',
    totalChangeMoney: '',
    moneyPercent: null as string | null,
    actualizeSituation: undefined as number | undefined,
    ownerRepresentative: '',
    ownerPhone: '',
    status: 0,
    createTime: null,
    createBy: null,
    updateTime: null,
    updateBy: null,
    uploadFileResultArray: [] as { url: string }[],
    isSubmitFlow: 'true',
  }),
  setup(record) {
    // A function, so that each use reads the current amounts. Changes of 15 on a contract of 120
    // give 15 / 120 * 100 = 12.5 percent, and a missing amount gives ''. Both amounts must be in
    // the same unit, here 万元.
    const share = () => changePercentage(record.totalChangeMoney, record.contractMoney)
    // Missing values become '' so that nothing from a previously selected contract stays behind.
    // The price is converted because contractMoney is in 万元, and the textOf test leaves an absent
    // price empty instead of converting it. The amounts of the change itself are not touched.
    const fillFromContract = (_: string, row: ContractListItem) =>
      Object.assign(record, {
        contractId: row.id,
        projectNumber: row.projectNumber ?? '',
        developmentUnit: row.partyaCompanyName ?? '',
        constructionUnit: row.partybCompanyName ?? '',
        contractMoney: textOf(row.bigPrice) && inTenThousands(row.bigPrice),
      })
    return {
      fields: () => [
        fromPage<typeof record, ContractListItem>('contractName', '选择合同：', {
          page: '/pages/modules/engManage/search/selectContract',
          placeholder: '请选择合同',
          toText: ({ contractName }) => contractName,
          onChange: fillFromContract,
        }),
        text('projectNumber', '项目编号：', { placeholder: '项目编号' }),
        text('developmentUnit', '建设单位：', { placeholder: '建设单位' }),
        text('constructionUnit', '施工单位：', { placeholder: '施工单位' }),
        text('changeNo', '工程变更编号：'),
        text('visaCode', '签证编号：', { placeholder: '请填写签证编号' }),
        textArea('changeSite', '变更部位：', { placeholder: '请填写变更部位' }),
        textArea('changeReason', '变更原因：', { placeholder: '请填写变更原因' }),
        textArea('changeContent', '变更内容：', { placeholder: '请填写变更内容' }),
        textArea('changeProperty', '变更性质：', { placeholder: '请填写变更性质' }),
        number('contractMoney', '合同金额(万元)：', { placeholder: '请填写合同金额' }),
        number('changeMoney', '本次变更金额(万元)：', { placeholder: '请填写变更金额' }),
        number('totalChangeMoney', '累计变更金额(含本次变更,万元)：', {
          placeholder: '请填写累计变更金额',
        }),
        readOnly('累计变更金额占合同金额比例（%）：', share() ? `${share()}%` : '动态计算'),
        select('actualizeSituation', '实施情况：', numberedFrom0(...situations), {
          placeholder: '请选择实施情况',
        }),
        text('ownerRepresentative', '业主代表：', { placeholder: '业主代表' }),
        phone('ownerPhone', '业主代表电话：', { placeholder: '业主代表电话' }),
        photos('uploadFileResultArray', '相关照片：', {
          ...sitePhotoOptions,
          to: '/gcgl/api/file/upload',
          header: authorizationHeader,
          // The upload returns an address to which BASE_URL is added once, here. The record
          // therefore holds the full address, and urlOf must return it unchanged.
          toEntry: ({ url }) => ({ url: BASE_URL + url }),
          urlOf: ({ url }) => url,
        }),
      ],
      // contractId has no field, so its check points to contractName. It is set only by selecting
      // a contract, which makes this check the proof that the other contract data had a source,
      // even if the user edited them afterwards.
      checks: () => [
        [!record.contractId, '请选择合同', 'contractName'],
        ['contractName', '请选择合同'],
        ['projectNumber', '请选择项目'],
        ['constructionUnit', '请填写施工单位'],
        ['developmentUnit', '请填写建设单位'],
        ['changeNo', '请输入工程变更编号'],
        ['visaCode', '请输入签证编号'],
        ['changeSite', '请输入变更部位'],
        ['changeReason', '请输入变更原因'],
        ['changeMoney', '请输入本次变更金额(万元)'],
        ['changeProperty', '请输入变更性质'],
        ['changeContent', '请输入变更内容'],
        ['contractMoney', '请输入合同金额(万元)'],
        ['totalChangeMoney', '请输入累计变更金额'],
        ['actualizeSituation', '请选择实施情况'],
        ['ownerRepresentative', '请输入业主代表'],
        ['ownerPhone', '请输入业主代表电话'],
      ],
      submitText: '确认提交',
      maySubmit: useUser().permissions.includes('gcgl:pmVisaApprove:add'),
      // moneyPercent follows the spread to replace the null from the initial values. An empty
      // share is sent as null, not as ''.
      send: () => addVisa({ ...record, moneyPercent: share() || null }),
      ...closeOnSuccess('提交成功!', '提交失败!'),
    }
  },
})

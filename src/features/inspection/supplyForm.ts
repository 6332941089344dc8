import { takeLatest } from '@/backend/loading'
import { custom, fromPage, heading, select, text } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { useScreen } from '@/screens/hooks'
import { choicesFrom } from '@/widgets/choices'
import {
  declareSupply,
  getContractFiles,
  type Contract,
  type ContractFile,
  type ContractItem,
  type GoodsLine,
} from './api'
import { useStepDone } from './changes'
import ContractFiles from './ContractFiles.vue'
import { ownProjects } from './declaration'
import { withTotals, previousDeliveries } from './goods'
import { photoGroups, watermarkOptions, toPictureGroups, type PhotoGroup } from './pictureGroups'
import { goodsText } from './records'

/** Replaces missing values and zeros by empty texts, as the back-end expects. */
const toRequestLine = (line: GoodsLine): GoodsLine => ({
  ...line,
  name: line.name || '',
  unit: line.unit || '',
  count: line.count || '',
  currentNum: line.currentNum || '',
  sum: line.sum || '',
})

/** The owner's declaration of a delivery, or of earlier deliveries (历史报验). */
export default defineForm({
  initialValues: () => ({
    projectNumber: undefined as string | undefined,
    projectName: '',
    contract: undefined as Omit<Contract, 'lawContractLists'> | undefined,
    contractName: '',
    items: [] as ContractItem[],
    goods: '',
    goodsLists: [] as GoodsLine[],
    ownRemark: '',
    groups: [] as PhotoGroup[],
  }),
  expires: ['groups.marked'],
  setup(record) {
    const history = useScreen().query.history || '1'
    const projects = ownProjects()
    void projects.load()
    const files = choicesFrom(getContractFiles, (rows: ContractFile[]) =>
      rows.map((row, value) => ({ value, text: row.name, row })),
    )
    if (record.contract) void files.load(record.contract.uuid)
    // Updates the totals of a draft, as there may have been deliveries since.
    const totals = takeLatest(previousDeliveries, delivered => {
      record.goodsLists = record.goodsLists.map(line => ({
        ...line,
        ...withTotals(line.currentNum, delivered.get(line.code)),
      }))
      record.goods = goodsText(record.goodsLists)
    })
    const updateTotals = () => totals.run(record.items[0]!.contractId)
    if (history === '1' && record.goodsLists.length) void updateTotals()

    return {
      submitText: '确认提交',
      question: '是否提交？',
      prepare: () => totals.failed.value && updateTotals(),
      fields: () => [
        history === '2' && heading('以下为历史数据补报，补报数据，无需检查'),
        select('projectNumber', '选择项目', projects, {
          keepsUnlisted: record.projectName || true,
          onChange: (_, project) => (record.projectName = project?.text ?? ''),
        }),
        fromPage('contractName', '选择合同', {
          page: '/pages/modules/engManage/control/kestrel/owner/own-add-supply/own-select-contract/own-select-contract',
          toText: ({ name }: Contract) => name,
          onChange(_, { lawContractLists, ...contract }) {
            record.contract = contract
            // Items without a code, such as freight, aren't delivered.
            record.items = (lawContractLists ?? []).filter(({ code }) => code)
            record.goods = ''
            record.goodsLists = []
            void files.load(contract.uuid)
          },
        }),
        record.contract && custom(ContractFiles, { files }),
        files.list.length > 0 &&
          fromPage('goods', '进货量填报', {
            required: true,
            page: '/pages/modules/engManage/control/kestrel/owner/own-add-supply/own-fill-goods/own-fill-goods',
            query: { lawContractLists: record.items, history },
            toText: (lines: GoodsLine[]) => goodsText(lines),
            onChange: (_, lines) => (record.goodsLists = lines),
          }),
        text('ownRemark', '备注', { placeholder: '请填写备注' }),
        photoGroups('新增图片描述', record, desc => watermarkOptions(record, desc)),
      ],
      checks: () => [
        ['projectNumber', '请选择项目!'],
        ['contractName', '请选择合同!'],
        [!record.goodsLists.length, '请填报进货量!', 'goods'],
        [totals.loading.value, '已到货数量正在加载，请稍候', 'goods'],
        [
          !files.list.length,
          files.loading || files.failed
            ? '合同资料没有加载出来，请重试'
            : '未上传合同资料文件，不能报验!',
        ],
      ],
      send: () =>
        declareSupply({
          importanceFlowNo: null,
          projectNumber: record.projectNumber,
          projectName: record.projectName,
          contractId: record.contract?.id,
          contractNo: record.contract?.number,
          contractName: record.contract?.name,
          contractFileLists: files.list.map(({ row }) => row),
          goodsLists: record.goodsLists.map(toRequestLine),
          uploadImageList: toPictureGroups(record.groups),
          ownRemark: record.ownRemark,
          history,
        }),
      onSuccess: useStepDone(),
    }
  },
})

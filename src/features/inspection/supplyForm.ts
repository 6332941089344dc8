import { newestWins } from '@/backend/loading'
import { custom, fromPage, heading, pick, text } from '@/engines/form/fields'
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
import { useStepTaken } from './changes'
import ContractFiles from './ContractFiles.vue'
import { ownProjects } from './declaration'
import { counted, deliveries } from './goods'
import { groups, marked, sentGroups, type Captioned } from './pictureGroups'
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
  blank: () => ({
    projectNumber: undefined as string | undefined,
    projectName: '',
    contract: undefined as Omit<Contract, 'lawContractLists'> | undefined,
    contractName: '',
    items: [] as ContractItem[],
    goods: '',
    goodsLists: [] as GoodsLine[],
    ownRemark: '',
    groups: [] as Captioned[],
  }),
  expires: ['groups.marked'],
  form(record) {
    const history = useScreen().query.history || '1'
    const projects = ownProjects()
    void projects.load()
    const files = choicesFrom(getContractFiles, (found: ContractFile[]) =>
      found.map((row, value) => ({ value, text: row.name, row })),
    )
    if (record.contract) void files.load(record.contract.uuid)
    // Updates the totals of a draft, as there may have been deliveries since.
    const totals = newestWins(deliveries, delivered => {
      record.goodsLists = record.goodsLists.map(line => ({
        ...line,
        ...counted(line.currentNum, delivered.get(line.code)),
      }))
      record.goods = goodsText(record.goodsLists)
    })
    const updateTotals = () => totals.run(record.items[0]!.contractId)
    if (history === '1' && record.goodsLists.length) void updateTotals()

    return {
      submit: '确认提交',
      question: '是否提交？',
      prepare: () => totals.failed.value && updateTotals(),
      fields: () => [
        history === '2' && heading('以下为历史数据补报，补报数据，无需检查'),
        pick('projectNumber', '选择项目', projects, {
          keeps: record.projectName || true,
          changed: (_, project) => (record.projectName = project?.text ?? ''),
        }),
        fromPage('contractName', '选择合同', {
          page: '/pages/modules/engManage/control/kestrel/owner/own-add-supply/own-select-contract/own-select-contract',
          shows: ({ name }: Contract) => name,
          changed(_, { lawContractLists, ...contract }) {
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
            page: '/pages/modules/engManage/control/kestrel/owner/own-add-supply/own-fill-goods/own-fill-goods',
            query: { lawContractLists: record.items, history },
            shows: (lines: GoodsLine[]) => goodsText(lines),
            changed: (_, lines) => (record.goodsLists = lines),
          }),
        text('ownRemark', '备注', { placeholder: '请填写备注' }),
        groups('新增图片描述', record, desc => marked(record, desc)),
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
          uploadImageList: sentGroups(record.groups),
          ownRemark: record.ownRemark,
          history,
        }),
      done: useStepTaken(),
    }
  },
})

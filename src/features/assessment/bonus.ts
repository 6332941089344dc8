import { shallowRef } from 'vue'
import { takeLatest } from '@/backend/loading'
import { listOf, textOf } from '@/backend/response'
import { storedUserId } from '@/backend/user'
import { textArea, files, select, readOnly } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { today } from '@/platform/dates'
import { sum, multiply } from '@/platform/figures'
import { successToast } from '@/platform/notices'
import { storedUser } from '@/platform/storage'
import { useScreen } from '@/screens/hooks'
import { open } from '@/screens/stack'
import {
  choicesFrom,
  toChoices,
  numberedFrom0,
  textChoices,
  type Choice,
  type Choices,
} from '@/widgets/choices'
import { addScoreDetailPersonal, getScoreOption, type ScoreOption, type UploadedFile } from './api'
import { uploadOptions } from './uploadOptions'

/** The bonus for each prize, as a share of the rule's points. */
const prizes = { 未获奖: 0, 一等奖: 0.6, 二等奖: 0.4, 三等奖: 0.2, 鼓励奖: 0.1 }
const prizeChoices = numberedFrom0(...Object.keys(prizes))

export function scoreWithPrize(base: number, prizeType: number) {
  const extra = multiply(base, Object.values(prizes)[prizeType])
  const score = sum([base, extra])
  const text = extra ? `${score}分 (基础分：${base}分，附加分：${extra}分)` : String(base)
  return { score, text }
}

export default defineForm({
  initialValues: () => ({
    optionType: undefined as string | undefined,
    optionCode: undefined as string | undefined,
    prizeType: 0,
    remark: '',
    upload: [] as UploadedFile[],
  }),
  setup(record) {
    const { isVisible } = useScreen()
    const userId = storedUserId()
    const rules = choicesFrom(getScoreOption, toChoices('optionCode', 'optionSubType'))
    void rules.load({ status: '1', exportType: 'M' })
    const derivedChoices = (take: (all: Choice<ScoreOption>[]) => Choice[]): Choices => ({
      get list() {
        return take(rules.list)
      },
      get loading() {
        return rules.loading
      },
      get failed() {
        return rules.failed
      },
      retry: rules.retry,
    })
    const types = derivedChoices(all =>
      textChoices(...new Set(all.map(({ row }) => row!.optionType))),
    )
    const ofType = derivedChoices(all =>
      all.filter(({ row }) => row!.optionType === record.optionType),
    )

    const prizeRules = shallowRef('')
    void takeLatest(
      () => getScoreOption({ status: '1', optionCode: 'B403' }),
      ({ data }) => {
        prizeRules.value = textOf(listOf<ScoreOption>(data)[0]?.context)
      },
    ).run()

    const rule = () => rules.list.find(({ value }) => value === record.optionCode)?.row
    const hasPrizes = () => record.optionType === '活动类'
    const scored = () =>
      scoreWithPrize(Number(rule()?.score) || 0, hasPrizes() ? record.prizeType : 0)
    const history = () =>
      open('/pages/modules/officeAuto/scoreRank/scoreRankPersonalHistory', { userId })

    return {
      fields: () => [
        select('optionType', '积分大类', types),
        select('optionCode', '积分子类', ofType, { empty: '请先选择积分大类' }),
        rule() && readOnly('积分说明', textOf(rule()!.context)),
        hasPrizes() && [
          select('prizeType', '获奖情况', prizeChoices),
          readOnly('获奖说明', prizeRules.value),
          rule() && readOnly('分值', scored().text),
        ],
        textArea('remark', '备注', { max: 500 }),
        files('upload', '附件', { ...uploadOptions, max: 5 }),
      ],
      checks: () => [
        ['optionType', '请选择积分大类'],
        ['optionCode', '请选择积分子类'],
        ['remark', '请填写备注'],
        ['upload', '请上传附件'],
      ],
      send: () =>
        addScoreDetailPersonal({
          optionCode: record.optionCode!,
          userId,
          nickName: storedUser('nickName'),
          remark: record.remark,
          prizeType: hasPrizes() ? record.prizeType : 0,
          score: scored().score,
          upload: record.upload,
          businessDate: today(),
        }),
      staysOpen: true,
      onSuccess() {
        void successToast('提交成功！')
        if (isVisible.value) history()
      },
      buttons: [{ text: '申请记录', tap: history }],
    }
  },
})

import { shallowRef } from 'vue'
import { newestWins } from '@/backend/loading'
import { storedUserId } from '@/backend/user'
import { listOf, textOf } from '@/backend/wire'
import { area, files, pick, shows } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { today } from '@/platform/dates'
import { sum, times } from '@/platform/figures'
import { successToast } from '@/platform/notices'
import { storedUser } from '@/platform/storage'
import { open } from '@/screens/stack'
import {
  choicesFrom,
  named,
  numberedFrom0,
  texts,
  type Choice,
  type Choices,
} from '@/widgets/choices'
import { addScoreDetailPersonal, getScoreOption, type ScoreOption, type UploadedFile } from './api'
import { evidence } from './evidence'

/** The bonus for each prize, as a share of the rule's points. */
const prizes = { 未获奖: 0, 一等奖: 0.6, 二等奖: 0.4, 三等奖: 0.2, 鼓励奖: 0.1 }
const prizeChoices = numberedFrom0(...Object.keys(prizes))

export function scoreWith(base: number, prizeType: number) {
  const extra = times(base, Object.values(prizes)[prizeType])
  const score = sum([base, extra])
  const text = extra ? `${score}分 (基础分：${base}分，附加分：${extra}分)` : String(base)
  return { score, text }
}

export default defineForm({
  blank: () => ({
    optionType: undefined as string | undefined,
    optionCode: undefined as string | undefined,
    prizeType: 0,
    remark: '',
    upload: [] as UploadedFile[],
  }),
  form(record) {
    const userId = storedUserId()
    const rules = choicesFrom(getScoreOption, named('optionCode', 'optionSubType'))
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
      again: rules.again,
    })
    const types = derivedChoices(all => texts(...new Set(all.map(({ row }) => row!.optionType))))
    const ofType = derivedChoices(all =>
      all.filter(({ row }) => row!.optionType === record.optionType),
    )

    const prizeRules = shallowRef('')
    void newestWins(
      () => getScoreOption({ status: '1', optionCode: 'B403' }),
      ({ data }) => void (prizeRules.value = textOf(listOf<ScoreOption>(data)[0]?.context)),
    ).run()

    const rule = () => rules.list.find(({ value }) => value === record.optionCode)?.row
    const hasPrizes = () => record.optionType === '活动类'
    const scored = () => scoreWith(Number(rule()?.score) || 0, hasPrizes() ? record.prizeType : 0)
    const history = () =>
      open('/pages/modules/officeAuto/scoreRank/scoreRankPersonalHistory', { userId })

    return {
      fields: () => [
        pick('optionType', '积分大类', types),
        pick('optionCode', '积分子类', ofType, { empty: '请先选择积分大类' }),
        rule() && shows('积分说明', textOf(rule()!.context)),
        hasPrizes() && [
          pick('prizeType', '获奖情况', prizeChoices),
          shows('获奖说明', prizeRules.value),
          rule() && shows('分值', scored().text),
        ],
        area('remark', '备注', { max: 500 }),
        files('upload', '附件', { ...evidence, max: 5 }),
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
      stays: true,
      done() {
        void successToast('提交成功！')
        history()
      },
      buttons: [{ text: '申请记录', tap: history }],
    }
  },
})

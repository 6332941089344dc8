import { getDicList } from '@/backend/dictionaries'
import { listOf, textOf, labelFor } from '@/backend/response'
import { codedStep, stepStates } from '@/engines/record/history'
import { defineRecord } from '@/engines/record/record'
import { textSection, rows } from '@/engines/record/sections'
import { getHrApprovalHis } from '@/features/personnel/api'
import { parseRecord } from '@/screens/hooks'
import {
  getScoreOption,
  getWordRecordDetail,
  type ScoreDetail,
  type ScoreOption,
  type WorkRecord,
} from './api'

/** One application for points, with its approval. */
export const points = defineRecord<ScoreDetail>({
  detail({ form, load }) {
    const isPrized = form.optionType === '活动类'
    const prizes = isPrized ? load(getDicList, 'score_rank_prize_type') : undefined
    const about = isPrized ? load(getScoreOption, { status: '1', optionCode: 'B403' }) : undefined
    return [
      rows(
        ['积分大类', form.optionType],
        ['积分子类', form.optionSubType],
        isPrized && ['获奖情况', prizes ? labelFor(form.prizeType, prizes) : form.prizeType],
        ['分值', form.score],
      ),
      textSection('积分说明', form.context ?? form.optionContext),
      isPrized && textSection('获奖说明', listOf<ScoreOption>(about?.data)[0]?.context),
      textSection('备注', form.remark),
    ]
  },
  history: ({ row, load }) => listOf(load(getHrApprovalHis, { uid: row.applyUid })?.data).reverse(),
  toStep: codedStep('name', stepStates.slice(0, 3)),
})

const dayOf = ({ param }: { param?: string }) =>
  parseRecord<Pick<WorkRecord, 'recordDate' | 'userId'>>(param)

/** The work log of a person for one day. */
export const workDay = defineRecord<WorkRecord>({
  form({ query, load }) {
    const { recordDate, userId } = dayOf(query) ?? {}
    return load(getWordRecordDetail, { recordDate: textOf(recordDate), userId: textOf(userId) })
      ?.data
  },
  detail: ({ form, query }) => [
    rows(['日期', dayOf(query)?.recordDate]),
    textSection('上午完成', form.morningDone),
    textSection('下午完成', form.afternoonDone),
    textSection('加班完成', form.overtimeDone),
  ],
})

/*
 * Describes two record pages, a points application with its approval steps and a daily work log.
 * Sections are built from the loaded form, and ask fetches what else they need; its result may be
 * undefined, so each use allows for that.
 */
import { getDicList } from '@/backend/dictionaries'
import { listOf, parsed, recordOf, textOf, wordFor } from '@/backend/wire'
import { codedStep, states } from '@/engines/record/history'
import { defineRecord } from '@/engines/record/record'
import { passage, rows } from '@/engines/record/sections'
import { getHrApprovalHis } from '@/features/personnel/api'
import {
  getScoreOption,
  getWordRecordDetail,
  type ScoreDetail,
  type ScoreOption,
  type WorkRecord,
} from './api'

/** One application for points, with its approval. */
export const points = defineRecord<ScoreDetail>({
  detail({ form, ask }) {
    const isPrized = form.optionType === '活动类'
    // Only 活动类 applications request the prize names and the B403 rule. Until the names are there,
    // the raw prizeType is shown.
    const prizes = isPrized ? ask(getDicList, 'score_rank_prize_type') : undefined
    const about = isPrized ? ask(getScoreOption, { status: '1', optionCode: 'B403' }) : undefined
    return [
      rows(
        ['积分大类', form.optionType],
        ['积分子类', form.optionSubType],
        isPrized && ['获奖情况', prizes ? wordFor(form.prizeType, prizes) : form.prizeType],
        ['分值', form.score],
      ),
      passage('积分说明', form.context ?? form.optionContext),
      isPrized && passage('获奖说明', listOf<ScoreOption>(about?.data)[0]?.context),
      passage('备注', form.remark),
    ]
  },
  // Turns round the order in which the service lists the steps.
  history: ({ row, ask }) => listOf(ask(getHrApprovalHis, { uid: row.applyUid })?.data).reverse(),
  step: codedStep('name', states.slice(0, 3)),
})

/** The work log of a person for one day. */
export const workDay = defineRecord<WorkRecord>({
  form({ query, ask }) {
    // The day and user come from the page's param value; if it yields no record, both are
    // undefined before textOf.
    const { recordDate, userId } = recordOf(parsed(query.param)) ?? {}
    return ask(getWordRecordDetail, { recordDate: textOf(recordDate), userId: textOf(userId) })
      ?.data
  },
  // The date is read from the page's param, not from the loaded log.
  detail: ({ form, query }) => [
    rows(['日期', recordOf(parsed(query.param))?.recordDate]),
    passage('上午完成', form.morningDone),
    passage('下午完成', form.afternoonDone),
    passage('加班完成', form.overtimeDone),
  ],
})

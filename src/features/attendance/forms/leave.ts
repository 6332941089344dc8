/*
 * Builds the leave application. The dates determine the length, and the type decides which extra
 * fields and counts appear. Two counters load the leave already taken, one for annual leave and
 * one for childcare leave. Only the annual count can block a submission, so a failed request for
 * it is repeated before the checks run.
 */
import dayjs from 'dayjs'
import { shallowRef, watch } from 'vue'
import { takeLatest } from '@/backend/loading'
import type { ApiResponse } from '@/backend/request'
import { isOk } from '@/backend/response'
import { storedUserId } from '@/backend/user'
import { textArea, date, photos, select, readOnly } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { today } from '@/platform/dates'
import { toast } from '@/platform/notices'
import { numberedFrom1 } from '@/widgets/choices'
import { countChildLeave, countAnnualLeave, addLeave, type KqAttachment } from '../api'
import { applicationOptions, proofPhoto } from '../applicationOptions'

const types = numberedFrom1(
  '事假',
  '年假',
  '病假',
  '产假',
  '哺乳假',
  '陪产假',
  '丧假',
  '婚假',
  '育儿假',
)
/**
 * This and `childcare` are positions in `types`, counted from 1. Inserting a type before them
 * shifts both.
 */
const annual = 2
const childcare = 9

/** Loads how much leave the user has taken. */
function counter<Count extends object>(request: () => Promise<ApiResponse<Count>>) {
  const response = shallowRef<ApiResponse<Count>>()
  /** True after a refusal too. */
  let isAnswered = false
  // With `refusals`, refused answers reach the callback too. It stores them and shows their
  // message, so `isKnown` stays false while `isAnswered` becomes true.
  const { run, loading, failed } = takeLatest(
    request,
    result => {
      isAnswered = true
      response.value = result
      if (!isKnown()) void toast(result.msg || '没有查到已休天数')
    },
    { refusals: true },
  )
  const isKnown = () => isOk(response.value)
  /** Returns 0 for a count that is missing or null. */
  const count = (key: keyof Count) => Number((isKnown() && response.value!.data?.[key]) || 0)
  return {
    load() {
      isAnswered = false
      return run()
    },
    loading,
    failed,
    isKnown,
    isAnswered: () => isAnswered,
    count,
    shown: (key: keyof Count) => (loading.value ? '…' : count(key)),
  }
}

export default defineForm({
  initialValues: () => ({
    type: undefined as number | undefined,
    startDate: today(),
    endDate: today(),
    day: undefined as number | undefined,
    halfDay: undefined as number | undefined,
    childBirthday: today(),
    reason: '',
    upload: [] as KqAttachment[],
  }),
  setup(record) {
    const year = counter(() => countAnnualLeave({ userId: storedUserId() }))
    const child = counter(() => {
      const { childBirthday, startDate, endDate } = record
      return countChildLeave({ childBirthday, endDate, startDate, userId: storedUserId() })
    })
    // Annual leave is requested again on each call until the count is known. Selecting another
    // type and returning doesn't repeat a request that succeeded.
    const loadCount = () => {
      if (record.type === annual && !year.isKnown()) void year.load()
      // After a refusal, request it again only when the date of birth changes.
      if (record.type === childcare && !child.isAnswered()) void child.load()
    }
    // A restored draft may already have a type, for which `onChange` doesn't run.
    loadCount()

    const extraDays = () => dayjs(record.endDate).diff(record.startDate, 'day')
    // From 2024-03-05 to 2024-03-07 the difference is 2, which makes 3 days. A single day gives
    // undefined, because the user has to choose between 0.5 and 1.
    const updateDays = () => {
      record.day = extraDays() > 0 ? extraDays() + 1 : undefined
    }
    watch(() => [record.startDate, record.endDate], updateDays)
    // The start date of a restored draft may have moved to the current day.
    if (extraDays() > 0) updateDays()
    // A range of several days offers its own length as the only choice, so the length can't
    // contradict the dates.
    const lengths = () =>
      (extraDays() > 0 ? [extraDays() + 1] : [0.5, 1]).map(value => ({
        value,
        text: String(value),
      }))

    return {
      ...applicationOptions('leave', '请假申请'),
      fields: () => [
        select('type', '请假类型', types, { onChange: loadCount }),
        date('startDate', '开始日期', {
          min: today(),
          // Without this, a start after the end would give a negative difference, and the form
          // would treat the range as a single day.
          onChange: start => {
            if (start > record.endDate) record.endDate = start
          },
        }),
        date('endDate', '结束日期', { min: record.startDate }),
        select('day', '请假天数', lengths()),
        record.day === 0.5 && select('halfDay', '请假时间', numberedFrom1('上午', '下午')),
        record.type === childcare && [
          date('childBirthday', '小孩出生日期', { onChange: child.load }),
          readOnly('可休总天数', child.shown('totalChildDays')),
          readOnly('已休天数', child.shown('takenChildDays')),
          readOnly('已休次数', child.shown('childTimes')),
        ],
        record.type === annual && [
          readOnly('本年度合计年假天数', year.shown('totalAnnualDays')),
          readOnly('本年度截止当前已休年假天数', year.shown('takenAnnualDays')),
          readOnly('本年度已请年假次数', year.shown('annualTimes')),
        ],
        textArea('reason', '请假原因', { max: 100 }),
        photos('upload', '上传附件(可选,请按要求提交证明材料)', proofPhoto('/kq/api/leave/upload')),
      ],
      // Repeat a failed request for the count.
      prepare: () => record.type === annual && year.failed.value && year.load(),
      // The check for a running count must come before the limit. Until the count is known both
      // numbers are 0, and 0 >= 0 already refuses the request, with a misleading message. It also
      // means that annual leave can't be sent while the count is unknown. With 2 of 3 requests
      // used, 2 >= 3 is false and the form can be sent.
      checks: () => {
        const allowed = year.count('totalAnnualTimes')
        const isCounting = record.type === annual && year.loading.value
        return [
          ['type', '请选择请假类型'],
          ['startDate', '请选择开始日期'],
          ['endDate', '请选择结束日期'],
          ['day', '请选择请假天数'],
          [record.day === 0.5 && 'halfDay', '请选择请假时间'],
          ['reason', '请输入请假原因'],
          [isCounting, '正在查询年假次数，请稍候'],
          [
            record.type === annual && year.count('annualTimes') >= allowed,
            `请年假次数超过${allowed}次~`,
            'type',
          ],
        ]
      },
      // A half chosen earlier stays in the record when the length changes to a full day, so
      // `halfDay` is sent as an empty text unless `day` is 0.5.
      send: () =>
        addLeave({
          ...record,
          type: record.type!,
          day: record.day!,
          halfDay: record.day === 0.5 ? record.halfDay! : '',
        }),
    }
  },
})

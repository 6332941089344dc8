/*
 * Shows one meeting, loaded by the id in the page's query, as two sections of rows and a remark.
 */
import { textOf } from '@/backend/response'
import { defineRecord } from '@/engines/record/record'
import { textSection, rows, section } from '@/engines/record/sections'
import { getMeeting, type BenchMeeting } from './api'

/** A meeting that another user has created. */
export default defineRecord<BenchMeeting>({
  // Until the meeting has loaded the form is undefined.
  form: ({ query: { meetId = '' }, load }) => load(getMeeting, meetId)?.data,
  // The leader names end with a comma: "苏以宁,罗青," splits into three parts, and the filter drops the
  // empty last one. The remark gets a section only if it has text.
  detail: ({ form }) => [
    section(
      '会议详情',
      rows(
        ['会议类型', form.typeName],
        ['会议名称', form.name],
        ['会议内容', form.context],
        ['会议地址', form.address],
        ['会议时间', form.tradeTime],
      ),
    ),
    section(
      '会议事项',
      rows(
        ['会议主持', form.moderator],
        ['参会部门', form.meetDept],
        ['参会人员', form.meetVisitor],
        ['参会领导', textOf(form.leaderNames).split(',').filter(Boolean).join('、')],
      ),
    ),
    textOf(form.remark) !== '' && textSection('备注', form.remark),
  ],
})

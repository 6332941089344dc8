/*
 * Defines three sheets for the same inspection: one to read the problems, one to answer them and
 * one that shows them with their replies. Each asks for the inspection by the id in the query and
 * puts the same header on top. The header asks for the village list and, for two of the sheets,
 * for the staff of the village.
 */
import { listOf, textOf, type Arrived, type Wire } from '@/backend/wire'
import { defineRecord } from '@/engines/record/record'
import type { Opened } from '@/engines/record/opened'
import { lines, pictures, rows, type Line } from '@/engines/record/sections'
import {
  getInspect,
  getVillageUser,
  initVillageList,
  type ParkInspection,
  type ParkProblem,
} from '../api'
import { photosIn } from './photos'
import { reply } from './reply'

interface Inspection {
  inspect: ParkInspection
  detail: ParkProblem[]
}
type OpenInspection = Opened<Wire, Inspection>
/**
 * Falls back to an empty id, and to undefined when ask returns nothing.
 */
const inspection = ({ query: { id = '' }, ask }: OpenInspection) => ask(getInspect, id)?.data

function header({ form, ask }: OpenInspection, isStaffed = true) {
  // The empty object lets the rows below read their fields before an inspection is there.
  const inspect: Arrived<ParkInspection> = form.inspect ?? {}
  const { villageId } = inspect
  // Converting both ids to text makes 12 and '12' equal, which === alone would not.
  const village = listOf(ask(initVillageList)?.data).find(
    ({ id }) => textOf(id) === textOf(villageId),
  )
  // The village id comes from the inspection, so this request can't precede that one. The answered
  // sheet skips it by passing false.
  const staff = isStaffed && villageId ? listOf(ask(getVillageUser, villageId)?.data) : []
  return rows(
    ['巡查日期', inspect.inspectDay],
    ['巡查小区', village?.name],
    staff.length > 0 && ['负责人', staff.map(({ userName }) => textOf(userName)).join('、')],
    ['巡查编号', inspect.inspectNo],
    ['巡查情况', inspect.inspectSituation],
    ['问题数量', inspect.inspectNum],
    ['巡查扣分', inspect.inspectScore],
  )
}
/**
 * Gives false when the JSON yields no photos, which leaves out the label too.
 */
const photoLine = (label: string, json: unknown): Line => {
  const photos = photosIn(json)
  return photos.length > 0 && [label, pictures(...photos.map(({ url }) => url))]
}

export const detail = defineRecord<Inspection>({
  form: inspection,
  detail: shown => [
    header(shown),
    lines(
      '巡查问题',
      shown.form.detail,
      problem => [
        problem.inspectDeadline && ['整改期限', problem.inspectDeadline],
        ['问题描述', problem.problemDes],
        photoLine('图片', problem.imgUrl),
      ],
      { heading: '问题' },
    ),
  ],
})

/** The problems are part of the reply form, each above its reply. */
export const toAnswer = defineRecord<Inspection>({
  form: inspection,
  detail: shown => [header(shown)],
  // Guards the form, whose checks and submission both use the inspection. Absent problems are
  // turned into a list by listOf.
  answer: ({ form }) => form.inspect && reply(form.inspect, listOf(form.detail)),
})

export const answered = defineRecord<Inspection>({
  form: inspection,
  detail: shown => [
    header(shown, false),
    lines(
      '巡查问题',
      shown.form.detail,
      problem => [
        ['问题描述', problem.problemDes],
        photoLine('问题图片', problem.imgUrl),
        ['问题回复', textOf(problem.problemReply) || '暂无回复'],
        photoLine('回复图片', problem.imgReplyUrl),
      ],
      { heading: '问题' },
    ),
  ],
})

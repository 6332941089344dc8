/*
 * Builds three record screens from one inspection: its problems as found, a form to answer them,
 * and the problems with their answers. All three share the same loader and header. The header
 * looks up the village's name and, unless told otherwise, its staff with further requests, so it
 * has to cope with data that is still absent.
 */
import { listOf, textOf, type Unchecked, type ApiRecord } from '@/backend/response'
import type { OpenRecord } from '@/engines/record/openRecord'
import { defineRecord } from '@/engines/record/record'
import { itemList, pictures, rows, type Line } from '@/engines/record/sections'
import {
  getInspect,
  getVillageUser,
  initVillageList,
  type ParkInspection,
  type ParkProblem,
} from '../api'
import { parsePhotos } from './photos'
import { reply } from './reply'

interface Inspection {
  inspect: ParkInspection
  detail: ParkProblem[]
}
type OpenInspection = OpenRecord<ApiRecord, Inspection>
/**
 * An absent id in the query becomes an empty text. The result is undefined when load returns
 * nothing.
 */
const inspection = ({ query: { id = '' }, load }: OpenInspection) => load(getInspect, id)?.data

function header({ form, load }: OpenInspection, isStaffed = true) {
  const inspect: Unchecked<ParkInspection> = form.inspect ?? {}
  const { villageId } = inspect
  // Ids are compared as texts, so 7 in one response matches '7' in the other.
  const village = listOf(load(initVillageList)?.data).find(
    ({ id }) => textOf(id) === textOf(villageId),
  )
  // The request needs the inspection's village id, so without one the list stays empty and the
  // line for the staff is left out.
  const staff = isStaffed && villageId ? listOf(load(getVillageUser, villageId)?.data) : []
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
 * Returns false instead of a line when there are no photos, so that no label stands without
 * pictures.
 */
const photoLine = (label: string, json: unknown): Line => {
  const photos = parsePhotos(json)
  return photos.length > 0 && [label, pictures(...photos.map(({ url }) => url))]
}

export const detail = defineRecord<Inspection>({
  form: inspection,
  detail: record => [
    header(record),
    itemList(
      '巡查问题',
      record.form.detail,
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
  detail: record => [header(record)],
  // The form copies the problems when it is created, so it must wait until the inspection is
  // there.
  replyForm: ({ form }) => form.inspect && reply(form.inspect, listOf(form.detail)),
})

export const answered = defineRecord<Inspection>({
  form: inspection,
  detail: record => [
    header(record, false),
    itemList(
      '巡查问题',
      record.form.detail,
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

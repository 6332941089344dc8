/*
 * Builds the record pages of a safety check, which change with its status. Status 1 waits for a
 * reply and shows the check and a reply form; status 2 shows the reply and the audit form; 3 and 4
 * add the verdict. After a rejection the user can reopen the page with `again` in its query, which
 * brings back the reply form. `single` and `collected` share this flow and differ only in how they
 * describe the check.
 */
import {
  isCode,
  listOf,
  parseJson,
  textOf,
  type Unchecked,
  type ApiRecord,
} from '@/backend/response'
import type { OpenRecord } from '@/engines/record/openRecord'
import { defineRecord } from '@/engines/record/record'
import {
  itemList,
  links,
  pictures,
  rows,
  section,
  type Part,
  note,
} from '@/engines/record/sections'
import { formatDate } from '@/platform/dates'
import { withUnit } from '@/platform/figures'
import { currentStack, redirect } from '@/screens/stack'
import { getSafetyCheck, listSafetyReplies, type SafetyCheck, type SiteProblem } from '../api'
import { audit, hasReplyPermission, reply } from './replyForms'

type Check = Unchecked<SafetyCheck>

/**
 * Counts from one for the reader: index 0 gives "1、".
 */
const numbered = (text: unknown, i: number) => `${i + 1}、${textOf(text)}`
/** Numbers the texts of several problems, which are joined by "@". */
const numberedLines = (texts: string) => texts.split('@').map(numbered).join('\n')
/** Lists the problems with their photos, which are JSON lists. */
const problems = (title: string, { safeCheckedProblemOnSites }: Check, key: keyof SiteProblem) =>
  itemList(title, safeCheckedProblemOnSites, (item, i) => {
    // The chosen field holds a JSON text, a list of objects of which only `url` is used.
    const photos = pictures(
      ...listOf<{ url?: unknown }>(parseJson(item[key])).map(({ url }) => url),
    )
    return [[numbered(item.problem, i)], photos.length > 0 && ['照片', photos]]
  })

const results: Record<string, string> = { 3: '通过', 4: '不通过' }
/** Maps the status of a check to that of its latest reply. */
const replyStates: Record<string, string> = { 2: '1', 3: '3', 4: '4' }
/**
 * Asks only for replies in the state that fits the check: status 2 looks for replies with
 * `answerStatus` 1. `textOf` makes the status a key of the map.
 */
const repliesTo = ({ form, load }: OpenRecord<ApiRecord, SafetyCheck>) => {
  const answerStatus = replyStates[textOf(form.status)]
  return load(listSafetyReplies, { safeCheckId: form.id, answerStatus })
}

/** Replaces the page with one that has a form for another reply, after a rejection. */
const replyAgain = (query: Record<string, string>) =>
  redirect(currentStack().top.value!.path, { ...query, again: 1 })

/** A safety check with the site's reply and its audit. `describe` returns what a page shows of the check itself. */
const safetyCheck = (describe: (check: Check) => Part[]) =>
  defineRecord<SafetyCheck>({
    form: ({ query: { id = '' }, load }) => load(getSafetyCheck, id)?.data,
    detail(record) {
      const { form, query } = record
      const check = [
        rows(['填报人', form.submitter], ['填报时间', formatDate(form.commitTime)]),
        ...describe(form),
      ]
      // Leaves before any replies are requested: without an id there is nothing to look up, and
      // status 1 has no entry in `replyStates`.
      if (!form.id || isCode(form.status, 1)) return check
      const fixedProblems = problems('已整改问题', form, 'problemImgReply')
      // While a new reply is being written, the rejected one is neither loaded nor shown.
      if (query.again) return [...check, fixedProblems]
      const replies = repliesTo(record)
      const [reply] = listOf(replies?.rows)
      // The note needs a response without rows. As long as `replies` is undefined, the code goes
      // on and shows the section without a reply.
      if (replies && !reply)
        return [...check, section('整改回复', note('没有查到整改回复'), fixedProblems)]
      const replyText = textOf(reply?.reply)
      const isAudited = isCode(form.status, 3) || isCode(form.status, 4)
      // Taken from the reply, not from the check, so the link to reply again needs the rejected
      // reply to have been loaded.
      const hasFailed = isCode(reply?.answerStatus, 4)
      return [
        ...check,
        section(
          '整改回复',
          rows(
            ['整改回复', replyText.includes('@') ? numberedLines(replyText) : replyText],
            ['回复人', reply?.answer],
          ),
          fixedProblems,
        ),
        isAudited &&
          section(
            '审核内容',
            rows(
              ['审核意见', reply?.auditOpinion],
              ['审核人', reply?.auditor],
              ['审核结果', results[textOf(reply?.answerStatus)], 'state'],
            ),
            hasFailed &&
              hasReplyPermission('add') &&
              links([{ text: '重新填写整改回复', open: () => replyAgain(query) }]),
          ),
      ]
    },
    // Must agree with `detail`: `again` and status 1 give the reply form there is no reply for
    // yet. Status 2 gives the audit form once a reply has arrived; otherwise there is no form.
    replyForm(record) {
      const { form, query } = record
      if (isCode(form.status, 1) || query.again) return reply(form.id)
      const [latestReply] = isCode(form.status, 2) ? listOf(repliesTo(record)?.rows) : []
      return latestReply && audit(latestReply)
    },
  })

/**
 * For a check that has one description, in which "@" separates the problems, and photos as a
 * comma-separated text.
 */
export const single = safetyCheck(form => [
  rows(
    ['问题描述', form.description && numberedLines(textOf(form.description))],
    ['扣分', withUnit(form.score, '分')],
    ['整改期限', formatDate(form.finalTime)],
    ['上传照片', pictures(...textOf(form.fileUrl).split(','))],
  ),
])
/**
 * For a check whose problems are separate items, each with its own photos.
 */
export const collected = safetyCheck(form => [
  problems('问题描述', form, 'problemImg'),
  rows(
    ['得分', withUnit(form.score, '分')],
    ['罚款', withUnit(form.debit, '元')],
    ['整改期限', formatDate(form.finalTime)],
  ),
])

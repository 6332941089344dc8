/*
 * Lets a user record an inspection: the village, the general data and a list of problems, picked
 * from a catalogue or typed in. The village list determines the preselected village, which in turn
 * determines the staff shown; the project type determines which catalogue problems are offered.
 * Changes to the problem list update the two totals in the record. After a successful submission
 * the form is emptied for the next inspection instead of being left.
 */
import dayjs from 'dayjs'
import { shallowRef } from 'vue'
import type { DictItem } from '@/backend/dictionaries'
import { takeLatest } from '@/backend/loading'
import { isOk, listOf, textOf } from '@/backend/response'
import {
  fromChoices,
  textArea,
  date,
  number,
  photos,
  select,
  rows,
  readOnly,
  text,
  type StoredFile,
} from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { numberOf, sum } from '@/platform/figures'
import { successToast, toast } from '@/platform/notices'
import { choicesFrom, toChoices, type Choice } from '@/widgets/choices'
import {
  commitInspect,
  getVillageUser,
  initProblemDesList,
  initVillageList,
  listDict,
  type KnownProblem,
} from '../api'
import { headerChecks } from './header'
import { urlsAsJson, captionedPhotos, withAbsoluteUrls } from './photos'

/**
 * A row of the problem list. The catalogue's id, number and score are absent from problems the
 * user typed in, so code that reads them must accept undefined.
 */
interface Problem {
  problemDes: string
  inspectContentId?: number
  problemNumber?: string
  score?: number
  inspectDeadline?: string
  tempImgUrl: StoredFile[]
}
/**
 * Copies the catalogue's text into the row, where the user can edit it. The id still tells which
 * entry it came from.
 */
const fromCatalogue = ({ id, inspectContent, number, score }: KnownProblem): Problem => ({
  problemDes: inspectContent,
  inspectContentId: id,
  problemNumber: number,
  score,
  inspectDeadline: undefined,
  tempImgUrl: [],
})
/**
 * Joins number and content to one text, such as 'A1 漏水'. Empty parts are dropped first, so an
 * entry without a number doesn't start with a space.
 */
const catalogue = (problems: KnownProblem[]): Choice<KnownProblem>[] =>
  problems.map(row => ({
    value: row.id,
    text: [row.number, row.inspectContent].map(textOf).filter(Boolean).join(' '),
    row,
  }))

/** The form for the inspection of a village, with the problems found there. */
export default defineForm({
  initialValues: () => ({
    inspectDay: '',
    villageId: undefined as number | undefined,
    inspectNo: '',
    inspectSituation: '',
    // A number when calculated, a text when typed by the user.
    inspectNum: 0 as number | string,
    inspectScore: 0 as number | string,
    projectType: undefined as string | undefined,
    problems: [] as Problem[],
  }),
  expires: ['problems.tempImgUrl'],
  setup(record, { fill }) {
    const staff = shallowRef('')
    // Villages can be switched faster than responses arrive. With takeLatest, a late response for
    // the previous village doesn't replace the staff of the current one.
    const { run: requestStaff } = takeLatest(getVillageUser, response => {
      if (isOk(response))
        staff.value = listOf<{ userName: string }>(response.data)
          .map(({ userName }) => textOf(userName))
          .join('、')
    })
    function loadStaff() {
      staff.value = '' // if the request fails, don't show the staff of another village
      if (record.villageId) void requestStaff(record.villageId)
    }
    const villages = choicesFrom(initVillageList, toChoices('id', 'name'))
    // Must run after the villages have arrived, as the list is empty before. The village is filled
    // in first because loadStaff reads it from the record. If there are no villages, the id is
    // undefined and no staff is requested.
    function selectFirst() {
      const first = villages.list[0]?.value as number | undefined
      fill({ villageId: first })
      loadStaff()
    }
    void villages.load().then(selectFirst)
    // The empty value stands for all types. It is also what the first request for problems sends
    // when no type has been chosen.
    const types = choicesFrom(listDict, (rows: DictItem[]) => [
      { value: '', text: '全部' },
      ...toChoices('dictValue', 'dictLabel')(rows),
    ])
    void types.load('zc_project_type')
    const problems = choicesFrom(initProblemDesList, catalogue)
    void problems.load(record.projectType ?? '')

    /**
     * Returns a listener for changes of the list. A new problem is added to the totals, which the user may have edited.
     * Removing one recalculates them.
     */
    const updateTotals = (before: Problem[]) => (now: Problem[]) => {
      // With 2 rows before and 3 now, now[2] is the new row; after a removal that index is past
      // the end and gives undefined. This needs `before` to be the old array: if the list were
      // changed in place, both lengths would be equal and an addition would look like a removal.
      const added = now[before.length]
      // An edited total is a text, so it is converted before adding: '3' becomes 4, not '31'.
      record.inspectNum = added ? numberOf(record.inspectNum) + 1 : now.length
      record.inspectScore = added ? sum([record.inspectScore, added.score]) : sum(now, 'score')
    }
    return {
      staysOpen: true,
      fields: () => [
        date('inspectDay', '巡查日期', { required: true }),
        select('villageId', '巡查小区', villages, { required: true, onChange: loadStaff }),
        staff.value && readOnly('负责人', staff.value),
        text('inspectNo', '巡查编号', { required: true }),
        text('inspectSituation', '巡查情况', { required: true }),
        number('inspectNum', '问题数量', { required: true }),
        number('inspectScore', '巡查扣分', { required: true }),
        select('projectType', '项目类型', types, {
          // Replaces the choices offered for new problems. Rows already added keep their data, as
          // they are copies.
          onChange: type => problems.load(textOf(type)),
        }),
        rows('problems', '巡查问题', {
          addButtons: {
            选择问题: fromChoices(problems, fromCatalogue),
            // Has no score, so adding such a row raises the number of problems but brings no
            // points of its own.
            自定义问题: () => ({ problemDes: '', inspectDeadline: undefined, tempImgUrl: [] }),
          },
          removable: true,
          onChange: updateTotals(record.problems),
          // The caption printed on the photos is the row's description at the time the fields are
          // built.
          fields: row => [
            textArea('problemDes', '问题描述'),
            date('inspectDeadline', '整改期限', {
              placeholder: '请选择整改期限',
              min: dayjs().subtract(60, 'year').format('YYYY-MM-DD'),
              max: dayjs().add(2, 'year').format('YYYY-MM-DD'),
            }),
            photos('tempImgUrl', '上传图片', { ...captionedPhotos(row.problemDes), max: Infinity }),
          ],
        }),
      ],
      checks: () => [...headerChecks(record), ['problems', '请选择巡查问题后提交']],
      send() {
        // The project type merely narrows the catalogue, so it is taken out of the inspection that
        // is sent. The problems go into a list of their own.
        const { problems: found, projectType: _, ...inspect } = record
        return commitInspect({
          inspect,
          inspectDetailList: found.map(problem => {
            // Both fields are made from the same absolute addresses: tempImgUrl as a list of
            // entries with names, imgUrl as JSON text with the addresses alone.
            const tempImgUrl = withAbsoluteUrls(problem.tempImgUrl)
            return { ...problem, tempImgUrl, imgUrl: urlsAsJson(tempImgUrl) }
          }),
        })
      },
      // The project type isn't reset, so the loaded catalogue still fits the selection. The staff
      // is loaded last because it depends on the village just filled in.
      onSuccess() {
        void successToast('提交成功！', 2000)
        fill({
          inspectDay: '',
          inspectNo: '',
          inspectSituation: '',
          inspectNum: 0,
          inspectScore: 0,
          problems: [],
          villageId: villages.list[0]?.value as number | undefined,
        })
        loadStaff()
      },
      onRefused: ({ msg }) => toast(`提交失败！msg:${msg ?? ''}`, 2000),
    }
  },
})

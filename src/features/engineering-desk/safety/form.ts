/*
 * Collects the problems found in a monthly safety check and submits them as one record. Choosing a
 * plan on another page fills in the company and project, while problems are added from a catalogue
 * or typed freely. Each problem row holds its text and photos, and the text is the watermark of
 * the photos, so it has to come first. Sending flattens the rows into the formats of the request.
 */
import dayjs from 'dayjs'
import { withOfflineCache } from '@/backend/offlineCache'
import {
  fromChoices,
  textArea,
  dateTime,
  fromPage,
  number,
  rows,
  readOnly,
} from '@/engines/form/fields'
import { defineForm, checkRows } from '@/engines/form/form'
import { now } from '@/platform/dates'
import { choicesFrom, type Choice } from '@/widgets/choices'
import { addSafetyCheck, listSafetyContent, type MonthPlan, type SafetyContent } from '../api'
import { closeOnSuccess } from '../closeOnSuccess'
import { watermarkedPhoto, type SitePhoto } from './photo'

interface Problem {
  problem: string
  photos: SitePhoto[]
}
/**
 * Creates a new `photos` array on each call, so that rows don't share their photos.
 */
const problem = (text = ''): Problem => ({ problem: text, photos: [] })

/** The inspector's form for the problems found in a monthly safety check. */
export default defineForm({
  initialValues: () => ({
    plan: '',
    safeMonthCheckPlanId: '' as string | number,
    companyId: '' as string | number,
    projectId: '' as string | number,
    projectNumber: '',
    project: '',
    score: '',
    finalTime: '',
    problems: [] as Problem[],
  }),
  setup(record) {
    // Each choice carries its whole `row`, from which the button below takes `checkContent`,
    // without the number shown in the list.
    const catalogue = choicesFrom(
      withOfflineCache('safety-content', listSafetyContent),
      (items): Choice<SafetyContent>[] =>
        items.map(row => ({
          value: row.id,
          text: [row.number, row.checkContent].filter(Boolean).join(' '),
          row,
        })),
    )
    void catalogue.load()
    const min = now()
    return {
      fields: () => [
        fromPage<typeof record, MonthPlan>('plan', '月度安全检查计划：', {
          page: '/pages/modules/engManage/control/fill-safety-check/safe-month-check-plan-list',
          // Year 2026 and month 3 give "2026-03".
          toText: ({ year, month }) => `${year}-${String(month).padStart(2, '0')}`,
          // Copies the ids that `send` needs from the chosen plan. A plan without a project gives
          // empty texts instead of failing on the destructuring.
          onChange(month, { id, companyId, project }) {
            const { projectId = '', projectNumber = '', projectName = '' } = project ?? {}
            Object.assign(record, {
              safeMonthCheckPlanId: id,
              companyId,
              projectId,
              projectNumber,
              project: `${projectName}(${projectNumber},${month})`,
            })
          },
        }),
        record.project && readOnly('项目：', record.project),
        number('score', '扣分：', { placeholder: '请输入扣分数' }),
        dateTime('finalTime', '整改期限：', { min }),
        rows('problems', '巡查问题', {
          addButtons: {
            选择问题: fromChoices<Problem, SafetyContent>(catalogue, item =>
              problem(item.checkContent),
            ),
            自定义问题: () => problem(),
          },
          // The photo field is missing while the description is blank. This also holds for a new
          // row from 自定义问题.
          fields: row => [
            textArea('problem', '问题描述', {
              required: true,
              placeholder: '请输入问题描述，然后拍照',
            }),
            watermarkedPhoto<Problem>(row.problem),
          ],
          removable: true,
          question: '是否删除该行？',
        }),
      ],
      checks: () => [
        ['plan', '请选择月度安全检查计划'],
        ['problems', '请选择巡查问题后提交'],
        ...checkRows(record.problems, ({ problem }) => [
          [!problem.trim(), '请输入问题描述后上传图片', 'problem'],
          ['photos', '请等待图片上传完成后再提交'],
        ]),
        ['score', '请输入扣分'],
        ['finalTime', '请选择整改期限'],
      ],
      send() {
        const { safeMonthCheckPlanId, projectId, projectNumber, companyId, score } = record
        // `finalTime` becomes milliseconds since 1970. The problems are sent twice: as one text,
        // where A and B give "A@B", and as rows whose photos are a JSON text with just the URLs.
        return addSafetyCheck({
          safeMonthCheckPlanId,
          projectId,
          projectNumber,
          companyId,
          score,
          finalTime: dayjs(record.finalTime).valueOf(),
          status: 1,
          fileUrl: null,
          description: record.problems.map(({ problem }) => problem).join('@'),
          notifier: null,
          safeCheckedProblemOnSites: record.problems.map(({ problem, photos }) => ({
            problem,
            problemImg: JSON.stringify(photos.map(({ url }) => ({ url }))),
          })),
        })
      },
      ...closeOnSuccess('保存成功!', '保存失败'),
    }
  },
})

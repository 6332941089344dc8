import { listOf, parseJson, textOf } from '@/backend/response'
import { defineRecord } from '@/engines/record/record'
import { textSection, rows, section, note } from '@/engines/record/sections'
import { withUnit } from '@/platform/figures'
import { open } from '@/screens/stack'
import { getDuration, type DelayReason, type Duration } from '../api'
import { projectOf } from '../shownProject'

/** The contract period of a project, and its batches of work with their delays. */
export const duration = defineRecord<Duration>({
  needsNoRecord: true,
  form: ({ query, load }) => load(getDuration, projectOf(query).projectNumber)?.data,
  detail: ({ form, query }) => [
    section(
      projectOf(query).projectName || '工期信息',
      rows(
        ['合同工期', form.pmScheduleManage?.projectManageTime],
        ['合同金额', form.pmScheduleManage?.projectCreatePrice],
      ),
    ),
    ...listOf(form.pmStartProjectInformationDtos).map((work, i) =>
      section(
        `第${i + 1}批`,
        rows(
          ['开工内容', work.startProjectRemark],
          ['开工时间', work.startProjectTime],
          ['造价占比', withUnit(work.startProjectPriceRatio, '%')],
          ['造价', withUnit(work.startProjectPrice, '万元')],
          [
            '影响天数',
            [
              {
                text: `${textOf(work.pmProjectEffectAllDate) || 0}天`,
                open: () =>
                  open(
                    '/pages/modules/engManage/project/data-table/duration-info/effect-detail/effect-detail',
                    { pmProjectEffectCTOList: listOf(work.pmProjectEffectCTOList) },
                  ),
              },
            ],
          ],
        ),
      ),
    ),
  ],
})

/** The days lost, by cause. */
export const delays = defineRecord({
  needsNoRecord: true,
  detail({ query }) {
    const reasons = listOf<Partial<DelayReason>>(parseJson(query.pmProjectEffectCTOList))
    const sections = reasons.flatMap(({ name, dates }) => {
      const days = Array.isArray(dates) ? dates.map(textOf) : []
      return days.length ? [textSection(`${textOf(name)}(${days.length}天)`, days.join('\n'))] : []
    })
    return sections.length ? sections : [note('没有受影响的日子')]
  },
})

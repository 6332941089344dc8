import { shallowRef } from 'vue'
import { newestWins } from '@/backend/loading'
import { RequestFailure } from '@/backend/request'
import { isCode, isOk, listOf, textOf, type Arrived } from '@/backend/wire'
import { texts } from '@/engines/form/choices'
import { custom, number, pick, shows } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { errorToast, successToast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import ListState from '@/widgets/ListState.vue'
import { getLog, updateLog, type DailyLog } from '../api'
import { listsOf, photoSections, sentLists } from './photos'

/** A daily log, to which its day's figures and photos can still be added. */
export default defineForm({
  blank: () => ({ workType: '', outputValue: '', ...listsOf(() => []) }),
  form(record, { fill }) {
    const { query, leaveAfter } = useScreen()
    const log = shallowRef<Arrived<DailyLog>>()
    const { run, loading, failed } = newestWins(
      async () => {
        const answer = await getLog(query.id ?? '')
        if (!isOk(answer) || !answer.data) throw new RequestFailure(answer.msg ?? '')
        return answer.data as Arrived<DailyLog>
      },
      found => {
        log.value = found
        fill({
          workType: textOf(found.workType),
          outputValue: textOf(found.outputValue),
          ...listsOf(kind =>
            listOf(found[`${kind}List`]).map(({ uploadImage, desc }) => ({
              photos: (Array.isArray(uploadImage) ? uploadImage : []).map(url => ({
                url: textOf(url),
              })),
              desc: textOf(desc),
            })),
          ),
        })
      },
    )
    void run()
    return {
      heading: '项目日志',
      fields: () =>
        log.value
          ? [
              shows('项目名称', textOf(log.value.projectName)),
              pick('workType', '上班状态', texts('班', '休')),
              shows('提交日期', textOf(log.value.fillTime)),
              number('outputValue', '产值(元)', { placeholder: '产值可之后补充' }),
              shows('检验批', textOf(log.value.jianYanPi)),
              shows('清单项', textOf(log.value.qingDanXiang)),
              shows('定位地址', textOf(log.value.location)),
              photoSections(record),
            ]
          : [
              custom(ListState, {
                loading: loading.value,
                failed: failed.value,
                plain: true,
                onRetry: run,
              }),
            ],
      checks: () => [[isCode(log.value?.history, 2), '历史补录日志不可修改!']],
      warn: errorToast,
      submit: '确认修改',
      maySubmit: () => log.value !== undefined,
      send: () =>
        updateLog({
          id: log.value?.id,
          workType: record.workType,
          outputValue: record.outputValue,
          ...sentLists(record),
        }),
      refused: ({ msg }) => errorToast(msg || '操作失败!'),
      done() {
        void successToast('操作成功!')
        leaveAfter(0)
      },
    }
  },
})

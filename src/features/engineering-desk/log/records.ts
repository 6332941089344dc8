import { accepted } from '@/backend/accepted'
import { isCode } from '@/backend/response'
import { chips } from '@/engines/list/fields'
import { dateRange, text } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { ask, errorToast, successToast } from '@/platform/notices'
import { open } from '@/screens/stack'
import { numberedFrom1, textChoices } from '@/widgets/choices'
import { deleteLog, listLogs, type DailyLog } from '../api'

/** The submitted daily logs. */
export default defineList<DailyLog>({
  load: listLogs,
  filter: [
    text('projectName', '请输入项目名称'),
    text('projectNumber', '请输入项目编号'),
    ...dateRange('startDate', 'endDate', { emptyValue: null }),
    chips('history', '日志类型', numberedFrom1('正常日志', '历史补录日志'), { emptyValue: null }),
    chips('workType', '上班状态', textChoices('班', '休'), { emptyValue: null }),
  ],
  heading: count => `当前累计可查看记录(条):${count}`,
  note: '(记录可长按删除)',
  card: row => ({
    title: row.projectName,
    alert: isCode(row.history, 2),
    lines: [
      ['项目编号', row.projectNumber],
      ['产值(元)', row.outputValue],
      ['提交人', row.applyUserName],
      ['提交时间', row.fillTime],
      ['上班类型', row.workType],
      ['位置信息', row.location],
    ],
  }),
  open: ({ id }) =>
    open('/pages/modules/engManage/control/fill-info-archive/archive-detail/archive-detail', {
      id,
    }),
  async onLongPress({ id }, reload) {
    if (!(await ask({ content: '是否确定删除？删除后无法找回' }))) return
    if (!(await accepted(deleteLog(id), '删除失败!', errorToast))) return
    void successToast('删除成功!')
    await reload()
  },
})

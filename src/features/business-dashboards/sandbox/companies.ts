import dayjs, { type Dayjs } from 'dayjs'
import { periodStarts, type PageOfPeriods } from '~/sandbox/periods'

/** The companies in these back-ends. */
export const companies = [
  [131, '岚栖建工集团有限公司', '岚栖建工'],
  [132, '云麓市政工程有限公司', '云麓市政'],
  [137, '澄川园林建设有限公司', '澄川园林'],
  [138, '青屿建筑工程有限公司', '青屿建筑'],
  [141, '砚溪机电安装有限公司', '砚溪机电'],
  [142, '松隐交通建设有限公司', ''],
  [201, '岚栖物业服务有限公司', '岚栖物业'],
].map(([deptId, deptName, deptAlias]) => ({ deptId, deptName, deptAlias })) as {
  deptId: number
  deptName: string
  deptAlias: string
}[]

const forms = { year: 'YYYY', month: 'YYYYMM', day: 'YYYYMMDD' }
export interface PeriodRange {
  dateStr: string
  from: Dayjs
  to: Dayjs
}
/** Returns the periods of a page, the latest first, each with its digits, start and end. */
export const periodRanges = (page: PageOfPeriods): PeriodRange[] =>
  periodStarts(page).map(from => ({
    dateStr: from.format(forms[page.type]),
    from,
    to: from.endOf(page.type).isAfter(dayjs()) ? dayjs() : from.endOf(page.type),
  }))

/** Rounds to 100 yuan, so that sums in 万元 are exact with two decimals. */
export const roundToHundreds = (yuan: number) => Math.round(yuan / 100) * 100

/** The approval steps of an application. The second one may be pending. */
export const stepsOf = (at: Dayjs, isDecided: boolean) =>
  ['部门负责人', '集团法务部'].map((taskName, i) => {
    const isDone = !i || isDecided
    return {
      taskId: `${at.unix()}-${i}`,
      taskName,
      userName: ['叶知远', '顾子衿'][i],
      userId: 2101 + i,
      time: isDone ? at.hour(10 + i).format('YYYY-MM-DD HH:mm:ss') : undefined,
      type: isDone || undefined,
      message: isDone ? '同意。' : undefined,
    }
  })

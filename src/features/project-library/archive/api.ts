import { quiet } from '@/backend/request'

/** A day with a log. */
export interface LoggedDay {
  fillTime: string
  /** "班" (a working day) or "休" (a day off) */
  workType: string
  weatherIcon: string
}
/** The output of a work item on one day. The percentages are formatted texts. */
export interface DayOutput {
  name: string
  dayOutput: number
  allPercent: string
  dayPercent: string
}
/** Both respond with a plain array. Months look like 2026-05; without one the back-end chooses the days. */
export const getLoggedDays = (projectNumber: string, searchMouth?: string) =>
  quiet.get('/gcgl/api/PmInfoArch/selectByMouthAndProjectNum', { projectNumber, searchMouth })
export const getDayOutput = (gcglProjectCode: string, date: string) =>
  quiet.get('/gcgl/api/PmInfoArch/getConstructionContent', { gcglProjectCode, date })

/** The log of a site for one day. Lists of files are JSON texts. */
export interface DailyLog {
  weather: string
  aqjy: string
  jsjd: string
  hyjy: string
  bgqs: string
  qysj: string
  qtqk: string
  params: {
    aqjcArr: { url: string }[]
    aqhfArr: { url: string }[]
    gdzlArr: { itemName: string; tableName: string; createTime: string }[]
  }
}
export const getLog = (projectNumber: string, fillTime: string) =>
  quiet.get<unknown, DailyLog>('/gcgl/api/PmInfoArch/appList', {
    projectNumber,
    fillTime,
    pageNum: 1,
    pageSize: 20,
  })

import { quiet } from '@/backend/request'

/** A day with a log. */
export interface LoggedDay {
  fillTime: string
  /** "班" or "休" */
  workType: string
  weatherIcon: string
}
/** What was built on a day. The shares come as they are shown. */
export interface DayOutput {
  name: string
  dayOutput: number
  allPercent: string
  dayPercent: string
}
/** Both answer with the bare list. The month stands as 2026-05; without one the back-end chooses the days. */
export const getLoggedDays = (projectNumber: string, searchMouth?: string) =>
  quiet.get('/gcgl/api/PmInfoArch/selectByMouthAndProjectNum', { projectNumber, searchMouth })
export const getDayOutput = (gcglProjectCode: string, date: string) =>
  quiet.get('/gcgl/api/PmInfoArch/getConstructionContent', { gcglProjectCode, date })

/** Lists are kept as JSON. */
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

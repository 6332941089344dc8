import { addDays } from '@/platform/dates'
import { projectScale, withSampleProjects } from '~/sandbox/projects'
import { existing, seededRandom } from '~/sandbox/responses'

export const photo = (name: string) => `/files/photos/${name}.jpg`
export const picture = (name: string) => `/files/documents/${name}.jpg`
export const timeDaysAgo = (days: number, time = '09:20:00') => `${addDays(-days)} ${time}`
export const projects = [
  '云栖科创园A区厂房',
  '望潮湾人才公寓一期工程',
  '北渚大道改造工程',
  '澄怀实验楼装修工程',
]
export const projectNumberAt = (at: number) => `XM-2026-${101 + at}`
export function projectIndexOf(projectNumber = '') {
  const number = withSampleProjects(projectNumber)
  return existing(projects.map((_, at) => at).find(at => projectNumberAt(at) === number))
}
/** Returns the rows of a project. Refuses an unknown one, as its list must not look empty. */
export const rowsOfProject = <Row extends { projectNumber: string }>(
  rows: Row[],
  number?: string,
) => rows.filter(({ projectNumber }) => projectNumber === projectNumberAt(projectIndexOf(number)))
/** Scales the completed share of a work to a project. Finished works are finished in all projects. */
export const scaleProgress = (done: number, projectNumber?: string) =>
  done === 1 ? 1 : Number((done * projectScale(projectNumber).pace).toFixed(2))

/** Splits a number into unequal parts that add up to it. */
export function split(whole: number, count: number, seed: number) {
  const random = seededRandom(seed)
  const shares = Array.from({ length: count }, () => random(3, 9))
  const all = sum(shares)
  const found = shares.map(share => Math.floor((whole * share) / all))
  return found.map((part, i) => (i ? part : part + whole - sum(found)))
}
export const sum = (values: number[]) => values.reduce((all, value) => all + value, 0)
/** Adds up amounts in 万元, without floating-point errors. */
export const total = (values: number[]) => Number(sum(values).toFixed(2))

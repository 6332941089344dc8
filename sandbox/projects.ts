import { existing } from './responses'

/** The construction projects. Size and pace are relative to the first one; `days` is the construction period. */
const projects: Record<string, { size: number; pace: number; days: number }> = {
  'XM-2026-101': { size: 1, pace: 1, days: 540 },
  'XM-2026-102': { size: 2.5, pace: 0.86, days: 720 },
  'XM-2026-103': { size: 1.5, pace: 0.6, days: 480 },
  'XM-2026-104': { size: 0.5, pace: 1.15, days: 420 },
}
export const projectScale = (projectNumber = '') => existing(projects[projectNumber])

/** Replaces the project numbers of the data centre in a text: its many projects share the data of these few. */
export const withSampleProjects = (text: string) =>
  text.replace(/LQ\d{4}-(\d{3})/g, (_, index) => {
    const numbers = Object.keys(projects)
    return numbers[Number(index) % numbers.length]!
  })

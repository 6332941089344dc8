import { existing } from './answers'

/**
 * What sets the building projects apart: how large each is beside the first one, how far its works have come beside
 * those, and the days that its contract gives it.
 */
const projects: Record<string, { size: number; pace: number; days: number }> = {
  'XM-2026-101': { size: 1, pace: 1, days: 540 },
  'XM-2026-102': { size: 2.5, pace: 0.86, days: 720 },
  'XM-2026-103': { size: 1.5, pace: 0.6, days: 480 },
  'XM-2026-104': { size: 0.5, pace: 1.15, days: 420 },
}
export const projectScale = (projectNumber = '') => existing(projects[projectNumber])

/** The data centre names many more projects than are worked out: each of those is told as one of these. */
export const amongKnown = (url: string) =>
  url.replace(/LQ\d{4}-(\d{3})/g, (_, place) => {
    const numbers = Object.keys(projects)
    return numbers[Number(place) % numbers.length]!
  })

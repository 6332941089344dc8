/*
 * Hands the given sandbox to the statistics set-up and adds nothing else.
 */
import type { Sandbox } from '~/sandbox/app'
import { addStatistics } from './sandboxStatistics'

export default function assessment(sandbox: Sandbox) {
  addStatistics(sandbox)
}

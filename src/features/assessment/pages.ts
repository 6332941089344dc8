import { tablePages } from '@/engines/table/pages'
import type { Page } from '@/screens/pages'

const statistic = tablePages(() => import('./statistics'), '/pages/modules/officeAuto/blocAssess/assessRank/table/')

export const pages: Page[] = [statistic('meet', 'meet/meet', '会议工作')]

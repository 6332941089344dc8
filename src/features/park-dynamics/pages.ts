import { tablePages } from '@/engines/table/pages'
import type { Page } from '@/screens/pages'

const table = tablePages(() => import('./tables'), '/pages/modules/smartPark/index/parkDynamics/')

export const pages: Page[] = [table('zjManage', 'zjManage', '租金管理统计')]

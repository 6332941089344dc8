// Approvals for the rented cars of two fleets: 租入, 更换, 充值, 清洗, 押金退还 and 维修保养.

import type { ApprovalKind } from '@/engines/approval/kind'
import { approval } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'
import type { Fleet } from './api'

const folders: Record<Fleet, string> = { carrent: 'car', carrentTZ: 'car_tz' }

/** Returns the pages of an application type, for both fleets. */
const vehicle = (
  module: () => Promise<Record<Fleet, ApprovalKind>>,
  folder: string,
  title: string,
): Page[] =>
  (['carrent', 'carrentTZ'] as const).flatMap(fleet => {
    const path = `/pages/home/homeAgency/page/${folders[fleet]}/${folder}` as const
    return approval<Fleet>(
      module,
      { list: { path: `${path}/list`, title }, detail: { path: `${path}/detail` } },
      fleet,
    )
  })

export const pages = [
  vehicle(() => import('./kinds/rentIn'), 'carRentIn', '车辆租入审批'),
  vehicle(() => import('./kinds/rentedCarSwap'), 'carRentInSwap', '出租车辆更换审批'),
  vehicle(() => import('./kinds/cardTopUp'), 'carRentFeeRegistrationMain', '车辆充值审批'),
  vehicle(() => import('./kinds/washing'), 'carRinse', '车辆清洗审批'),
  vehicle(() => import('./kinds/depositRefund'), 'deposit', '车辆押金退还审批'),
  vehicle(() => import('./kinds/maintenance'), 'carMaintain', '车辆维修保养审批'),
].flat()

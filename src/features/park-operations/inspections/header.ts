import { textOf, type Unchecked } from '@/backend/response'
import type { ParkInspection } from '../api'

const isMissing = (value: unknown) => textOf(value) === ''
const isNone = (value: unknown) => !Number(value)

/** Checks for the fields that the back-end requires of an inspection, also with a reply. */
export const headerChecks = (inspection: Unchecked<ParkInspection>) =>
  (
    [
      ['inspectDay', '请选择巡查日期', isMissing],
      ['villageId', '请选择巡查小区', isNone],
      ['inspectNo', '请输入巡查编号', isMissing],
      ['inspectSituation', '请输入巡查情况', isMissing],
      ['inspectNum', '请输入问题数量', isNone],
      ['inspectScore', '请输入巡查扣分', isNone],
    ] as const
  ).map(([key, text, fails]): [fault: boolean, text: string, at: typeof key] => [
    fails(inspection[key]),
    text,
    key,
  ])

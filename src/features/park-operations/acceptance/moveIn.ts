/*
 * Supplies the move-in half of the acceptance forms: starting values, fields, an extra check and
 * the request body, all handed to `defineAcceptanceForm`, which adds the shared fields and sends
 * the result with `shopConfirm`. The last chosen tenant and rooms live in the `useLastAcceptance`
 * store, which seeds a new form and is updated by both picker fields. The record holds them too,
 * since the read-only rows and the request are built from it.
 */
import { textOf } from '@/backend/response'
import { date, fromPage, select, readOnly, text } from '@/engines/form/fields'
import { today } from '@/platform/dates'
import { choicesFrom, toChoices } from '@/widgets/choices'
import { getWayList, shopConfirm, type LeaseRoom, type Tenant } from '../api'
import { useLastAcceptance } from '../store'
import { defineAcceptanceForm } from './acceptanceForm'

const pages = '/pages/modules/smartPark/operate/deliveryAccept/compts'
/**
 * Two rooms give `A / 1 / 2 / 501,A / 1 / 2 / 502`; an empty list gives an empty string.
 */
const placesOf = (rooms: LeaseRoom[]) =>
  rooms
    .map(({ villageName, buildName, unitName, roomName }) =>
      [villageName, buildName, unitName, roomName].map(textOf).join(' / '),
    )
    .join(',')

export default defineAcceptanceForm({
  heading: '房屋交房验收确认单',
  initialValues() {
    const { tenant, rooms } = useLastAcceptance()
    return {
      payWay: undefined as string | undefined,
      tenant,
      tenantName: textOf(tenant.name),
      /** Kept on the device in place of the tenant's data. */
      hasTenant: false,
      monthRentAmount: '',
      monthPropertyManageAmount: '',
      depositAmount: '',
      freeRentPeriod: '',
      leaseStartTime: today(),
      leaseEndTime: today(),
      inspectionTime: today(),
      rooms,
      places: placesOf(rooms),
    }
  },
  setup(record, fill) {
    const store = useLastAcceptance()
    const ways = choicesFrom(getWayList, toChoices('dictValue', 'dictLabel'))
    void ways.load()
    return {
      fields: () => [
        select('payWay', '收费方式', ways),
        fromPage('tenantName', '租户名称', {
          page: `${pages}/tenantList`,
          toText: ({ name }: Tenant) => textOf(name),
          onChange(_, tenant) {
            store.tenant = tenant
            // Both values go through `fill` because they are tenant data. The flag below is set on
            // the record directly, so that it is kept.
            fill({ tenant, tenantName: record.tenantName })
            record.hasTenant = true
          },
        }),
        readOnly('租户联系方式', record.tenant.phone),
        readOnly('租户身份证号', record.tenant.idCard),
        text('monthRentAmount', '月租金'),
        text('monthPropertyManageAmount', '月物业'),
        text('depositAmount', '履约保证金'),
        text('freeRentPeriod', '免租期'),
        date('leaseStartTime', '开始时间'),
        date('leaseEndTime', '结束时间'),
        date('inspectionTime', '验房时间'),
        fromPage('places', '租赁房间', {
          page: `${pages}/selAddress`,
          placeholder: '请选择租赁房间',
          toText: placesOf,
          onChange(_, rooms: LeaseRoom[]) {
            store.rooms = record.rooms = rooms
          },
        }),
      ],
      // A restored draft can have the flag without the tenant, who must then be chosen again. With
      // no tenant at all the flag is false, the check passes and `customerList` is sent empty.
      checks: () => [[record.hasTenant && !record.tenant.name, '请重新选择租户', 'tenantName']],
      requestFields: () => ({
        leaseStartTime: record.leaseStartTime,
        leaseEndTime: record.leaseEndTime,
        payWay: record.payWay ?? '',
        deptName: record.departmentName,
        customerList: record.tenant.name ? [record.tenant] : [],
        inspectionTime: record.inspectionTime,
        monthRentAmount: record.monthRentAmount,
        monthPropertyManageAmount: record.monthPropertyManageAmount,
        depositAmount: record.depositAmount,
        freeRentPeriod: record.freeRentPeriod,
        roomList: record.rooms,
      }),
    }
  },
  send: shopConfirm,
})

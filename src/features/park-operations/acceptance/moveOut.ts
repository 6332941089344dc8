/*
 * Supplies the move-out half of the acceptance forms, built around one lease contract and the
 * arrears that belong to it. Choosing a contract stores it, puts it into the record and starts a
 * request for the unpaid amounts, which fill the arrears rows and later the bills in the request
 * body. The arrears live outside the record, in a ref of their own, and are requested again when
 * the form is set up.
 */
import { shallowRef } from 'vue'
import { takeLatest } from '@/backend/loading'
import { recordOf, textOf } from '@/backend/response'
import { textArea, custom, date, fromPage, readOnly, text, toggle } from '@/engines/form/fields'
import { today } from '@/platform/dates'
import StaleNote from '@/widgets/StaleNote.vue'
import { getContractInfol, houseConfirm, type Arrears, type LeaseContract } from '../api'
import { useLastAcceptance } from '../store'
import { defineAcceptanceForm } from './acceptanceForm'

export default defineAcceptanceForm({
  heading: '房屋退房验收确认单',
  initialValues() {
    const { contract } = useLastAcceptance()
    return {
      inspectionTime: today(),
      contract,
      contractNum: textOf(contract.contractNum),
      whetherToPay: false,
      waterMeter: '',
      electricityMeter: '',
      reasonExit: '',
    }
  },
  setup(record, fill) {
    const store = useLastAcceptance()
    // Replaced as a whole and never changed in place, since a `shallowRef` reacts only to a new
    // `value`. Partial, because it is empty until a response arrives.
    const arrears = shallowRef<Partial<Arrears>>({})
    // Refusals count as failed, so that they don't look like zero arrears.
    const { run, loading, failed } = takeLatest(getContractInfol, ({ data }) => {
      arrears.value = recordOf(data) ?? {}
    })
    /** Clears the previous tenant's arrears before loading the new ones. */
    function loadArrears() {
      arrears.value = {}
      const { contract } = record
      // Without a contract number there is nothing to ask for, and the arrears stay empty.
      if (!contract.contractNum) return
      void run({
        telephone: contract.telephone,
        leaseStartTime: contract.leaseStartTime,
        leaseEndTime: contract.leaseEndTime,
        contractId: contract.contractId,
        contractNum: contract.contractNum,
        area: contract.area,
        customerName: contract.customerName,
        customerId: contract.customerId,
        idCard: contract.idCard,
      })
    }
    // Covers a contract taken over from the store, for which `onChange` doesn't run.
    loadArrears()
    // Tests loading first, so that a retry shows 加载中 instead of the earlier failure. After a
    // successful load, an amount without text reads `0`; a failed load gets its own words, as a
    // zero there would claim that nothing is owed.
    const arrearsRow = (label: string, key: keyof Arrears) => {
      if (loading.value) return readOnly(label, '加载中')
      return readOnly(label, failed.value ? '没有加载出来' : textOf(arrears.value[key]) || '0')
    }
    return {
      fields: () => [
        date('inspectionTime', '退房时间'),
        fromPage('contractNum', '合同编号', {
          page: '/pages/modules/smartPark/operate/checkoutAccept/pages/contractList',
          toText: ({ contractNum }: LeaseContract) => textOf(contractNum),
          onChange(_, contract) {
            store.contract = contract
            // `loadArrears` reads the contract from the record, so `fill` has to come before it.
            fill({ contract })
            loadArrears()
          },
        }),
        readOnly('承租户名称', record.contract.customerName),
        readOnly('面积', record.contract.area),
        readOnly('联系方式', record.contract.telephone),
        readOnly('身份证', arrears.value.idCard),
        readOnly('租赁期开始时间', record.contract.startTime),
        readOnly('租赁期结束时间', record.contract.endTime),
        toggle('whetherToPay', '费用是否缴清'),
        failed.value &&
          custom(StaleNote, { loading: loading.value, failed: true, onRetry: loadArrears }),
        arrearsRow('欠缴水费', 'waterAmount'),
        arrearsRow('欠缴电费', 'powerAmount'),
        arrearsRow('欠缴租金', 'rentalAmount'),
        arrearsRow('欠缴物业', 'estateAmount'),
        text('waterMeter', '水表底数'),
        text('electricityMeter', '电表底数'),
      ],
      notes: [textArea('reasonExit', '退出原因', { max: 100 })],
      checks: () => [
        // Only the contract's number is kept on the device.
        [
          record.contractNum !== '' && !record.contract.contractNum,
          '请重新选择合同',
          'contractNum',
        ],
        // A submission without the arrears would mean that there are none.
        [loading.value, '欠费情况正在加载，请稍候'],
      ],
      // The identity card, telephone and bills come from the loaded arrears, not from the
      // contract. Some names change on the way: `powerAmount` goes out as `electricityBill` and
      // `estateAmount` as `propertyBill`. The department is sent as its id, while moving in sends
      // its name.
      requestFields: () => ({
        dept: record.department ?? '',
        inspectionTime: record.inspectionTime,
        area: record.contract.area,
        contractId: record.contract.contractId,
        contractNum: record.contract.contractNum,
        customerName: record.contract.customerName,
        customerId: record.contract.customerId,
        leaseEndTime: record.contract.leaseEndTime,
        leaseStartTime: record.contract.leaseStartTime,
        idCard: arrears.value.idCard,
        propertyBill: arrears.value.estateAmount,
        rentBill: arrears.value.rentalAmount,
        telephone: arrears.value.telephone,
        electricityBill: arrears.value.powerAmount,
        waterBill: arrears.value.waterAmount,
        electricityMeter: record.electricityMeter,
        waterMeter: record.waterMeter,
        reasonExit: record.reasonExit,
        whetherToPay: record.whetherToPay,
      }),
    }
  },
  send: houseConfirm,
})

/*
 * Builds the detail record of a meter, once for water and once for electricity, from the
 * `roomMeterId` in the page's query.
 */
import { textOf } from '@/backend/response'
import { defineRecord } from '@/engines/record/record'
import { itemList, pictures, rows } from '@/engines/record/sections'
import { getMeter, type MeterDetail } from '../api'

/**
 * The unit follows only the readings of the history; the latest reading in the upper rows is shown
 * without one.
 */
const meter = (unit: string) =>
  defineRecord<MeterDetail>({
    form: ({ query: { roomMeterId = '' }, load }) => load(getMeter, roomMeterId)?.data,
    detail: ({ form }) => [
      rows(
        ['小区名称', form.villageName],
        ['楼栋', form.buildName],
        ['单元', form.unitName],
        ['房间号', form.roomNum],
        ['仪表编号', form.meterNum],
        ['仪表读数', form.lastDegree],
        ['抄表时间', form.lastTradeDate],
      ),
      itemList('仪表流水', form.roomMeterEditList, reading => [
        [textOf(reading.editDate), `${textOf(reading.meterDegree)}${unit}`],
        textOf(reading.meterPic) && ['照片', pictures(reading.meterPic)],
      ]),
    ],
  })
export const water = meter('吨')
export const electricity = meter('度')

import dayjs from 'dayjs'
import { textOf } from '@/backend/response'
import { defineList } from '@/engines/list/list'
import { useScreen } from '@/screens/hooks'
import { getManageCarRecord, type ParkedCar } from './api'

/** Formats a parking time as the parking lots print it: a full minute is 60秒, a full hour 60分. */
export function parkingTime(arriveTime: string, endTime: string) {
  let seconds = dayjs(endTime).diff(arriveTime, 'second')
  if (Number.isNaN(seconds)) return ''
  let minutes = 0
  let hours = 0
  if (seconds > 60) {
    minutes = Math.floor(seconds / 60)
    seconds %= 60
  }
  if (minutes > 60) {
    hours = Math.floor(minutes / 60)
    minutes %= 60
  }
  return `${hours ? `${hours}小时` : ''}${minutes ? `${minutes}分` : ''}${seconds}秒`
}

export default defineList<ParkedCar>({
  setup() {
    const { query, setTitle } = useScreen()
    setTitle(query.parkName)
  },
  loadOnce: true,
  pageSize: 0,
  load: (_filter, _tab, { parkId, start, end, type }) =>
    getManageCarRecord({
      parkingId: parkId && parkId !== '0' ? parkId : null,
      params: { start_time: start, end_time: end, type },
    }),
  card({ plateNo, chargeFee, arriveTime, endTime }) {
    const [arrived, left] = [textOf(arriveTime), textOf(endTime)]
    return {
      title: plateNo,
      aside: `${textOf(chargeFee) || 0}元`,
      lines: [
        ['进入', arrived],
        ['驶出', left],
        arrived && left && ['停车时长', parkingTime(arrived, left)],
      ],
    }
  },
})

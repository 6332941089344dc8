import dayjs from 'dayjs'
import { addDays } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { stableRandom, periodStarts, type PageOfPeriods } from '~/sandbox/periods'
import { ok, seededRandom } from '~/sandbox/responses'
import type { CarRentals, ParkedCar } from '../api'
import { addBids } from './bids'
import { companies } from './companies'
import { addContracts } from './contracts'
import { addDebts } from './debts'
import { addParks } from './parks'
import { addTrade } from './trade'

export default function businessDashboards(sandbox: Sandbox) {
  addTrade(sandbox)
  addParks(sandbox)
  addDebts(sandbox)
  addContracts(sandbox)
  addBids(sandbox)
  addRanks(sandbox)
  addVehicles(sandbox)
}

const names =
  '沈书禾 陆景澄 苏望舟 程以宁 江知夏 傅云笙 叶怀谷 方既明 温以澜 顾念安 何清和 许知微'.split(' ')
const departments = ['综合管理部', '工程管理部', '财务部', '成本合约部']

/** Employees are ranked among their colleagues. A company has the mean rank of its employees. */
function addRanks({ app }: Sandbox) {
  const people = companies.flatMap(({ deptId }, c) =>
    Array.from({ length: 6 + (c % 3) }, (_, i) => ({
      companyId: deptId,
      name: names[(c * 5 + i) % names.length]!,
      deptName: departments[i % departments.length]!,
    })),
  )
  const mean = (values: number[]) =>
    Number((values.reduce((sum, value) => sum + value, 0) / values.length).toFixed(2))
  const inMonth = ({ companyId, name }: (typeof people)[number], month: string) =>
    1 +
    Math.floor(
      stableRandom(`${companyId}${name}`) * 8 + stableRandom(`${companyId}${name}${month}`) * 6,
    )
  function ranks(companyId: number, page: PageOfPeriods) {
    return periodStarts(page).map(from => {
      const months = Array.from({ length: page.type === 'year' ? 12 : 1 }, (_, i) =>
        from.add(i, 'month'),
      ).filter(month => !month.isAfter(dayjs()))
      return {
        date: from.format(page.type === 'year' ? 'YYYY' : 'YYYY-MM'),
        people: people
          .filter(person => person.companyId === companyId)
          .map(person => ({
            ...person,
            currentAverageScore: mean(
              months.map(month => inMonth(person, month.format('YYYY-MM'))),
            ),
          })),
      }
    })
  }
  const base = '/dev-api/gzkh/api/khresult'
  app.get(`${base}/kh-company`, () => ok(companies))
  const pageOf = ({ type, pageNum, pageSize }: Record<string, string>) =>
    ({ type, pageNum: Number(pageNum), pageSize: Number(pageSize) }) as PageOfPeriods
  app.get(`${base}/company-comprehensive-info`, c => {
    const ids = (c.req.query('companyId') ?? '').split(',').filter(Boolean)
    return ok(
      ids.map(Number).flatMap(companyId =>
        ranks(companyId, pageOf(c.req.query())).map(({ date, people }) => ({
          companyId,
          date,
          currentAverageScore: mean(people.map(person => person.currentAverageScore)),
        })),
      ),
    )
  })
  app.get(`${base}/person-comprehensive-info`, c =>
    ok(
      ranks(Number(c.req.query('companyId')), pageOf(c.req.query())).flatMap(({ date, people }) =>
        people.map(person => ({ ...person, date })),
      ),
    ),
  )
}

function addVehicles({ app }: Sandbox) {
  const random = seededRandom(88)
  const day = (daysAgo: number) => addDays(-daysAgo)
  const rentals: CarRentals = {
    shortData: Array.from({ length: 5 }, (_, i) => ({
      short_code: `云A·D${1201 + i * 37}`,
      short_date_start: day(12 - i),
      short_date_end: day(10 - i),
    })),
    longData: Array.from({ length: 3 }, (_, i) => ({
      long_code: `云A·D${3310 + i * 53}`,
      long_date_start: day(200 - i * 31),
      long_date_end: day(-165 - i * 31),
    })),
  }
  app.get('/dashboard/dataCenter/industry/carRent/carrentDetail', () => ok(rentals))
  app.post('/dev-api/lq-parking-lot/api/uni-app/manage/car_record/list', () =>
    ok(
      Array.from({ length: 14 }, (_, i): ParkedCar => {
        const arrived = dayjs()
          .subtract(1, 'day')
          .startOf('day')
          .add(random(360, 900), 'minute')
          .add(random(0, 59), 'second')
        const left = arrived.add(random(8, 540), 'minute').add(random(0, 59), 'second')
        return {
          plateNo: `云A·${['F', 'K', 'M'][i % 3]}${random(1000, 9999)}`,
          chargeFee: Math.ceil(left.diff(arrived, 'minute') / 60) * 5,
          arriveTime: arrived.format('YYYY-MM-DD HH:mm:ss'),
          endTime: left.format('YYYY-MM-DD HH:mm:ss'),
        }
      }),
    ),
  )
}

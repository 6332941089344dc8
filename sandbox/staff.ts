import { seededRandom } from './responses'
import type { World } from './world'

const sizes = {
  综合管理部: 16,
  工程管理部: 28,
  成本合约部: 14,
  园区运营部: 22,
  财务部: 12,
  安全质量部: 18,
  供应链中心: 20,
  设计研发中心: 24,
  物业服务中心: 32,
  人力资源部: 10,
}
export const departments = Object.keys(sizes).map((deptName, i) => ({ deptId: 131 + i, deptName }))

/** The people who have filed the sample applications, with their departments. */
export const applicants = [
  ['林若溪', '工程管理部'],
  ['陈景行', '园区运营部'],
  ['苏以宁', '成本合约部'],
  ['何嘉树', '供应链中心'],
  ['顾子衿', '人力资源部'],
  ['江书遥', '安全质量部'],
  ['温怀瑾', '设计研发中心'],
  ['许清和', '物业服务中心'],
] as const
const splitNames = (names: string) => names.split(' ')
/** The managers, two in each department. */
export const people = [
  ...splitNames('陈若溪 林知远 黄景行 许以宁 谢嘉树 郑明澈 苏子衿 叶书遥 方怀瑾 何清和'),
  ...splitNames('沈云舟 江思齐 温望舒 尤静姝 邱一诺 汪向晚 顾南乔 孟初晴 贺长风 韦安澜'),
].map((nickName, i) => ({ userId: 3001 + i, nickName }))

const surnames = '陈林黄许谢郑苏叶方何沈江温尤邱汪顾孟贺韦'
// None of these occurs above, so that all names are unique.
const givenNames = splitNames(
  '一鸣 子墨 雨桐 文博 思源 嘉禾 明远 书言 怀川 清扬 云帆 静宜 望山 景初',
)

/** The duties of the staff. The first two depend on the post, the others on the department. */
export const duties = ['年度计划编制与分解', '月度例会组织与督办', '外部单位对接', '档案归集'].map(
  (dutyName, i) => ({ id: i + 1, dutyName }),
)

/** Creates the staff of each department. `eager` (0 to 100) keeps a person's figures consistent with each other. */
export function createStaff({ userId, nickName, deptId: ownDeptId }: World['user']) {
  const random = seededRandom(20260101)
  let i = 0
  return departments.map(({ deptId, deptName }, index) => {
    const knownStaff = [
      ...(deptId === ownDeptId ? [{ userId, nickName }] : []),
      ...people.slice(index * 2, index * 2 + 2),
      ...applicants.flatMap(([name, deptOfApplicant], n) =>
        deptOfApplicant === deptName ? { userId: 1901 + n, nickName: name } : [],
      ),
    ]
    return {
      deptId,
      deptName,
      users: Array.from({ length: Object.values(sizes)[index]! }, (_, at) => {
        const name =
          surnames[i % surnames.length]! +
          givenNames[(i * 5 + Math.floor(i / 20)) % givenNames.length]!
        i++
        return {
          ...(knownStaff[at] ?? { userId: 2000 + i, nickName: name }),
          eager: random(0, 100),
        }
      }),
    }
  })
}

export const msPerDay = 86_400_000
/** Returns the current date in the staff's time zone. */
export const today = () => new Date().toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' })
/** Returns the days of a period up to today, each as the number of days since 1970. */
export function daysFrom(from = today(), to = from) {
  const last = to < today() ? to : today()
  const days: number[] = []
  for (let day = Date.parse(from); day <= Date.parse(last); day += msPerDay)
    days.push(day / msPerDay)
  return days
}
/** Returns a random-looking number from 0 to 99, always the same for the same person and day. */
export const stableRandomOf = (userId: number, day: number, topic: number) => {
  const mixed = Math.imul(userId * 31 + day * 17 + topic, 2654435761) >>> 0
  return ((mixed ^ (mixed >>> 15)) >>> 3) % 100
}
export const percent = (part: number, whole: number) =>
  whole ? Math.round((part / whole) * 100) : 0

import { numbers } from './answers'

const departments = [
  [131, '综合管理部', 16],
  [132, '工程管理部', 28],
  [133, '成本合约部', 14],
  [134, '园区运营部', 22],
  [135, '财务部', 12],
  [136, '安全质量部', 18],
  [137, '供应链中心', 20],
  [138, '设计研发中心', 24],
  [139, '物业服务中心', 32],
  [140, '人力资源部', 10],
] as const
const surnames = '陈林黄许谢郑苏叶方何沈江温尤邱汪顾孟贺韦'
const givenNames = [
  '知远',
  '若溪',
  '景行',
  '以宁',
  '嘉树',
  '明澈',
  '子衿',
  '书遥',
  '怀瑾',
  '清和',
  '云舟',
  '思齐',
  '望舒',
  '静姝',
]

/** The staff of each department; how eager somebody is stays with him over all figures. */
export function createStaff(user: { userId: number; nickName: string; deptId: number }) {
  const next = numbers(20260101)
  let i = 0
  return departments.map(([deptId, deptName, size]) => ({
    deptId,
    deptName,
    users: Array.from({ length: size }, (_, at) => {
      const name =
        surnames[i % surnames.length]! +
        givenNames[(i * 5 + Math.floor(i / 20)) % givenNames.length]!
      i++
      const self = deptId === user.deptId && at === 0
      return {
        userId: self ? user.userId : 2000 + i,
        nickName: self ? user.nickName : name,
        eager: next(0, 100),
      }
    }),
  }))
}

export const dayLength = 86_400_000
/** Where the staff are. */
export const today = () => new Date().toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' })
export function daysOf(from = today(), to = from) {
  const last = to < today() ? to : today()
  const days: number[] = []
  for (let day = Date.parse(from); day <= Date.parse(last); day += dayLength)
    days.push(day / dayLength)
  return days
}
/** The same day and person give the same number from 0 to 99 each time. */
export const chance = (userId: number, day: number, of: number) => {
  const mixed = Math.imul(userId * 31 + day * 17 + of, 2654435761) >>> 0
  return ((mixed ^ (mixed >>> 15)) >>> 3) % 100
}
export const percent = (part: number, whole: number) =>
  whole ? Math.round((part / whole) * 100) : 0

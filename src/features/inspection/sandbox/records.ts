import type { ImportantInspection, RandomCheck, SupplyInspection } from '../api'

/** The user has all roles here, so that one record can be tried from its declaration to the last check. */
export const me = { id: 1024, name: '周青', phone: '13800001024' }
export const inspectors = [
  { examUserId: me.id, examUserName: me.name },
  { examUserId: 2051, examUserName: '韩立峰' },
  { examUserId: 2052, examUserName: '苏敏' },
]
export const codes = [
  ['ZL-01', '钢筋保护层厚度不足，扣2分'],
  ['ZL-02', '混凝土蜂窝麻面，扣2分'],
  ['ZL-07', '防水卷材搭接宽度不足，扣2分'],
  ['AQ-03', '临边防护缺失，扣2分'],
  ['AQ-05', '脚手架连墙件缺失，扣2分'],
  ['AQ-11', '配电箱未上锁，扣2分'],
  ['WM-02', '材料堆放混乱，扣2分'],
].map(([problemCode = '', scoreNotes = '']) => ({ problemCode, scoreNotes }))
export const projects = [
  ['云栖科创园A区厂房', '北渚路桥工程有限公司', 131],
  ['望潮湾人才公寓一期工程', '岚栖置业有限公司', 132],
  ['北渚大道改造工程', '北渚路桥工程有限公司', 131],
].map(([projectName, companyName, companyId], i) => ({
  projectName: String(projectName),
  projectNumber: `XM-2026-${101 + i}`,
  companyName: String(companyName),
  companyId: Number(companyId),
}))

/** Returns a photo of a building site for each name, or a scanned document for names that end in 记录. */
const photo = (name: string) =>
  name.endsWith('记录')
    ? `/files/documents/${name}.jpg`
    : `/files/news/${1 + 3 * ([...name].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % 40)}.svg`
const group = (desc: string, ...names: string[]) => ({
  desc,
  uploadImage: names.map(photo),
  uploadPreView: names.map(name => ({ url: photo(name) })),
})
const problem = (code: number, ...names: string[]) => {
  const { problemCode = '', scoreNotes = '' } = codes[code] ?? {}
  return { problemCode, ...group(`${problemCode}:${scoreNotes}`, ...names) }
}
const day = (ago: number, time = '09:20:00') => {
  const date = new Date(Date.now() - ago * 86_400_000)
  return `${date.toISOString().slice(0, 10)}T${time}`
}
const replied = {
  rectifyDate: day(1, '00:00:00'),
  ownerRectifyComment: '已按要求整改，详见照片。',
  rectifyPicUrlList: [photo('整改后')],
}

const processes = [
  '基坑支护',
  '地下室底板防水',
  '三层梁板钢筋',
  '屋面保温',
  '幕墙龙骨',
  '主体结构封顶',
]
export const importantStates = [
  '已报验',
  '报验信息不合格',
  '报验信息合格,等待现场检查',
  '现场检查不合格',
  '现场检查合格',
  '等待复查',
]
const important = (status: number, i: number, overrides: Partial<ImportantInspection> = {}) => {
  const { companyId: _, ...project } = projects[i % projects.length]!
  const name = processes[i % processes.length]!
  const isOnSite = status > 2
  return {
    id: i + 1,
    importanceFlowNo: `ZYGX2026${String(1001 + i)}`,
    status,
    statusString: importantStates[status]!,
    ...project,
    applyUserName: me.name,
    applyUserPhone: me.phone,
    ownerProjectLeader: me.name,
    ownerPhone: me.phone,
    applyTime: day(i + 1),
    history: 1,
    isStopWork: 2,
    itemLists: [
      {
        onlyCode: `Q-${i}`,
        itemName: name,
        itemCode: `0105${String(i + 1).padStart(5, '0')}`,
        completePercentage: String(20 + i * 5),
        projectNumber: project.projectNumber,
      },
    ],
    inspectionName: '第一检验批',
    inspectionLotRemark: `${name}，自检合格`,
    supplierInfoList: [],
    uploadImageList: [group(`${name}实景`, '现场实景'), group('自检记录', '自检记录', '隐蔽部位')],
    needSpotCheckFlag: 1,
    examinerId: me.id,
    examinerName: me.name,
    colorType: i * 2,
    ...(isOnSite && {
      onSiteInspectionQualified: status === 4 ? 1 : 0,
      problemLists: status === 4 ? [] : [problem(0, '钢筋外露'), problem(3, '临边一', '临边二')],
      totalScore: status === 4 ? 0 : 4,
      rectifyDeadline: day(-5).slice(0, 10),
      onSiteInspectionPicUrlList: [photo('现场检查')],
      panoramaPicUrlList: [photo('项目全景')],
    }),
    ...(status === 5 && { ...replied, reExaminerId: me.id, reExaminerName: me.name }),
    ...overrides,
  } as ImportantInspection
}
const unassigned = { examinerId: undefined, examinerName: undefined }

export const randomStates = ['', '待整改', '等待复查', '复查不合格,待整改', '检查合格']
const random = (status: number, i: number): RandomCheck => ({
  importanceFlowNo: `SJJC2026${String(2001 + i)}`,
  status,
  statusString: randomStates[status]!,
  ...projects[i % projects.length]!,
  ownerName: me.name,
  examinerId: me.id,
  examinerName: me.name,
  applyTime: day(i + 2, '14:05:00'),
  totalScore: 4,
  problemLists: [
    problem(i % codes.length, '检查照片'),
    problem((i + 3) % codes.length, '检查照片'),
  ],
  ...(status > 1 && { ...replied, reExaminerId: me.id, reExaminerName: me.name }),
  ...(status > 2 && {
    reviewQualified: status === 4 ? 1 : 0,
    reProblemLists: status === 4 ? [] : [problem(i % codes.length, '复查照片')],
  }),
})

type Material = [name: string, unit: string, specs: string, num: number, price: number]
const contract = (i: number, name: string, ...materials: Material[]) => {
  const id = 501 + i
  const lawContractLists = materials.map(([item, unit, specs, num, price], at) => ({
    id: i * 10 + at + 1,
    contractId: id,
    // Items that aren't delivered have no code.
    code: item === '运费' ? '' : `WZ-${id}-${at + 1}`,
    name: item,
    specs,
    unit,
    num,
    price,
    amount: num * price,
    tax: 13,
    remark: '',
  }))
  return {
    id,
    number: `HT-2026-0${id}`,
    name: `${name}采购合同`,
    uuid: `c-${id}`,
    amount: lawContractLists.reduce((sum, { amount }) => sum + amount, 0),
    typeName: '采购合同',
    partyaName: '岚栖置业有限公司',
    partybName: '澄怀建材有限公司',
    lawContractLists,
  }
}
export const contracts = [
  contract(
    0,
    '外墙真石漆及配套材料',
    ['底漆', '桶', '25kg/桶', 600, 180],
    ['面漆', '桶', '25kg/桶', 900, 420],
    ['运费', '项', '', 1, 5000],
  ),
  contract(
    1,
    '电梯设备',
    ['客梯', '台', '载重1050kg，18层18站', 6, 268_000],
    ['货梯', '台', '载重2000kg，4层4站', 2, 215_000],
  ),
  contract(2, '地下室防火门', ['甲级防火门', '樘', '1200×2100', 155, 2400]),
]

export const supplyStates = ['待检查', '待确认', '已检查']
/** The deliveries of one contract, latest first. */
const supply = (status: number, i: number, passes = true): SupplyInspection => {
  const [{ id, number, name, lawContractLists }] = contracts as [(typeof contracts)[0]]
  const { id: listId, ...material } = lawContractLists[0]!
  const count = 4 - i
  return {
    supplyFlowNo: `JGC2026${String(3001 + i)}`,
    status,
    statusString: supplyStates[status]!,
    history: 1,
    ...projects[0]!,
    contractId: id,
    contractNo: number,
    contractName: name,
    contractFileLists: [{ name: '合同正文.pdf', url: '/files/documents/合同正文.pdf' }],
    goodsLists: [{ idx: 0, listId, ...material, count, currentNum: 120, sum: 120 * count }],
    uploadImageList: [group('到货现场', '到货现场')],
    ownRemark: '随货附出厂检验报告',
    applyUserName: me.name,
    applyUserPhone: me.phone,
    applyTime: day(i + 1, '10:40:00'),
    ...(status > 0 && {
      examinerName: me.name,
      onSiteInspectionQualified: passes ? 1 : 0,
      rectifyDeadline: passes ? '' : day(-5).slice(0, 10),
      problemLists: passes ? [] : [problem(6, '堆放现场')],
      totalScore: passes ? 0 : 2,
    }),
    ...(status > 1 && { enginnerName: me.name, enginnerQualified: 1 }),
  }
}

export const createRecords = () => ({
  important: [
    important(0, 0, unassigned),
    important(0, 1, unassigned),
    important(0, 2),
    important(1, 3, { applyDataQuestionDesc: '缺少隐蔽工程验收记录' }),
    important(2, 4),
    important(3, 5),
    important(5, 6),
    important(4, 7),
    important(4, 8, { history: 2 }),
    important(2, 9, { examinerId: 2051, examinerName: '韩立峰' }),
    important(4, 10, { isStopWork: 1, itemLists: [], stopWorkTime: day(9).slice(0, 10) }),
    important(4, 11, { examinerId: 2052, examinerName: '苏敏' }),
  ],
  random: [random(1, 0), random(2, 1), random(3, 2), random(4, 3)],
  supply: [supply(0, 0), supply(1, 1), supply(2, 2, false), supply(2, 3)],
})

import { h } from 'vue'
import { toast } from '@/platform/notices'
import {
  attachments,
  documentTitle,
  file,
  files,
  collapsedSection,
  lazy,
  itemList,
  links,
  custom,
  textSection,
  pictures,
  remarks,
  rows,
  section,
  table,
  type Part,
} from './sections'

/** A response of a back-end. */
const form = {
  projectName: '岚栖科创园二期',
  amount: '1286000.5',
  status: '待审批',
  isLate: true,
  leader: '',
  reason: '主体结构已封顶，按合同约定申请支付第三期进度款。',
  photos: ['/files/photos/site-1.jpg', '/files/photos/site-2.jpg'],
  fileList: [{ name: '验收单.pdf', url: '/files/documents/验收单.pdf' }],
  guests: [
    { name: '林知远', company: '青梓建工', phone: '13800001111' },
    { name: '叶清和', company: '澜州置业', phone: '13800002222' },
  ],
  goods: [
    { name: '镀锌钢管', spec: 'DN50', count: 120, price: '36.50' },
    { name: '彩钢板', spec: '0.5 mm', count: 80, price: '128.00' },
  ],
  opinions: [{ person: '苏以宁', time: '2026-12-23 10:20', text: '情况属实，同意。' }],
}
const open = () => toast('打开了')

/** The blocks of a record. The gallery shows each of them with its code, which it takes from this file. */
export const examples: Record<string, () => Part[]> = {
  标签与值: () => [
    rows(
      ['项目名称', form.projectName],
      ['申请金额', form.amount, 'main'], // the amount to approve
      ['审批状态', form.status, 'state'], // coloured by its text
      ['逾期', form.isLate && '3天', 'alert'],
      form.leader && ['负责人', form.leader], // omitted if it is empty
    ),
  ],
  可以点开的值: () => [
    rows(['审批表单', [{ text: '点击查看', open }]], ['现场照片', pictures(...form.photos)]),
  ],
  一段文字: () => [textSection('申请原因', form.reason)],
  附件: () => [attachments(files(form.fileList, ({ name, url }) => file(name, url)))],
  自己的小节: () => [
    section('工程概况', rows(['项目名称', form.projectName]), links([{ text: '查看合同', open }])),
    collapsedSection('默认收起的小节', rows(['负责人', '温怀瑾'])),
  ],
  多条记录: () => [
    itemList(
      '来访人员',
      form.guests,
      ({ name, company, phone }) => [
        ['姓名', name],
        ['单位', company],
        ['电话', phone],
      ],
      { heading: '访客' },
    ),
  ],
  表格: () => [
    table(form.goods, ({ name, spec, count, price }) => [
      ['物资名称', name],
      ['规格', spec],
      ['数量', count],
      ['单价', price],
    ]),
  ],
  公文: () => [
    section(
      '',
      documentTitle('关于做好冬季施工的通知', { text: '查看正文', open }, ['来文单位', '住建局']),
    ),
  ],
  意见: () => [
    remarks('领导批示', form.opinions, ({ person, time, text }) => ({
      from: '集团办公室',
      person: String(person),
      time: String(time),
      text: String(text),
    })),
  ],
  展开时才加载: () => [
    collapsedSection(
      '审批记录',
      lazy(() => [rows(['审批人', '周青'])]),
    ),
  ],
  自己的组件: () => [
    section(
      '流程图',
      custom(() => h('p', '这里是一个自己的组件')),
    ),
  ],
}

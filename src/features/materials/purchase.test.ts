import { beforeAll, expect, test } from 'vitest'
import { openScreen, settle } from '@/test/kit'
import { pages } from './pages'

// Load the form engine beforehand, as that takes longer than the tests wait.
beforeAll(() => Promise.all(pages.map(({ load }) => load())))

const at = '/pages/modules/engManage/control/pmTableGcwzcg'
const filed = ({ requests }: Awaited<ReturnType<typeof openScreen>>) =>
  requests.filter(({ path }) => path.endsWith('/addAttach')).map(({ body }) => body)

test('submits a purchase request with its rows and the approvers of both chains', async () => {
  const screen = await openScreen(`${at}/pmTableGcwzcg`)
  await screen.tap('提交')
  await screen.see('工程名称不能为空')
  await screen.type('请输入工程(项目)名称', '科创园三期')
  await screen.tap('申报日期：')
  await screen.tap('确认')
  await screen.tap('提交')
  await screen.see('物资列表不能为空')

  await screen.tap('新增')
  await screen.type('请输入物资名称', '水泥')
  await screen.tap('拟进场时间：')
  await screen.tap('确认')
  await screen.tap('新增')
  await screen.see('水泥')
  await screen.tap('提交')
  await screen.see('工程部经办人不能为空')

  const steps = () => [...document.querySelectorAll<HTMLElement>('.approvers > ol > li .van-field')]
  const choose = async (position: number, title: string, person: string) => {
    expect(steps()[position]!.textContent).toContain(title)
    steps()[position]!.click()
    await settle()
    await screen.tap(person)
  }
  const people = ['黄景行', '郑明澈', '方怀瑾', '黄景行', '郑明澈', '方怀瑾', '江思齐']
  const titles = ['经办人', '部门负责人', '分管领导', '经办人', '部门负责人', '分管领导', '总经理']
  for (const [i, title] of titles.entries()) await choose(i, title, people[i]!)
  // Changing the department has to reset its approvers.
  await screen.tap('经办部门')
  await screen.tap('工程管理部')
  await screen.tap('提交')
  await screen.see('工程部经办人不能为空')
  expect(document.querySelector('.faulty')!.contains(steps()[0]!)).toBe(true)
  for (const [i, person] of ['陈若溪', '许以宁', '苏子衿'].entries())
    await choose(i, titles[i]!, person)
  await screen.tap('提交')
  await screen.see('提交成功！')
  expect(filed(screen)).toMatchObject([
    {
      projectName: '科创园三期',
      applyDeptId: 132,
      applyDeptIdName: '工程管理部',
      projectDeptJbr: '陈若溪',
      projectDeptJbrUserId: 3001,
      manager: '江思齐',
      businessList: [{ nodeName: '经办人', userId: 3001, nickName: '陈若溪' }, {}, {}],
      pmTableGcwzcgAttachList: [
        { materialName: '水泥', entryTime: expect.stringMatching(/^\d{4}\/\d\d\/\d\d$/) },
      ],
      procStatus: '0',
      filesObj: [],
    },
  ])
  expect(Object.keys(filed(screen)[0] as object)).not.toContain('chosen')
})

test('adds a row to its form after a reload', async () => {
  const form = await openScreen(`${at}/pmTableGcwzcg`)
  await form.type('请输入工程(项目)名称', '科创园三期')
  // After a reload only the top page is open, so no form waits for its result.
  const row = await openScreen(`${at}/addWz`)
  await row.type('请输入物资名称', '钢筋')
  await row.tap('新增')
  const again = await openScreen(`${at}/pmTableGcwzcg`)
  await again.see('已恢复上次未提交的内容')
  const rows = () => [...document.querySelectorAll('.row-table tbody')].at(-1)!.textContent
  expect(rows()).toContain('钢筋')

  const left = await openScreen(`${at}/addWz`)
  await left.type('请输入物资名称', '水泥')
  await left.tap('再加一条')
  await left.stack.replace(`${at}/pmTableGcwzcg`)
  await expect.poll(rows).toContain('水泥')
  expect(rows()).toContain('钢筋')
})

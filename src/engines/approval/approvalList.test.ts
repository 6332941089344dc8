import { expect, test } from 'vitest'
import { get } from '@/backend/request'
import type { Wire } from '@/backend/wire'
import { named } from '@/engines/form/choices'
import { askedByTab, choice } from '@/engines/list/filter'
import { openWidget } from '@/widgets/testing'
import ApprovalList from './ApprovalList.vue'
import { approvalKind, waitingAndDone, type ApprovalKind } from './kind'

/** Opens the list of a made-up kind, and tells what it asked for. */
async function openOwn(
  own: Partial<ApprovalKind>,
  answer: (path: string, query: Record<string, string>) => object | Promise<object>,
) {
  const asked: string[] = []
  const load = (path: string) => (query: Wire) => get(path, query)
  const kind = approvalKind({
    tabs: waitingAndDone(load('/todo'), load('/done')),
    noun: '申请',
    title: row => String(row.name),
    card: () => [],
    detail: () => [],
    canDecide: () => false,
    decide: async () => undefined,
    ...own,
  })
  const screen = await openWidget(ApprovalList, () => ({ kind, detail: '/detail' }), {
    async answer({ url }) {
      const { pathname, search, searchParams } = new URL(url)
      asked.push(pathname + search)
      return Response.json(await answer(pathname, Object.fromEntries(searchParams)))
    },
  })
  return { ...screen, asked }
}

test('a filter may offer other choices on each tab, and what was chosen holds on both', async () => {
  const screen = await openOwn(
    {
      openTabRests: true,
      filter: [
        choice(
          'companyId',
          '选择公司',
          askedByTab(
            tab => get('/companies', { tab }),
            named<{ id: number; name: string }>('id', 'name'),
          ),
        ),
      ],
    },
    (path, { tab }) => ({
      code: 200,
      data: path === '/companies' ? [{ id: Number(tab), name: `公司${tab}` }] : [],
    }),
  )
  await screen.tap('条件搜索')
  await screen.tap('选择公司')
  await screen.tap('公司1')
  await screen.tap('待审核')
  await screen.tap('已审核')
  await screen.see('公司1')
  await screen.tap('公司1')
  await screen.see('公司2')
  expect(screen.asked).toEqual([
    '/todo?companyId=',
    '/companies?tab=1',
    '/done?companyId=1',
    '/companies?tab=2',
  ])
})

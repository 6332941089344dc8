import { withProps, type Page } from '@/screens/pages'
import type { ApprovalKind } from './kind'

type PageInfo = Omit<Page, 'load'>

/**
 * The two pages of a kind of application: its list, and the detail that opens from it. A second detail has no list, and a
 * second list names the detail that stands by its path. The kind is the default export of its module, or the one with the
 * name that is given.
 */
export function approval<Name extends string = 'default'>(
  module: () => Promise<{ [Export in NoInfer<Name>]: ApprovalKind }>,
  { list, detail }: { list?: PageInfo; detail: PageInfo | string },
  name = 'default' as Name,
): Page[] {
  const kind = async () => (await module())[name]
  const opened = typeof detail === 'string' ? detail : detail.path
  const pages: Page[] = []
  if (list)
    pages.push({
      next: [opened],
      ...list,
      load: withProps(
        () => import('./ApprovalList.vue'),
        async () => ({ kind: await kind(), detail: opened }),
      ),
    })
  if (typeof detail === 'object')
    pages.push({
      title: list?.title && `${list.title}详情`,
      ...detail,
      load: withProps(
        () => import('./ApprovalDetail.vue'),
        async () => ({ kind: await kind() }),
      ),
    })
  return pages
}

import { withProps, type Page } from '@/screens/pages'
import type { ApprovalKind } from './kind'

type PageInfo = Omit<Page, 'load'>

/**
 * Returns the pages of a kind of application for the registry: its `list`, and the `detail` that opens from it. Leave
 * out `list` for a detail that is opened from elsewhere. To add another list for an existing detail, pass the path of
 * that detail. `name` is the export of `module` that holds the kind.
 */
export function approval<Name extends string = 'default'>(
  module: () => Promise<{ [Export in NoInfer<Name>]: ApprovalKind }>,
  { list, detail }: { list?: PageInfo; detail: PageInfo | string },
  name = 'default' as Name,
): Page[] {
  const loadKind = async () => (await module())[name]
  const detailPath = typeof detail === 'string' ? detail : detail.path
  const pages: Page[] = []
  if (list)
    pages.push({
      next: [detailPath],
      ...list,
      load: withProps(
        () => import('./ApprovalList.vue'),
        async () => ({ kind: await loadKind(), detail: detailPath }),
      ),
    })
  if (typeof detail === 'object')
    pages.push({
      title: list?.title && `${list.title}详情`,
      ...detail,
      load: withProps(
        () => import('./ApprovalDetail.vue'),
        async () => ({ kind: await loadKind() }),
      ),
    })
  return pages
}

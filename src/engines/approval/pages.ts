import { withProps, type Page } from '@/screens/pages'

/** Registers kinds out of the module that defines them. All paths begin with `folder`. */
export function approvalPages<Kinds extends object>(kinds: () => Promise<Kinds>, folder: Page['path']) {
  type Name = keyof Kinds
  const at = (path: string) => `${folder}${path}` as Page['path']
  /** A list, and the detail that opens from it. */
  const list = (kind: Name, path: string, title: string, detail: string, more?: Partial<Page>): Page => ({
    path: at(path),
    title,
    next: [at(detail)],
    ...more,
    load: withProps(
      () => import('./ApprovalList.vue'),
      async () => ({ kind: (await kinds())[kind], detail: at(detail) }),
    ),
  })
  const detail = (kind: Name, path: string, title: string): Page => ({
    path: at(path),
    title,
    load: withProps(
      () => import('./ApprovalDetail.vue'),
      async () => ({ kind: (await kinds())[kind] }),
    ),
  })
  /** The two pages that most kinds have. */
  const pair = (
    kind: Name,
    path: string,
    title: string,
    detailPath: string,
    detailTitle: string,
    more?: Partial<Page>,
  ) => [list(kind, path, title, detailPath, more), detail(kind, detailPath, detailTitle)]
  return { pair, list, detail }
}

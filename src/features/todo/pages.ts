// The tab 待办: messages, and applications that are pending or decided.

import { withProps, type Page } from '@/screens/pages'
import { getTodoKinds } from './api'

/**
 * The import sits in a function so that the view is fetched only when one of its two pages is
 * opened.
 */
const todo = () => import('./Todo.vue')
/**
 * Builds a page whose path repeats `name` as folder and file. The view gets `index` as its prop
 * `own`, merged with `options`, so `{ figures: true }` reaches only the page that passes it.
 */
const messages = (name: string, title: string, index: number, options: object = {}): Page => ({
  path: `/pages/home/homeAgency/msgPage/${name}/${name}`,
  title,
  reachBottom: name === 'msgQingzi' ? undefined : 30,
  load: withProps(
    () => import('./Messages.vue'),
    async () => ({ own: index, ...options }),
  ),
})

export const pages: Page[] = [
  {
    path: '/pages/home/homeAgency/index',
    title: '待办任务',
    pullDown: true,
    load: todo,
    prefetch: getTodoKinds.prefetch,
  },
  {
    path: '/pages/home/homeAgency/index_copy',
    title: '待办任务',
    pullDown: true,
    load: withProps(todo, async () => ({ pins: true })),
  },
  messages('msgOffice', '智慧办公', 1),
  messages('msgPark', '园区运营', 2),
  messages('msgEngin', '工程管理', 3),
  messages('msgDigital', '数智产业', 4),
  messages('msgQingzi', '青梓智城通', 5),
  messages('msgReport', '经营简报', 6, { figures: true }),
]

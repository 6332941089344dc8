import { textOf } from '@/backend/wire'
import { file, links, rows, section } from '@/engines/record/sections'
import { openSignedIn } from '@/widgets/viewing'

/** Leads to the form as the back-end draws it. */
export const wholeForm = (view: string, formId: unknown) =>
  textOf(formId) &&
  section(
    '',
    rows([
      '详情',
      [{ text: '查看详情', open: () => openSignedIn(`/gcgl/AntiFake/${view}`, { formId }) }],
    ]),
  )

/** A file that has no name, but a title. */
export const titledFile = (title: string, address: unknown) =>
  textOf(address) && section(title, links(file('点击查看', address)))

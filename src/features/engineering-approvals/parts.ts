import { textOf } from '@/backend/wire'
import { file, links, rows, section } from '@/engines/record/sections'
import { openSignedIn } from '@/widgets/viewing'

/** A link to the complete form, a web page of the back-end. */
export const wholeForm = (view: string, formId: unknown) =>
  textOf(formId) &&
  section(
    '',
    rows([
      '详情',
      [{ text: '查看详情', open: () => openSignedIn(`/gcgl/AntiFake/${view}`, { formId }) }],
    ]),
  )

/** A section with a link to a file that has no name. */
export const titledFile = (title: string, address: unknown) =>
  textOf(address) && section(title, links(file('点击查看', address)))

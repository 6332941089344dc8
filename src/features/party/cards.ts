/*
 * Turns news and activities from the back-end into list cards, and opens the detail page of a row
 * by its id. Rows are unchecked, so texts that need processing go through `textOf` first.
 */
import { isCode, textOf, type Unchecked } from '@/backend/response'
import type { Card } from '@/engines/list/list'
import { open } from '@/screens/stack'
import type { PortalActivity, PortalNews } from './api'

/**
 * Dropping empty parts gives an empty list for news without pictures, where `split` alone would
 * give one empty path. So 'a.png,,b.png' gives two.
 */
export const picturesOf = ({ picUrl }: Unchecked<PortalNews>) =>
  textOf(picUrl).split(',').filter(Boolean)

/** Returns the plain text of HTML from a back-end. Parsing it this way runs no scripts. */
const plainText = (html: unknown) =>
  new DOMParser().parseFromString(textOf(html), 'text/html').body.textContent

const top = ['置顶', 'pin'] as const

/**
 * The subtype is shown if there is one, otherwise the type. `||` also passes over an empty name.
 */
export const newsCard = (row: Unchecked<PortalNews>): Card => ({
  title: row.title,
  covers: picturesOf(row),
  meta: [
    isCode(row.typeTop, 1) && top,
    [row.params?.newsSubTypeName || row.newsTypeName],
    [row.newsDate, 'clock'],
  ],
})
export const activityCard = (row: Unchecked<PortalActivity>): Card => ({
  title: row.activityTitle,
  summary: plainText(row.activityValue),
  meta: [
    isCode(row.recommendTop, 1) && top,
    [row.menuName],
    [row.ptDeptName],
    [row.activityDate, 'clock'],
  ],
})

export const openNews = ({ id }: Unchecked<PortalNews>) =>
  open('/pages/modules/pt/news/detail/detail', { id })
export const openActivity = ({ id }: Unchecked<PortalActivity>) =>
  open('/pages/modules/pt/activity/detail/detail', { id })

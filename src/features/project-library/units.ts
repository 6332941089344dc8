import { textOf } from '@/backend/wire'

/** What is missing has no unit either. */
export const withUnit = (value: unknown, unit = '') => textOf(value) && textOf(value) + unit

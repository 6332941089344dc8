/*
 * Checks `ask` when the dialog module can't be loaded: the browser's `confirm` and `alert` take
 * over, and identical requests made together must not act twice.
 */
import { expect, test, vi } from 'vitest'

test("a confirmation falls back to the browser's dialog if its component fails to load", async () => {
  vi.resetModules()
  vi.doMock('./dialog', () => {
    throw new TypeError('Failed to fetch')
  })
  const { ask } = await import('./notices')
  const confirm = vi
    .fn<(text: string) => boolean>()
    .mockReturnValueOnce(false)
    .mockReturnValueOnce(true)
  const alert = vi.fn<(text: string) => void>()
  vi.stubGlobal('confirm', confirm)
  vi.stubGlobal('alert', alert)
  expect(await Promise.all([ask({ content: '删除吗？' }), ask({ content: '提交吗？' })])).toEqual([
    false,
    true,
  ])
  // From here on `confirm` agrees each time, so the false below comes from the repetition, not
  // from the user's answer.
  confirm.mockReturnValue(true)
  const twice = [ask({ content: '删除吗？' }), ask({ content: '删除吗？' })]
  expect(await Promise.all(twice)).toEqual([true, false]) // a double tap deletes one row, not two
  // Without a cancel option there is nothing to decline: both calls resolve to true.
  const statement = { content: '已过期', cancel: false }
  expect(await Promise.all([ask(statement), ask(statement)])).toEqual([true, true])
  expect(alert).toHaveBeenCalledExactlyOnceWith('已过期')
  vi.doUnmock('./dialog')
  vi.resetModules()
})

/*
 * Runs the share functions against a mocked share plugin and reads the result from `notice`, where
 * toasts appear. The plugin either reports a share sheet, whose outcome each case sets, or reports
 * none, which leads to the clipboard.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { notice } from './notices'
import { shareLink, shareMiniProgram } from './share'

/**
 * `vi.mock` is moved above the imports, so the mocks its factory uses must be hoisted too.
 */
const share = vi.hoisted(() => vi.fn<(data: object) => Promise<object>>())
const canShare = vi.hoisted(() => vi.fn<() => Promise<{ value: boolean }>>())
vi.mock('@capacitor/share', () => ({ Share: { canShare, share } }))
// A toast outlasts a test, as its timer runs for seconds.
beforeEach(() => {
  notice.value = undefined
})

test("a link is shared with the system's dialog, and only real failures are reported", async () => {
  canShare.mockResolvedValue({ value: true })
  const cases: [unknown, string | undefined][] = [
    [undefined, undefined],
    [new DOMException('Share canceled', 'AbortError'), undefined],
    [new DOMException('An earlier share has not yet completed', 'InvalidStateError'), undefined],
    [new Error("Can't share while sharing is in progress"), undefined],
    [new Error('Permission denied'), '分享失败：Permission denied'],
  ]
  // The notice isn't cleared between cases, so the one that shows a toast must come last.
  for (const [failure, message] of cases) {
    share.mockImplementationOnce(async () => (failure ? Promise.reject(failure) : {}))
    await shareLink('通知附件', 'https://files.test/a.pdf')
    expect(notice.value?.text).toBe(message)
  }
  expect(share).toHaveBeenLastCalledWith(
    expect.objectContaining({ title: '通知附件', url: 'https://files.test/a.pdf' }),
  )
})

test('without a share dialog a link is copied, and an invitation is refused', async () => {
  canShare.mockResolvedValue({ value: false })
  const copied: string[] = []
  vi.stubGlobal('navigator', {
    clipboard: { writeText: async (text: string) => copied.push(text) },
  })
  await shareLink('通知附件', 'https://files.test/a.pdf')
  expect(notice.value?.text).toContain('已复制')
  await shareMiniProgram('访客邀请', 'pages/share_order?user_id=7')
  expect(notice.value?.text).toBe('这台设备不能发出访客邀请')
  // Still one entry: the refused invitation didn't fall back to copying a link.
  expect(copied).toEqual(['https://files.test/a.pdf'])
})

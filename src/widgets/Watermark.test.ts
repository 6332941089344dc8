import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { openWidget } from './testing'
import Watermark from './Watermark.vue'

test('the watermark updates with its text, spaced by the longest line', async () => {
  const drawn: [string, number, number][] = []
  const pen = {
    fillText: (...text: [string, number, number]) => drawn.push(text),
    clearRect: () => (drawn.length = 0),
    setTransform() {},
    scale() {},
    rotate() {},
  }
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(pen as never)
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(300)
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(readonly changed: () => void) {}
      observe() {
        this.changed()
      }
      disconnect() {}
    },
  )
  const lines = ref(['周青 1'])
  await openWidget(Watermark, () => ({ watermark: lines.value }))
  const across = (line: string) => drawn.filter(([text, , y]) => text === line && y >= 0 && y < 70)
  const steps = (line: string) => across(line).map(([, x, y]) => [x, y])
  expect(steps('周青 1').slice(0, 3)).toEqual([0, 60, 120].map(x => [x, 0]))
  lines.value = ['周青 1', '综合管理部门的监督科']
  await expect
    .poll(() => steps('综合管理部门的监督科').slice(0, 2))
    .toEqual([0, 150].map(x => [x, 18]))
})

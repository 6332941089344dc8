import { vi } from 'vitest'
import { h, type Component } from 'vue'
import { registerPages } from '@/screens/pages'
import { openScreen } from '@/test/kit'

let count = 0
/** Opens a screen of the app that holds one widget. */
export function openWidget(
  widget: Component,
  props: () => Record<string, unknown>,
  options?: Parameters<typeof openScreen>[2],
) {
  const path = `/widget-${++count}` as const
  registerPages(
    [{ path, load: async () => ({ default: { render: () => h(widget, props()) } }) }],
    async () => [],
  )
  return openScreen(path, {}, options)
}
/** Draws a line on the signature pad. */
export function drawSignature() {
  const pen = new Proxy({}, { get: () => () => {} })
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(pen as never)
  const pad = document.querySelector('#handWriting')!
  pad.setPointerCapture = () => {}
  for (const [i, type] of ['pointerdown', 'pointermove', 'pointerup'].entries())
    pad.dispatchEvent(Object.assign(new Event(type), { pointerId: 1, clientX: i, clientY: 0 }))
}
/** Records the events of a widget: `on` returns a listener, `heard` holds the events in order. */
export function recordEvents() {
  const events: unknown[][] = []
  return {
    heard: events,
    on:
      (name: string) =>
      (...all: unknown[]) =>
        void events.push([name, ...all]),
  }
}

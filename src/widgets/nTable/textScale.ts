import { ref } from 'vue'

const scale = ref(1)
let probe: HTMLElement | undefined

/**
 * Returns the factor by which the phone enlarges text, as set by its user. Everything laid out in px must take it into
 * account. It is updated while the app is open.
 */
export function textScale() {
  if (probe) return scale
  probe = document.createElement('p')
  probe.textContent = '一'
  probe.style.cssText =
    'position:absolute;top:0;margin:0;font-size:100px;line-height:1;visibility:hidden;pointer-events:none'
  document.body.append(probe)
  const measure = () => {
    scale.value = probe!.offsetHeight / 100 || 1
  }
  measure()
  new ResizeObserver(measure).observe(probe)
  return scale
}

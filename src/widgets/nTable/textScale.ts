import { ref } from 'vue'

const scale = ref(1)
let measured: HTMLElement | undefined

/**
 * How much larger than it is told to the phone draws texts, by its owner's wish: what is laid out in px must follow, also
 * when they change it while the app is open.
 */
export function textScale() {
  if (measured) return scale
  measured = document.createElement('p')
  measured.textContent = '一'
  measured.style.cssText =
    'position:absolute;top:0;margin:0;font-size:100px;line-height:1;visibility:hidden;pointer-events:none'
  document.body.append(measured)
  const measure = () => void (scale.value = measured!.offsetHeight / 100 || 1)
  measure()
  new ResizeObserver(measure).observe(measured)
  return scale
}

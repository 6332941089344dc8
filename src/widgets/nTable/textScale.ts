let scale = 0

/** How much larger than it is told to the phone draws texts, by its owner's wish: what is laid out in px must follow. */
export function textScale() {
  if (scale) return scale
  const line = document.createElement('p')
  line.textContent = '一'
  line.style.cssText = 'position:absolute;margin:0;font-size:100px;line-height:1'
  document.body.append(line)
  scale = line.offsetHeight / 100 || 1
  line.remove()
  return scale
}

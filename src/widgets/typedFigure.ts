/**
 * Chinese keyboards write "。" for the point and "１２" for digits. A number field drops what it doesn't know, so that
 * 12。5 became 125: this listens to `input` before the field does.
 */
export function typedFigure({ target, isComposing }: Event & { isComposing?: boolean }) {
  const input = target as HTMLInputElement
  const plain = input.value.normalize('NFKC').replace(/。/g, '.')
  if (!isComposing && plain !== input.value) input.value = plain
}

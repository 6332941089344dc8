/**
 * Converts the full-width characters of Chinese keyboards, such as "。" and "１２". A number field ignores them, so that
 * 12。5 would become 125. Call it on `input` before the field's own listener.
 */
export function normalizeDigits({ target, isComposing }: Event & { isComposing?: boolean }) {
  const input = target as HTMLInputElement
  const normalized = input.value.normalize('NFKC').replace(/。/g, '.')
  if (!isComposing && normalized !== input.value) input.value = normalized
}

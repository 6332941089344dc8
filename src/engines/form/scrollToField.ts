import { nextTick, onMounted, onUnmounted, type Ref } from 'vue'

/** Scrolls to fields in a form that is longer than the screen. */
export function useScrollToField(form: Readonly<Ref<HTMLElement | null>>) {
  const find = (selector: string) => form.value?.querySelector(selector)
  /** Scrolls to the field with this error message, or else to the first invalid field. */
  async function scrollToError(message: string) {
    await nextTick()
    const errors = [...(form.value?.querySelectorAll('.fault') ?? [])]
    const error = errors.find(({ textContent }) => textContent === message)
    let invalidField = error?.previousElementSibling
    // Sheets that the field has opened, such as its choices, are rendered between the two.
    while (invalidField && !invalidField.matches('.faulty'))
      invalidField = invalidField.previousElementSibling
    invalidField ??= find('.faulty')
    ;(invalidField?.querySelector('.needed') ?? invalidField)?.scrollIntoView({ block: 'start' })
  }

  /** Scrolls to the focused field when the keyboard has opened over it. Not every system does that by itself. */
  function keepFocusVisible() {
    const field = document.activeElement?.closest('.van-field')
    if (field && form.value?.contains(field)) field.scrollIntoView({ block: 'nearest' })
  }
  onMounted(() => addEventListener('resize', keepFocusVisible))
  onUnmounted(() => removeEventListener('resize', keepFocusVisible))
  return { scrollToError, scrollToUpload: () => find('.on-its-way')?.scrollIntoView() }
}

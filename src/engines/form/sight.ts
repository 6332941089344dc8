import { nextTick, onMounted, onUnmounted, type Ref } from 'vue'

/** Leads the eye in a form that is longer than the screen. */
export function useSight(form: Readonly<Ref<HTMLElement | null>>) {
  const find = (place: string) => form.value?.querySelector(place)
  /** To the field of which the message speaks; if it speaks of none, to the topmost that is missing or wrong. */
  async function leadToFault(message: string) {
    await nextTick()
    const notes = [...(form.value?.querySelectorAll('.fault') ?? [])]
    const note = notes.find(({ textContent }) => textContent === message)
    let place = note?.previousElementSibling
    // What has opened from the field, such as its choices, stands between the two.
    while (place && !place.matches('.faulty')) place = place.previousElementSibling
    place ??= find('.faulty')
    ;(place?.querySelector('.needed') ?? place)?.scrollIntoView({ block: 'start' })
  }

  /** The keyboard takes half of a small phone, and not every system brings the field in use back into sight. */
  function keepInSight() {
    const field = document.activeElement?.closest('.van-field')
    if (field && form.value?.contains(field)) field.scrollIntoView({ block: 'nearest' })
  }
  onMounted(() => addEventListener('resize', keepInSight))
  onUnmounted(() => removeEventListener('resize', keepInSight))
  return { leadToFault, leadToFile: () => find('.on-its-way')?.scrollIntoView() }
}

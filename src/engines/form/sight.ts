import { nextTick, onMounted, onUnmounted, ref, watch, type Ref } from 'vue'

/** Leads the eye in a form that is longer than the screen. */
export function sightIn(form: Readonly<Ref<HTMLElement | null>>, record: object) {
  /** What is missing or wrong, by the name of its field. The mark goes with the next input. */
  const faulty = ref<string>()
  const show = (...places: string[]) =>
    places
      .map(place => form.value?.querySelector(place))
      .find(Boolean)
      ?.scrollIntoView({ block: 'start' })
  async function leadTo(field?: string) {
    faulty.value = field
    watch(record, () => (faulty.value = undefined), { deep: true, once: true })
    await nextTick()
    show('.faulty .needed', '.faulty')
  }

  /** The keyboard takes half of a small phone, and not every system brings the field in use back into sight. */
  function keepInSight() {
    const field = document.activeElement?.closest('.van-field')
    if (field && form.value?.contains(field)) field.scrollIntoView({ block: 'nearest' })
  }
  onMounted(() => addEventListener('resize', keepInSight))
  onUnmounted(() => removeEventListener('resize', keepInSight))
  return { faulty, leadTo, leadToFile: () => show('.on-its-way') }
}

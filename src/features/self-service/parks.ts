/*
 * Supplies a page with the parks to choose from and a chosen park id, which starts out undefined
 * and is filled in once the list has arrived.
 */
import { ref, watch } from 'vue'
import { storage } from '@/platform/storage'
import { choicesFrom, choiceList, toChoices, type Choice, type Choices } from '@/widgets/choices'
import { getParks, isServiceConfigured, type ServicePark } from './api'

function parksOfService() {
  const parks = choicesFrom(getParks, toChoices('id', 'name'))
  void parks.load()
  return parks
}
/** Loads the parks to choose from, and preselects the user's park from the storage. */
export function usePark() {
  const parks: Choice[] | Choices = isServiceConfigured() ? parksOfService() : []
  const parkId = ref<string | number>()
  const storedId = storage.get<Partial<ServicePark>>('park')?.id
  // `??=` keeps a park chosen in the meantime. Ids are compared as strings, so 2 matches a stored
  // '2'.
  watch(
    () => choiceList(parks),
    list => (parkId.value ??= list.find(({ value }) => String(value) === String(storedId))?.value),
  )
  return { parks, parkId }
}

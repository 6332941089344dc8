import { ref, watch } from 'vue'
import { storage } from '@/platform/storage'
import { choicesFrom, listIn, named, type Choice, type Choices } from '@/widgets/choices'
import { getParks, isServed, type ServicePark } from './api'

function parksOfService() {
  const parks = choicesFrom(getParks, named('id', 'name'))
  void parks.load()
  return parks
}
/** The parks to choose from. The one that the phone knows as the user's is chosen already. */
export function usePark() {
  const parks: Choice[] | Choices = isServed() ? parksOfService() : []
  const parkId = ref<string | number>()
  const own = storage.get<Partial<ServicePark>>('park')?.id
  watch(
    () => listIn(parks),
    list => (parkId.value ??= list.find(({ value }) => String(value) === String(own))?.value),
  )
  return { parks, parkId }
}

import { ref, watch } from 'vue'
import { choicesFrom, named } from '@/engines/form/choices'
import { storage } from '@/platform/storage'
import { getParks, type ServicePark } from './api'

/** The parks to choose from. The one that the phone knows as the user's is chosen already. */
export function usePark() {
  const parks = choicesFrom(getParks, named('id', 'name'))
  const parkId = ref<string | number>()
  const own = storage.get<Partial<ServicePark>>('park')?.id
  watch(
    () => parks.list,
    list => (parkId.value ??= list.find(({ value }) => String(value) === String(own))?.value),
  )
  void parks.load()
  return { parks, parkId }
}

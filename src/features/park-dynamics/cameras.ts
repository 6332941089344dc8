import { ref, shallowRef } from 'vue'
import { expectRows, takeLatest } from '@/backend/loading'
import { textOf } from '@/backend/response'
import { onShow } from '@/screens/hooks'
import settings from '@/settings'
import { getCameras, getStream, type MonitorDevice } from './api'

/** Loads the cameras of a village each time the page is shown, and the video stream of the selected one. */
export function useCameras(villageId: string) {
  const cameras = shallowRef<MonitorDevice[]>([])
  const camera = shallowRef<MonitorDevice>()
  const stream = ref(settings.cameraStream)
  const { run: watchCamera } = takeLatest(
    ({ id, deviceNo }: MonitorDevice) => getStream({ villageId, id, deviceNo }),
    ({ data }) => {
      stream.value = textOf(data)
    },
  )
  function choose(selected?: MonitorDevice) {
    if (!selected) return
    // Don't show one camera's picture under another one's name.
    if (camera.value && camera.value.id !== selected.id) stream.value = ''
    camera.value = selected
    void watchCamera(selected)
  }
  const { run, failed } = takeLatest(
    async () => (villageId ? getCameras(villageId) : undefined),
    response => {
      if (!response) return
      cameras.value = expectRows<MonitorDevice>(response).rows
      choose(cameras.value[0])
    },
  )
  onShow(run)
  return { cameras, camera, stream, choose, run, failed }
}

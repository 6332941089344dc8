import { ref } from 'vue'
import { ask, toast } from './notices'
import { storage } from './storage'

/** A voice note while it is spoken, with what the browser and the native shell's web view both have. */
export interface Recording {
  /** Ends it and gives its length in ms, with the way to its file, which may be taken again when it failed. */
  stop: () => Promise<{ duration: number; file: () => Promise<File> }>
}

const listen = async () =>
  navigator.mediaDevices.getUserMedia({
    audio: { channelCount: 1, echoCancellation: true, noiseSuppression: true },
  })
const release = (stream: MediaStream) => stream.getTracks().forEach(track => track.stop())

/** True when the user has let the app use the microphone before: then nothing stands between finger and recorder. */
export const mayRecord = () => storage.get('record') === true

/** Asks for the microphone. When it can't be had, the user learns what to do about it. */
export async function askForMicrophone() {
  try {
    release(await listen())
    storage.set('record', true)
    return true
  } catch (failure) {
    await explain(failure)
    return false
  }
}
async function explain(failure: unknown) {
  storage.set('record', false)
  const { name } = failure as Error
  if (name === 'NotFoundError') return toast('没有找到麦克风')
  if (name === 'NotAllowedError')
    return ask({
      content: '没有麦克风权限。请在手机的“设置”中允许岚栖云使用麦克风，或改用文字说明。',
      confirmText: '知道了',
      cancel: false,
    })
  console.debug('The microphone gives nothing', failure)
  return toast('录音没有打开，请重试')
}

/** Gives nothing when the microphone is no longer to be had; the user has been told then. */
export async function startRecording(): Promise<Recording | undefined> {
  let stream: MediaStream | undefined
  try {
    stream = await listen()
    const recorder = new MediaRecorder(stream)
    const parts: Blob[] = []
    recorder.addEventListener('dataavailable', ({ data }) => parts.push(data))
    // A call that comes in ends it before the user does.
    const ended = new Promise(resolve => recorder.addEventListener('stop', resolve))
    recorder.start()
    const start = performance.now()
    // It comes while the user speaks.
    const encoder = () => import('./mp3')
    encoder().catch(() => {})
    return {
      async stop() {
        const duration = performance.now() - start
        if (recorder.state !== 'inactive') recorder.stop()
        await ended
        release(stream!)
        return { duration, file: async () => (await encoder()).toMp3(new Blob(parts)) }
      },
    }
  } catch (failure) {
    if (stream) release(stream)
    await explain(failure)
    return undefined
  }
}

/** The address of the note that is heard at the moment. */
export const playing = ref('')
let player: HTMLAudioElement | undefined

/** Plays one note at a time. A tap on the one that is heard ends it. */
export async function play(address: string) {
  const isOn = playing.value === address
  silence()
  if (isOn) return
  if (!player) {
    player = new Audio()
    player.addEventListener('ended', silence)
  }
  player.src = address
  playing.value = address
  await player.play().catch((failure: Error) => {
    if (failure.name === 'AbortError') return // another note, or silence
    silence()
    void toast('语音播放失败')
  })
}
export function silence() {
  player?.pause()
  playing.value = ''
}

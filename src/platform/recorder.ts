import { ref } from 'vue'
import { ask, toast } from './notices'
import { stopStream } from './scanner'
import { storage } from './storage'

/** A recording in progress. */
export interface Recording {
  /** Stops the recording. Returns its duration in ms, and a function that encodes the file and can be retried. */
  stop: () => Promise<{ duration: number; file: () => Promise<File> }>
}

const openMicrophone = async () =>
  navigator.mediaDevices.getUserMedia({
    audio: { channelCount: 1, echoCancellation: true, noiseSuppression: true },
  })

/** Returns true when the microphone has been granted before, so that a recording starts without a prompt. */
export const mayRecord = () => storage.get('record') === true

/** Prompts for microphone permission. Returns false, after telling the user what to do, when there is no access. */
export async function requestMicrophonePermission() {
  try {
    stopStream(await openMicrophone())
    storage.set('record', true)
    return true
  } catch (failure) {
    await explainFailure(failure)
    return false
  }
}
async function explainFailure(failure: unknown) {
  storage.set('record', false)
  const { name } = failure as Error
  if (name === 'NotFoundError') return toast('没有找到麦克风')
  if (name === 'NotAllowedError')
    return ask({
      content: '没有麦克风权限。请在手机的“设置”中允许岚栖云使用麦克风，或改用文字说明。',
      confirmText: '知道了',
      cancel: false,
    })
  console.debug('Could not open the microphone', failure)
  return toast('录音没有打开，请重试')
}

/** Starts a recording. Resolves to undefined, after telling the user, when there is no access to the microphone. */
export async function startRecording(): Promise<Recording | undefined> {
  let stream: MediaStream | undefined
  try {
    stream = await openMicrophone()
    const recorder = new MediaRecorder(stream)
    const chunks: Blob[] = []
    recorder.addEventListener('dataavailable', ({ data }) => chunks.push(data))
    // An incoming call may stop the recorder before the user does.
    const stopped = new Promise(resolve => recorder.addEventListener('stop', resolve))
    recorder.start()
    const start = performance.now()
    // Load the encoder while the user is speaking.
    const loadEncoder = () => import('./mp3')
    loadEncoder().catch(() => {})
    return {
      async stop() {
        const duration = performance.now() - start
        if (recorder.state !== 'inactive') recorder.stop()
        await stopped
        stopStream(stream!)
        return { duration, file: async () => (await loadEncoder()).toMp3(new Blob(chunks)) }
      },
    }
  } catch (failure) {
    if (stream) stopStream(stream)
    await explainFailure(failure)
    return undefined
  }
}

/** The URL of the voice note being played; '' when none is. */
export const playing = ref('')
let player: HTMLAudioElement | undefined

/** Plays a voice note, or stops it if it is already playing. Only one plays at a time. */
export async function play(address: string) {
  const wasPlaying = playing.value === address
  stopPlayback()
  if (wasPlaying) return
  if (!player) {
    player = new Audio()
    player.addEventListener('ended', stopPlayback)
  }
  player.src = address
  playing.value = address
  await player.play().catch((failure: Error) => {
    if (failure.name === 'AbortError') return // stopped, or replaced by another note
    stopPlayback()
    void toast('语音播放失败')
  })
}
/** Stops the voice note being played. */
export function stopPlayback() {
  player?.pause()
  playing.value = ''
}

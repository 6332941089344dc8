import { createMp3Encoder } from 'wasm-media-encoders'

/** Browsers record in formats of their own, while everybody who listens to a voice note expects an MP3. */
export async function toMp3(recorded: Blob) {
  const rate = 16_000 // enough for speech; decoding brings the sound to it
  const [encoder, sound] = await Promise.all([
    createMp3Encoder(),
    recorded
      .arrayBuffer()
      .then(bytes => new OfflineAudioContext(1, 1, rate).decodeAudioData(bytes)),
  ])
  encoder.configure({ sampleRate: rate, channels: 1, bitrate: 32 })
  const samples = sound.getChannelData(0)
  const parts: Uint8Array<ArrayBuffer>[] = []
  // Copies, as the encoder gives the same piece of memory each time.
  for (let from = 0; from < samples.length; from += rate)
    parts.push(new Uint8Array(encoder.encode([samples.subarray(from, from + rate)])))
  parts.push(new Uint8Array(encoder.finalize()))
  return new File(parts, `${Date.now()}.mp3`, { type: 'audio/mpeg' })
}

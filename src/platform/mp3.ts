import { createMp3Encoder } from 'wasm-media-encoders'

/** Converts a recording to MP3, the format of all voice notes. Browsers record in different formats. */
export async function toMp3(recording: Blob) {
  const rate = 16_000 // enough for speech; decodeAudioData resamples to it
  const [encoder, audio] = await Promise.all([
    createMp3Encoder(),
    recording
      .arrayBuffer()
      .then(bytes => new OfflineAudioContext(1, 1, rate).decodeAudioData(bytes)),
  ])
  encoder.configure({ sampleRate: rate, channels: 1, bitrate: 32 })
  const samples = audio.getChannelData(0)
  const parts: Uint8Array<ArrayBuffer>[] = []
  // Copy each part: the encoder reuses its output buffer.
  for (let from = 0; from < samples.length; from += rate)
    parts.push(new Uint8Array(encoder.encode([samples.subarray(from, from + rate)])))
  parts.push(new Uint8Array(encoder.finalize()))
  return new File(parts, `${Date.now()}.mp3`, { type: 'audio/mpeg' })
}

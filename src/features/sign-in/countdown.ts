import { onUnmounted, ref } from 'vue'

/** Counts down from 60 to 0, by the clock: timers may pause while the user reads the text message in another app. */
export function useCountdown() {
  const secondsLeft = ref<number>()
  let timer: ReturnType<typeof setInterval> | undefined
  function stop() {
    clearInterval(timer)
    secondsLeft.value = undefined
  }
  function start() {
    const began = Date.now()
    secondsLeft.value = 60
    timer = setInterval(() => {
      secondsLeft.value = 60 - Math.round((Date.now() - began) / 1000)
      if (secondsLeft.value < 0) stop()
    }, 1000)
  }
  onUnmounted(stop)
  return { secondsLeft, start }
}

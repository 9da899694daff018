import { ref } from 'vue'
import { useTimers } from '@/composables/useTimers'

export type BallPhase = 'resting' | 'swirling' | 'dropped'

/** The balls of a machine. `swirl` resolves as one has dropped; after the page has closed, nothing resolves. */
export function useBalls() {
  const phase = ref<BallPhase>('resting')
  const { after } = useTimers()

  const wait = (ms: number) => new Promise<void>(resolve => after(ms, resolve))

  async function swirl(ms: number) {
    phase.value = 'swirling'
    await wait(ms)
    phase.value = 'dropped'
  }

  function putBack() {
    if (phase.value === 'dropped') phase.value = 'resting'
  }

  return { phase, swirl, wait, putBack }
}

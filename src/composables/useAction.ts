import { readonly, ref } from 'vue'
import { endOutcome } from '@/host'

/** An action that ignores further taps while it runs, and exposes that it is running. */
export function useAction<Args extends unknown[], Result>(run: (...args: Args) => Promise<Result>) {
  const busy = ref(false)

  async function act(...args: Args) {
    if (busy.value) return
    busy.value = true
    endOutcome()
    try {
      return await run(...args)
    } finally {
      busy.value = false
    }
  }

  return { act, busy: readonly(busy) }
}

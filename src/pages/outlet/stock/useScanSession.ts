import { computed, shallowReactive } from 'vue'
import { ignoreFailed, NoAnswer, SignedOut } from '@/backend/reply'

const tries = 3

/**
 * Takes code after code and asks the server about each, without waiting for the one before. A code stays with
 * the session until the server has said yes or no; one that got no answer is asked about again.
 */
export function useScanSession(askAbout: (code: string) => Promise<unknown>) {
  /** The question under way for each code; none where it has been given up for now. */
  const open = shallowReactive(new Map<string, Promise<void> | undefined>())

  async function pursue(code: string, left: number) {
    try {
      await askAbout(code)
    } catch (problem) {
      if (problem instanceof NoAnswer || problem instanceof SignedOut) return again(code, left - 1)
      ignoreFailed(problem)
    }
    open.delete(code)
  }

  async function again(code: string, left: number): Promise<void> {
    if (!left) return void open.set(code, undefined)
    await new Promise(resolve => setTimeout(resolve, 1000))
    return pursue(code, left)
  }

  function take(code: string, left = tries) {
    if (!open.get(code)) open.set(code, pursue(code, left))
  }

  /** Waits for the answers, asking once more where none came. Tells whether all have come. */
  async function settle() {
    for (const code of open.keys()) take(code, 1)
    await Promise.all(open.values())
    return !open.size
  }

  return {
    take,
    settle,
    /** Returns whether the code was given up: one that is being asked about stays. */
    giveUp: (code: string) => !open.get(code) && open.delete(code),
    isAsking: (code: string) => Boolean(open.get(code)),
    /** The codes without an answer, the newest first. */
    waiting: computed(() => [...open.keys()].reverse()),
  }
}

import { ignoreFailed } from '@/backend/reply'
import { hideToast } from '@/host'

/** "Try again later" would be wrong advice while the app itself keeps asking. */
function passOver(problem: unknown) {
  hideToast()
  return ignoreFailed(problem)
}

/** Polls every `pause` ms until something is found, for about five seconds. A failed call counts as not found. */
export async function keepAsking<Found>(look: () => Promise<Found>, pause: number) {
  const end = Date.now() + 5000
  for (;;) {
    const found = await look().catch(passOver)
    if (found) return found
    if (Date.now() + pause > end) return undefined
    await new Promise(resolve => setTimeout(resolve, pause))
  }
}

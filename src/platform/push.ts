import { vendor } from './vendor'

const pauses = [1, 5, 30, 120].map(seconds => seconds * 1000)

/** The phone's push id, or the empty text when the vendor has none to give. */
export async function pushClientId(): Promise<string> {
  try {
    const { pushClientId: ask } = await vendor()
    for (const pause of [0, ...pauses]) {
      if (pause) await new Promise(resolve => setTimeout(resolve, pause))
      const id = await ask()
      if (id) return id
    }
  } catch {
    // Nothing waits for the id, so a failed request only ends the asking.
  }
  return ''
}

import { withLoading } from './feedback'
import { topPage } from './stack'

/** Whether the user waits for a change to be taken. */
export const isSending = () => Boolean(topPage.value?.sending)

/** Holds the top page while a change is on its way: taps do not reach it, and it cannot be left. */
export async function whileSending<T>(work: Promise<T>, sign?: string) {
  const page = topPage.value
  if (page) page.sending++
  try {
    return await (sign ? withLoading(sign, work) : work)
  } finally {
    if (page) page.sending--
  }
}

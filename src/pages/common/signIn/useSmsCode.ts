import { sendCode } from '@/backend/mallAtStart'
import { dataOf } from '@/backend/reply'
import { useAction } from '@/composables/useAction'
import { useCountdown } from '@/composables/useCountdown'
import { toast, withLoading } from '@/host'

interface Options {
  sentText?: string
  /** The text of a loading indicator that holds back taps; by default there is none. */
  loadingText?: string
  /** The figure that the countdown starts at; it ends a second after 0. */
  from?: number
}

/** Sends an SMS code, and counts the seconds until another may be asked for. */
export function useSmsCode({ sentText, loadingText, from = 60 }: Options = {}) {
  const { left, running, start } = useCountdown()

  const { act: send, busy } = useAction(async (phone: string) => {
    const sending = dataOf(sendCode({ phone }))
    await (loadingText ? withLoading(loadingText, sending, { mask: true }) : sending)
    if (sentText) toast(sentText)
    start(from)
    return true
  })

  return { send, busy, left, running }
}

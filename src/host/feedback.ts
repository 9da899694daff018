import { shallowReactive } from 'vue'
import ActionSheet from '@/platform/ActionSheet.vue'
import { overlay } from '@/platform/overlay'
import AppDialog from './AppDialog.vue'

interface Notice {
  text: string
  icon?: 'success' | 'error'
  /** Blocks taps while it shows. */
  mask?: boolean
  /** Tells how a change has ended. */
  outcome?: boolean
}

/** A toast and the loading indicator live side by side, so that hiding the one never hides the other. */
export const notices = shallowReactive<{
  toast?: Notice
  warning?: string
  signs: Notice[]
  readonly loading?: Notice
}>({
  signs: [],
  /** The newest loading text is shown for all work that is under way. */
  get loading() {
    return this.signs.at(-1)
  },
})

let toastEnd: ReturnType<typeof setTimeout>

export function toast(
  text: string,
  { duration = 1500, ...look }: Omit<Notice, 'text'> & { duration?: number } = {},
) {
  clearTimeout(toastEnd)
  notices.toast = { text, ...look }
  toastEnd = setTimeout(hideToast, duration)
}

/** Says something that can wait while the user is told how a change has ended. */
export function mention(text: string) {
  if (!notices.toast?.outcome) toast(text)
}

/** For a tap: from now on the toast on screen gives way to any other, also to what is only mentioned. */
export function endOutcome() {
  if (notices.toast) notices.toast.outcome = false
}

export function hideToast() {
  notices.toast = undefined
}

let warningEnd: ReturnType<typeof setTimeout>

/** Shows a line that no toast replaces, for five seconds. Without a text it takes the line away. */
export function warn(text?: string) {
  clearTimeout(warningEnd)
  notices.warning = text
  if (text) warningEnd = setTimeout(() => warn(), 5000)
}

/** Shows the loading indicator for as long as this work takes, whatever other work begins or ends meanwhile. */
export async function withLoading<T>(text: string, work: Promise<T>, { mask = false } = {}) {
  const sign = { text, mask }
  hideToast()
  notices.signs = [...notices.signs, sign]
  try {
    return await work
  } finally {
    notices.signs = notices.signs.filter(other => other !== sign)
  }
}

export interface Question {
  title?: string
  text?: string
  confirmText?: string
  cancelText?: string
  /** Off for a message that can only be acknowledged. */
  cancellable?: boolean
}

/** Asks in a dialog. True only for the confirm button: the phone's back key gives false. */
export const ask = async (question: Question) =>
  Boolean(await overlay<boolean>(AppDialog, { show: true, ...question }))

/** Says something in a dialog with one button. */
export const inform = (message: Omit<Question, 'cancelText' | 'cancellable'>) =>
  ask({ ...message, cancellable: false })

/** Offers a list; returns the index of the chosen line, or nothing. */
export const chooseFrom = (lines: string[]) => overlay<number>(ActionSheet, { lines })

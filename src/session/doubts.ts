import { shallowRef } from 'vue'
import { store, stored } from '@/platform/storage'
import { getters } from './store'

/**
 * Something that moves money, vouchers or stock, and whose ending is not known. It is stored on the phone, so it
 * never holds a password, a code or a card number.
 */
export interface Doubt {
  /** What was done: "withdrawal", "payment". */
  kind: string
  /** What it was done to, within that kind. */
  target: string
  amount?: number
  /** What its look-up needs after a restart, such as the id of the newest record before it. */
  clue?: string | number
  /** It is done, and the user has not seen what follows: an order's payment, a draw's result. */
  isDone?: boolean
  /** The target of the doubt about its payment: when that has ended, the user has seen what followed. */
  openPayment?: string
}

interface Noted extends Doubt {
  userId?: number | string
  time: number
}

const key = 'doubts'
const lifetime = 30 * 60_000

/** Changes with the stored list, so that pages can follow it. */
const revision = shallowRef(0)

function all() {
  void revision.value
  return (stored<Noted[]>(key) || []).filter(({ time }) => Date.now() - time < lifetime)
}

function keep(doubts: Noted[]) {
  store(key, doubts)
  revision.value++
}

const isOfKind = (kind: string) => (doubt: Noted) =>
  doubt.userId === getters.getUserInfo().id && doubt.kind === kind

const isAbout = (kind: string, target: string) => (doubt: Noted) =>
  isOfKind(kind)(doubt) && doubt.target === target

export const doubtsOf = (kind: string): Doubt[] => all().filter(isOfKind(kind))

/** Returns the signed-in user's open doubt about a target. A doubt outlives page and restart, for half an hour. */
export const findDoubt = (kind: string, target: string): Doubt | undefined =>
  all().find(isAbout(kind, target))

const without = (kind: string, target: string) => all().filter(doubt => !isAbout(kind, target)(doubt))

/** Call it before the request leaves: the app may be closed before the answer comes. */
export function noteDoubt(doubt: Doubt) {
  keep([
    ...without(doubt.kind, doubt.target),
    { ...doubt, userId: getters.getUserInfo().id, time: Date.now() },
  ])
}

export const endDoubt = (kind: string, target: string) => keep(without(kind, target))

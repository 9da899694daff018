/*
 * Gathers points, balance, card and unread messages into one reactive object for the user's own
 * page. `load` runs at each show and pull-down, and its order matters: points first, then the
 * other three side by side. The token decides whether the object gives what was read or the fixed
 * values of a guest.
 */
import { computed, reactive, watch } from 'vue'
import { unreadMsg, userBalance } from '@/backend/mall'
import { useLoaded } from '@/composables/useLoaded'
import { onPullDown, onShow } from '@/host'
import { acceptPrivacy } from '@/pages/common/documents/privacy'
import { asUser, getters, refreshUser } from '@/session'
import { totalBalance } from '../balance/amounts'
import { readHeldCard } from '../cards/readHeldCard'

export type Account = ReturnType<typeof useAccount>

/**
 * Leaves the timing to `load`, which is tied to the pull-down once for all four readings.
 */
const asked = { when: 'asked', pullDown: false } as const

/** The user's figures, read at every show. Each is undefined until it has come; a guest has 0 of everything. */
export function useAccount() {
  const points = useLoaded(async () => (await refreshUser()).jifen ?? 0, asked)
  const balance = useLoaded(async () => totalBalance(await asUser(userBalance)), asked)
  const card = useLoaded(readHeldCard, asked)
  const unread = useLoaded(async () => (await asUser(unreadMsg)).num ?? 0, asked)
  const readings = [points, balance, card, unread]
  const isGuest = computed(() => !getters.getToken())

  async function load() {
    // Stands before the check for a guest, so it runs for guests as well.
    acceptPrivacy()
    if (isGuest.value) return
    // Reading the points refreshes the user's record. If that fails, the other three are not asked
    // for, and `hasFailed` is set by this one failure.
    if (await points.load()) await Promise.all([balance.load(), card.load(), unread.load()])
  }

  onShow(load)
  onPullDown(load)
  // The next user never sees the last one's figures.
  watch(getters.getToken, () => {
    for (const reading of readings) reading.answer = undefined
  })

  return reactive({
    isGuest,
    points: computed(() => (isGuest.value ? 0 : points.data)),
    balance: computed(() => (isGuest.value ? 0 : balance.data)),
    unread: computed(() => (isGuest.value ? 0 : unread.data)),
    card: computed(() => (isGuest.value ? null : card.data)),
    hasFailed: computed(() => !isGuest.value && readings.some(({ failure }) => failure)),
    load,
  })
}

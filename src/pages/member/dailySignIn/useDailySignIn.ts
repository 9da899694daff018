import { computed, ref, shallowRef } from 'vue'
import type { SignInReward } from '@/backend/records/member/dailySignIn'
import { quietly } from '@/backend/reply'
import { getPointList, getUserPoint } from '@/backend/restaurants'
import { useLoaded } from '@/composables/useLoaded'
import { useWrite } from '@/composables/useWrite'
import { onEnter } from '@/host'
import { asUser } from '@/session'

export const fullStreak = 7

export interface Reward extends SignInReward {
  /** The seventh day's bonus comes on top of `jifen`. */
  hasBonus?: boolean
}

/** The user's streak, the oldest day first, and today's sign-in with its reward. */
export function useDailySignIn() {
  const state = useLoaded(() => asUser(getPointList), { when: 'show' })
  const streak = computed(() => [...(state.data?.userSignList ?? [])].reverse())
  const reward = shallowRef<Reward>({})
  const showsReward = ref(false)

  const { act: signIn, busy } = useWrite({
    loadingText: '签到中',
    async send(): Promise<Reward> {
      const hasBonus = streak.value.length === fullStreak - 1
      return { ...(await asUser(getUserPoint)), hasBonus }
    },
    async lookUp(): Promise<Reward | false> {
      const { flag, userSignList } = await asUser(getPointList)
      return flag === 'Y' && { jifen: userSignList?.[0]?.jifen }
    },
    async done(won) {
      reward.value = won
      showsReward.value = true
      // The button goes even if the reading is lost.
      state.set({ ...state.data, flag: undefined })
      // Its sums no longer hold either: where they can't be read, the page says so.
      const isRead = (await state.load()) || (await quietly(state.restart))
      // Where the page was open over midnight, the streak may have begun anew.
      if (isRead && won.hasBonus) reward.value = { ...won, hasBonus: streak.value.length === fullStreak }
    },
    failed: state.load,
  })

  onEnter(() => (showsReward.value = false))
  return { state, streak, reward, showsReward, signIn, busy }
}

import { computed } from 'vue'
import { addGroupBookingRemind, delGroupBookingRemind } from '@/backend/mall'
import type { GroupOffer } from '@/backend/records/common/groupBuys'
import { useWrite } from '@/composables/useWrite'
import { toast } from '@/host'
import { asUser, isSignedIn } from '@/session'
import { $requestSubscribeMessage } from '@/session/subscriptions'
import { groupBuyTemplates } from '@/settings'

const off = '1'
const on = '2'

/** The message that tells the user when a group buy starts. */
export function useReminder(
  offer: () => GroupOffer,
  read: () => Promise<GroupOffer>,
  changed: (flag: string) => void,
) {
  const flag = computed(() => offer().remindFlag ?? '')
  const text = computed(() => ({ [off]: '提醒我', [on]: '关闭提醒' })[flag.value] ?? '暂无提醒')

  /** Called with the kinds of message that are accepted; with none it is switched off. */
  const { act } = useWrite({
    loadingText: '加载中',
    send(type: string) {
      const { groupId } = offer()
      return type
        ? asUser(addGroupBookingRemind, { groupId, type })
        : asUser(delGroupBookingRemind, { groupId })
    },
    lookUp: async type => (await read()).remindFlag === (type ? on : off),
    doneText: type => (type ? undefined : '已为您取消该商品开团提醒功能'),
    done: (_, type) => changed(type ? on : off),
  })

  async function toggle() {
    if (![on, off].includes(flag.value)) return toast('该商品暂无开团提醒功能,请联系客服人员')
    if (!isSignedIn()) return
    if (flag.value === on) return act('')
    const answer = await $requestSubscribeMessage(groupBuyTemplates)
    // A host that has failed has said why; one that offers no messages says nothing.
    if (answer && answer.errMsg !== 'requestSubscribeMessage:ok') return
    const type = groupBuyTemplates.flatMap((id, nth) => (answer?.[id] === 'accept' ? nth + 1 : [])).join()
    return type ? act(type) : toast('暂无开启提醒功能')
  }

  return { text, toggle }
}

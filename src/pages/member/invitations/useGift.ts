import { shallowRef } from 'vue'
import { getOhterAward } from '@/backend/mall'
import type { InviteAward } from '@/backend/records/member/invitations'
import { useAction } from '@/composables/useAction'
import { useWrite } from '@/composables/useWrite'
import { onLoad, onPullDown, openPage } from '@/host'
import { asUser, getters, refreshUser, signedIn } from '@/session'
import { brLogin, loadAuth, wxLogin } from '@/session/mallSignIn'

/** The gift from a friend. It opens by itself for a user with a phone number; `open` leads the others there. */
export function useGift(inviterId: string) {
  const award = shallowRef<InviteAward>()
  let isWanted = false

  // The server draws a user's gift once, so asking again after a lost answer is the look-up.
  const drawing = useWrite({
    loadingText: '加载中',
    send: () => asUser(getOhterAward),
    done: answer => (award.value = answer.award),
  })

  const { act: takeUp } = useAction(async () => {
    if (!getters.getToken() || award.value) return
    const { phone } = await refreshUser()
    if (phone) await drawing.act()
    else if (isWanted) openPage('/packagesD/phone/main')
    isWanted = false
  })

  const { act: open } = useAction(async () => {
    isWanted = true
    if (getters.getToken()) return takeUp()
    const login = (await loadAuth()) && (await wxLogin())
    if (login) await brLogin(login)
    else openPage('/pages/login/main', { state: 'true', scene: inviterId })
  })

  onLoad(() => takeUp())
  signedIn.on(() => takeUp())
  // The page can't be pulled down; this is how the binding page tells of a bound phone.
  onPullDown(() => takeUp())
  return { award, open }
}

import { computed, ref } from 'vue'
import { bindPhone, getWxUserPhone } from '@/backend/mall'
import { dataOf, Refused } from '@/backend/reply'
import { useWrite } from '@/composables/useWrite'
import { inform, toast } from '@/host'
import { miniProgram } from '@/platform/miniProgram'
import { asUser, getters, isSignedIn } from '@/session'
import { isBound, keepBoundPhone } from './boundPhone'
import { useSmsCode } from './useSmsCode'

/** A wrong code is refused with the same state as a number that can't be bound: only the words tell them apart. */
const isNumberRefused = (problem: unknown) =>
  problem instanceof Refused && problem.state === 402 && !problem.message.includes('验证码')

const tell = (text: string) => inform({ title: '提示', text })

/** Binds a phone to a user who has none: `<BindPhone v-bind="popup" />` and `getPhoneNumber()`. `done` runs after it. */
export function usePhoneBinding(
  done: () => unknown,
  notGranted = '需要绑定手机后才可以下订单',
  /** Told in a dialog where the grant brings no number; by default a toast says so. */
  noNumber?: string,
) {
  const phone = ref('')
  const bindPhoneFlag = ref(false)
  const sms = useSmsCode({ sentText: '验证码已发送', loadingText: '加载中' })
  const getCaptcha = () => sms.send(phone.value)

  /** A mini-program host tells the number; elsewhere the user types it. */
  async function getPhoneNumber() {
    const asksHost = miniProgram.present && !phone.value
    if (asksHost) {
      const code = await miniProgram.phoneGrant()
      if (!code) return void tell(notGranted)
      phone.value = (await dataOf(getWxUserPhone({ code }))).Phone ?? ''
      if (!phone.value) await (noNumber ? tell(noNumber) : toast('获取手机号失败'))
    }
    bindPhoneFlag.value = true
    if (asksHost && phone.value) await getCaptcha()
  }

  const binding = useWrite({
    loadingText: '绑定中',
    send: (checkCode: string) =>
      asUser(bindPhone, { phone: phone.value, checkCode }).catch(problem => {
        if (isNumberRefused(problem)) phone.value = ''
        throw problem
      }),
    lookUp: () => isBound(phone.value),
    doneText: '绑定成功',
    async done() {
      bindPhoneFlag.value = false
      await keepBoundPhone(phone.value)
      return done()
    },
  })

  const popup = computed(() => ({
    phone: phone.value,
    bindPhoneFlag: bindPhoneFlag.value,
    isFocus: true,
    captchaTime: sms.left.value,
    showTime: sms.running.value,
    onGetCaptcha: getCaptcha,
    onSendCaptcha: (code: string) => code.length === 4 && binding.act(code),
    onCloseBindPhone() {
      bindPhoneFlag.value = false
    },
    'onUpdate:phone'(typed: string) {
      phone.value = typed
    },
  }))

  /** For what needs a phone number: returns false to a guest and to a user without one, and asks for what is missing. */
  async function hasPhone() {
    if (!isSignedIn()) return false
    if (getters.getUserInfo().phone) return true
    await getPhoneNumber()
    return false
  }

  return { getPhoneNumber, hasPhone, popup }
}

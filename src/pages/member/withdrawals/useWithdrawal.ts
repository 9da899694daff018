import { ref } from 'vue'
import { checkCode, getMyTxList, userReplyTx } from '@/backend/mall'
import { dataOf, Refused } from '@/backend/reply'
import { useAction } from '@/composables/useAction'
import { useWrite } from '@/composables/useWrite'
import { hideToast, replacePage, toast, whileSending } from '@/host'
import { asUser } from '@/session'
import { withdrawalsPath } from './openWithdrawals'

/** Returns what is wrong with a typed amount. Minimum and balance are the server's to judge. */
export function faultOf(amount: string) {
  if (!(Number(amount) > 0)) return '请输入提现金额'
  if (!/^\d*(\.\d{0,2})?$/.test(amount)) return '提现金额最多两位小数'
}

/** Checks the SMS code, asks for the withdrawal, and leads to the result. `failed` runs where there is none. */
export function useWithdrawal(failed: () => unknown) {
  /** Why the code was refused. */
  const warning = ref('')

  const withdrawal = useWrite({
    send: (price: string) => asUser(userReplyTx, { price }),
    countsTwice: {
      kind: 'commission withdrawal',
      name: '提现',
      amount: Number,
      records: { name: '提现记录', path: withdrawalsPath },
      async newest({ amount }) {
        const { billRecordList } = await asUser(getMyTxList, { curPage: 1 })
        return billRecordList?.find(({ price }) => price === amount)?.id
      },
    },
    doneText: '提现申请已提交',
    once: true,
    done: () => replacePage('/packagesG/cashOutSuccess/main'),
    failed,
  })

  /** The server checks a code once, so one that was right stays so while a refused amount is corrected. */
  let passed = ''

  async function isRight(phone: string, code: string) {
    const proof = `${phone} ${code}`
    if (proof === passed) return true
    try {
      await whileSending(dataOf(checkCode({ phone, checkCode: code })))
      passed = proof
      return true
    } catch (problem) {
      if (!(problem instanceof Refused)) throw problem
      warning.value = problem.message
      if (warning.value) hideToast()
      return false
    }
  }

  const { act: confirm, busy } = useAction(async (amount: string, phone: string, code: string) => {
    warning.value = ''
    const fault = faultOf(amount)
    if (fault) return toast(fault)
    if (await isRight(phone, code)) await withdrawal.act(amount)
  })

  return { confirm, busy, warning }
}

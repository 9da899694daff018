/*
 * Takes a voucher code, typed or scanned, and reads the voucher before anything is written. Mall
 * vouchers with `cyFlag` are written off here after a question; others are checked against the
 * counter's rules and lead to a page of their own. Both ways in share `check`.
 */
import { ref } from 'vue'
import { hxVoucher, myCouponDetails } from '@/backend/mall'
import { dataOf, needed } from '@/backend/reply'
import { ask, openPage, toast, withLoading } from '@/host'
import { scanCode } from '@/platform/scanner'
import { asUser, getters } from '@/session'
import { useAction } from '@/utils/useAction'
import { useWrite } from '@/utils/useWrite'
import type { Counter } from './desks'
import { isUnused, objectionTo, voucherCodeIn } from './voucherRules'

const tell = (text: string) => ask({ title: '温馨提示', text, confirmText: '我知道了', cancellable: false })

const findVoucher = (vCode: string) => asUser(myCouponDetails, { vCode })

/** Looks a customer's voucher up, and leads to where it is written off. */
export function useVoucherCheck(counter: Counter) {
  const { shopId, type, mallVouchers } = counter
  const voucherCode = ref('')

  const writeOff = useWrite({
    question: { title: mallVouchers, text: '是否核销当前优惠券？', confirmText: '确定' },
    sign: '核销中',
    // The voucher's code travels as `id`, and `unused` stays here for the look-up.
    send: ({ id: vCode }: { id: string; unused: boolean }) =>
      dataOf(hxVoucher({ token: getters.getToken(), shopId, shopType: 1, vCode }), 'SUCCESS'),
    // Only a voucher that was unused before and isn't now proves that this write went through. One
    // that was already used says nothing about it.
    lookUp: async ({ id, unused }) => unused && !isUnused(needed((await findVoucher(id)).UserVoucher)),
    done: () => tell('核销成功!'),
  })

  const { act: check } = useAction(async (vCode: string) => {
    const { cyFlag, UserVoucher: voucher } = await withLoading('加载中', findVoucher(vCode), { mask: true })
    if (cyFlag && mallVouchers) return writeOff.act({ id: vCode, unused: isUnused(voucher ?? {}) })
    const objection = objectionTo(needed(voucher), counter)
    return objection
      ? tell(objection)
      : openPage('/packagesG/checkVoucherDetail/main', { type, shopId, vCode })
  })

  // A code of nothing but spaces counts as empty.
  const submitVoucher = () =>
    voucherCode.value.trim() ? check(voucherCode.value) : toast('优惠券码不能为空', { duration: 2000 })

  const { act: scanVoucher } = useAction(async () => {
    const text = await scanCode()
    // No text at all means that the user has closed the scanner.
    if (text === undefined) return toast('取消优惠券扫码核销', { duration: 2000 })
    const vCode = voucherCodeIn(text)
    if (vCode) await check(vCode)
  })

  return { voucherCode, scanVoucher, submitVoucher }
}

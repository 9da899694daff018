import type { Asks } from '@/backend/calls'
import { hxVoucher, myCouponDetails } from '@/backend/mall'
import type { Id } from '@/backend/records/basics'
import { type Voucher, voucherStatus } from '@/backend/records/common/coupons'
import { complain, dataOf, needed, Refused } from '@/backend/reply'
import { useWrite } from '@/composables/useWrite'
import { inform, type Question } from '@/host'
import { asUser, getters } from '@/session'
import { foundDone } from '../shared/questions'

interface Options {
  shopId: Id
  shopType: Id
  question?: Question
  /** Runs once the user has read that it is done. */
  after?(): unknown
  failed?(): unknown
}

/** A voucher as a customer has shown it. */
interface Shown {
  vCode: string
  wasUnused: boolean
}

export const isUnused = ({ status }: Pick<Voucher, 'status'>) => status === voucherStatus.unused

export const findVoucher = (vCode: string) => asUser(myCouponDetails, { vCode })

export const readVoucher = async (vCode: string) => needed((await findVoucher(vCode)).UserVoucher)

export const tellOfVoucher = (text: string) => inform({ title: '温馨提示', text, confirmText: '我知道了' })

/** Only the state "SUCCESS" means that it is done; of a 200 the client has said nothing yet. */
async function writeOff(params: Asks<'/voucher/hxVoucher.json'>): Promise<undefined> {
  const reply = await hxVoucher({ token: getters.getToken(), ...params })
  if (reply.state === 'SUCCESS') return
  await dataOf(Promise.resolve(reply))
  complain(reply.msg)
  throw new Refused(reply)
}

/** Writes a voucher off for a shop, given its code and the voucher as it was last read. */
export function useWriteOff({ shopId, shopType, question, after, failed }: Options) {
  const { act } = useWrite({
    key: ({ vCode }: Shown) => vCode,
    question,
    loadingText: '核销中',
    send: ({ vCode }) => writeOff({ shopId, shopType, vCode }),
    lookUp: async ({ vCode, wasUnused }) =>
      wasUnused && (await readVoucher(vCode)).status === voucherStatus.used,
    ifFound: foundDone('该优惠券现已使用'),
    done: wasFound => (wasFound ? after?.() : tellOfVoucher('核销成功!').then(after)),
    failed,
  })

  return (vCode: string, voucher?: Voucher) => act({ vCode, wasUnused: isUnused(voucher ?? {}) })
}

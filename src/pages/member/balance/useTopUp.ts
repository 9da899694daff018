/*
 * Sells a balance package: a press without a choice only brings a toast, and with one the user
 * must accept the warning before payFor runs. Buying and recall share one payable, so both judge
 * an earlier payment by the same target and the same newest record. A refusal reloads the
 * packages, an unknown ending leaves the page open, and any other ending that arrives sets
 * isLeaving and closes the page after leaveAfter.
 */
import { ref } from 'vue'
import { buyBalance } from '@/backend/mall'
import type { BalancePackage } from '@/backend/records/member/wallet'
import { useAction } from '@/composables/useAction'
import type { Reading } from '@/composables/useLoaded'
import { useTimers } from '@/composables/useTimers'
import { ask, toast, usePage } from '@/host'
import { recallPayment } from '@/pages/common/payment/earlierPayment'
import type { Payable } from '@/pages/common/payment/payable'
import { payFor } from '@/pages/common/payment/payFor'
import { asUser } from '@/session'
import { accAdd } from '@/utils/decimals'
import { recordsAddress } from './openRecords'
import { readRecords } from './readings'

const warning = { text: '余额不可提现，不可退款，只能在本平台使用，确定要继续吗？', cancelText: '再想想' }

/** Records have no ids, and refunds stand among them: a top-up is known by a package's amount, and by its time. */
async function newestTopUp(packages: BalancePackage[], cinemaId?: string) {
  // Either sum may stand in a record: a package with price 100 and zsPrice 20 gives 100 and 120.
  const amounts = packages.flatMap(({ price, zsPrice = 0 }) => [price, accAdd(price, zsPrice)])
  const topUps = (await readRecords('in', cinemaId)).filter(({ price }) => amounts.includes(Number(price)))
  const time = topUps[0]?.createTime
  // The count tells apart top-ups that share a time: a second one turns "… 1" into "… 2". Without
  // a matching record the result is undefined.
  return time && `${time} ${topUps.filter(({ createTime }) => createTime === time).length}`
}

interface Options {
  cinemaId?: string
  packages: Reading<BalancePackage[]>
  /** How long the ending is read before the page closes, in ms. */
  leaveAfter: number
}

/** Buys a package for a cinema's balance, by default for the platform's. */
export function useTopUp({ cinemaId, packages, leaveAfter }: Options) {
  const page = usePage()
  const { after } = useTimers()
  const isLeaving = ref(false)

  const payable: Payable = {
    kind: 'topUp',
    target: cinemaId ?? 'platform',
    onlyPrepares: true,
    // Packages are looked up at each call, as they may load after this object is built.
    newest: () => newestTopUp(packages.data ?? [], cinemaId),
    records: { name: '充值记录', path: recordsAddress(cinemaId) },
    texts: { paid: '充值成功' },
  }

  const { act: topUp, busy } = useAction(async (chosen?: BalancePackage) => {
    if (!chosen) return toast('请选择充值金额再点击', { duration: 2000 })
    if (!(await ask(warning))) return
    await payFor(payable, {
      send: () => asUser(buyBalance, { id: chosen.id }),
      shown: { topayMoney: chosen.price },
      done(ending) {
        if (ending === 'refused') return packages.load()
        if (ending === 'unknown') return
        isLeaving.value = true
        after(leaveAfter, page.close)
      },
    })
  })

  return { topUp, busy, isLeaving, recall: () => recallPayment(payable) }
}

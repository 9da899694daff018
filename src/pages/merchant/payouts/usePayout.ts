import { checkDealPwd, shopReplyTx } from '@/backend/mall'
import { useAction } from '@/composables/useAction'
import { useTimers } from '@/composables/useTimers'
import { useWrite } from '@/composables/useWrite'
import { queryText, toast, usePage, whileSending } from '@/host'
import { asUser } from '@/session'
import { readBills } from './account'

const loadingText = '提现中'

/** The server's own words are the thanks. */
async function request(params: Parameters<typeof shopReplyTx>[0]) {
  const reply = await shopReplyTx(params)
  return { ...reply, data: { msg: reply.msg } }
}

/** Checks the transaction password, asks for the payout, and leaves the page. */
export function usePayout(shopId: string, failed: () => unknown) {
  const page = usePage()
  const { after } = useTimers()

  const payout = useWrite({
    loadingText,
    send: (price: string) => asUser(request, { shopId, price }),
    countsTwice: {
      kind: `payout ${shopId}`,
      name: '提现',
      amount: Number,
      records: { name: '结算余额', path: `/packagesA/settlement/main?${queryText({ shopId })}` },
      newest: async ({ amount }) =>
        (await readBills({ shopId, qflag: 'out' }))?.find(bill => Number(bill.price) === amount)?.id,
    },
    doneText: '提现申请已提交',
    once: true,
    failed,
    done(result) {
      if (typeof result === 'object' && result.msg)
        toast(result.msg, { icon: 'success', mask: true, duration: 2000, outcome: true })
      after(2000, page.close)
    },
  })

  const { act: confirm, busy } = useAction(async (price: string, dealPwd: string) => {
    if (dealPwd.length !== 6)
      return toast(dealPwd ? '请输入正确的交易密码' : '请输入交易密码', { duration: 1000 })
    await whileSending(asUser(checkDealPwd, { id: shopId, dealPwd }), loadingText)
    await payout.act(price)
  })

  return { confirm, busy, spent: payout.spent }
}

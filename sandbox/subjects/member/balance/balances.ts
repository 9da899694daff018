import { type Handlers, type Samples, sum, yuan } from '../../../core'
import { cinemas } from '../../cinema/shows/cinemas'
import { customerPhone as phone, signedIn } from '../../common/people/accounts'
import { amountIn, movementsOf } from '../../common/people/wallet'

/** Money that was paid in is spent first, so gift money goes only once the rest has gone. */
function giftMoneyOf(userId: number) {
  let total = 0
  let gift = 0
  for (const { amount, isGift } of movementsOf(userId, 'balance').reverse()) {
    total += amount
    gift = Math.max(0, Math.min(total, gift + (isGift ? amount : 0)))
  }
  return Math.min(gift, amountIn(userId, 'balance'))
}

export const handlers: Handlers = {
  '/user/getUserBalance.json'(call) {
    const { id } = signedIn(call)
    const gift = giftMoneyOf(id)
    return {
      balance: yuan(amountIn(id, 'balance') - gift),
      zsbalance: yuan(gift),
      yybalance: yuan(sum(cinemas, cinema => amountIn(id, 'balance', cinema.id))),
    }
  },
  '/userBalance/getUserCinemaBalanceList.json'(call) {
    const { id: userId } = signedIn(call)
    return {
      cinemaList: cinemas.map(({ id, name, chargeNotes }) => ({
        cinemaId: id,
        cinemaName: name,
        chargeNotes,
        balance: yuan(amountIn(userId, 'balance', id)),
      })),
    }
  },
}

export const panelTitle = '余额与充值'

export const samples: Samples = () => [
  { address: '/packagesA/myBlance/main', phone },
  { address: '/packagesA/rechargeRecord/main?id=', phone },
  { address: '/packagesA/cinemaRecharge/main?data=', phone, label: '平台' },
  {
    address: `/packagesA/cinemaRecharge/main?data=${encodeURIComponent('{"cinemaId":1}')}`,
    phone,
    label: '影院',
  },
  { address: '/packagesA/recharge/main', phone },
]

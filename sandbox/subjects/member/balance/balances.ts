/*
 * Shows a user's money: the platform balance, split into own and gift money, and the balances held
 * at the cinemas. Each cinema has a separate balance, read by passing its id to `amountIn`;
 * without one, the platform's is meant. The amounts are turned into yuan only on the way out.
 */
import { type Handlers, type Samples, sum, yuan } from '../../../core'
import { cinemas } from '../../cinema/shows/cinemas'
import { customerPhone as phone, signedIn } from '../../common/people/accounts'
import { amountIn, giftMoneyOf } from '../../common/people/wallet'

export const handlers: Handlers = {
  '/user/getUserBalance.json'(call) {
    const { id } = signedIn(call)
    // Gift money is part of the balance, so it is subtracted to avoid showing it twice: 120 yuan
    // with 20 given appear as 100 and 20.
    const gift = giftMoneyOf(id)
    return {
      balance: yuan(amountIn(id, 'balance') - gift),
      zsbalance: yuan(gift),
      yybalance: yuan(sum(cinemas, cinema => amountIn(id, 'balance', cinema.id))),
    }
  },
  '/userBalance/getUserCinemaBalanceList.json'(call) {
    // Lists each cinema, even those where the user holds nothing.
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

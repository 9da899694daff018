/*
 * Lets a user ask for settled commission to be paid to the bank account on record. What is left to
 * withdraw isn't stored: it is worked out each time from the settled commissions and the
 * withdrawals not refused. A request joins the shared list as waiting, and a control later marks
 * it paid or refused. Amounts stay in fen until `view` turns them into yuan.
 */
import { commissionStatus } from '../../../../src/backend/records/member/distribution'
import {
  type Call,
  type Controls,
  daysAgo,
  fen,
  type Handlers,
  moment,
  newId,
  now,
  number,
  page,
  part,
  refuse,
  sum,
  text,
  yuan,
} from '../../../core'
import { accountIn, customerPhone, signedIn } from '../../common/people/accounts'
import { bankAccounts } from './bankAccounts'
import { commissionsOf, totalOf } from './commissions'

interface Withdrawal {
  id: number
  userId: number
  /** In fen, with the fee. */
  price: number
  statusName: string
  /**
   * Bank and account are copied when the request is made, so a later change of the bank account
   * doesn't alter it.
   */
  bank: string
  account: string
  createTime: Date
  /**
   * Missing while the withdrawal is still waiting.
   */
  updateTime?: Date
}

const states = { waiting: '审核中', paid: '已到账', refused: '已驳回' }

/** The smallest withdrawal, and the fee on 100 yuan. */
export const terms = { minTx: 10, feeTx: 0.6 }

/**
 * The waiting 8000 and the paid 20000 count as taken, 28000 fen together; the refused 15000
 * doesn't.
 */
const seeded = [
  { id: 89003, days: 1, price: 8000, statusName: states.waiting },
  { id: 89002, days: 9, price: 20000, statusName: states.paid },
  { id: 89001, days: 16, price: 15000, statusName: states.refused },
]

/** The newest first. */
export const withdrawals = part(() =>
  seeded.map(
    ({ days, ...one }): Withdrawal => ({
      ...one,
      userId: 121,
      bank: '江湾银行湖滨支行',
      account: '6200000000000000121',
      createTime: daysAgo(days, 20, 14),
      updateTime: one.statusName === states.waiting ? undefined : daysAgo(days - 1, 10, 32),
    }),
  ),
)

/**
 * The array is new but its entries are those of the shared list, so the control's changes to one
 * of them last.
 */
const withdrawalsOf = (id: number) => withdrawals().filter(({ userId }) => userId === id)

export function withdrawable(userId: number) {
  // Waiting withdrawals count as taken, so the same commission can't be asked for twice; a refusal
  // frees the amount again.
  const taken = withdrawalsOf(userId).filter(({ statusName }) => statusName !== states.refused)
  const earned = totalOf(commissionsOf(userId), commissionStatus.settled)
  // What was earned can drop below what was taken, when an order is refunded after its commission
  // was settled and withdrawn. With 20000 taken and 15000 left as settled, the answer is 0 and not
  // -5000.
  return Math.max(0, earned - sum(taken, ({ price }) => price))
}

/**
 * `userId` is picked out so that it isn't sent. A missing `updateTime` stays undefined and doesn't
 * reach `moment`.
 */
const view = ({ userId, price, createTime, updateTime, ...rest }: Withdrawal) => ({
  ...rest,
  price: yuan(price),
  createTime: moment(createTime),
  updateTime: updateTime && moment(updateTime),
})

/** The caller's withdrawal that the call names. Shops' bills are read on the same path. */
export function withdrawalIn(call: Call) {
  const found = withdrawalsOf(signedIn(call).id).find(({ id }) => id === number(call.params.id))
  // Gives undefined for an unknown id or another user's withdrawal, and leaves it to the caller
  // how to answer.
  return found && view(found)
}

export const handlers: Handlers = {
  '/retail/getMyTxList.json': call => ({
    billRecordList: page(withdrawalsOf(signedIn(call).id), call.params).dataList.map(view),
  }),
  '/retail/userReplyTx.json'(call) {
    const { id: userId } = signedIn(call)
    const { bankName, bankNo } = bankAccounts().get(userId) ?? refuse('请先设置银行账号')
    const price = fen(call.params.price)
    // Compared in fen, so the minimum of 10 yuan is 1000, and exactly 1000 passes.
    if (price < fen(terms.minTx)) refuse(`最低满${terms.minTx}元可提现`)
    if (price > withdrawable(userId)) refuse('可提现佣金不足')
    // Added at the front to keep the newest first; the control below finds the latest waiting
    // request by that order.
    withdrawals().unshift({
      id: newId(),
      userId,
      price,
      statusName: states.waiting,
      bank: bankName,
      account: bankNo,
      createTime: now(),
    })
  },
}

export const controls: Controls = {
  payCommissionOut: {
    label: '处理佣金提现',
    about: '处理这位用户最新一笔审核中的提现；驳回的金额可以再次提现',
    example: { phone: customerPhone, step: 'pay' },
    choices: { step: { pay: '打款', refuse: '驳回' } },
    run({ params }) {
      const own = withdrawalsOf(accountIn(params).id)
      const waiting =
        own.find(({ statusName }) => statusName === states.waiting) ?? refuse('没有审核中的提现')
      // Only the step `refuse` turns the request down; any other value marks it as paid. Either
      // way it is no longer waiting, so the next run takes an older one.
      waiting.statusName = text(params.step) === 'refuse' ? states.refused : states.paid
      waiting.updateTime = now()
    },
  },
}

/*
 * Answers the wallet requests of an outlet's user and lets the sandbox's operator decide on
 * top-ups and withdrawals. Amounts stay in fen while they are stored and compared, and become yuan
 * in the answers. A request to top up or withdraw puts a waiting application at the front of a
 * shared list. The controls at the end then change its review state in place, and the lists show
 * that state by name.
 */
import { paymentScopes } from '../../../../src/backend/records/common/orderCodes'
import {
  type Call,
  type Controls,
  chosenIn,
  fen,
  type Handlers,
  isTicked,
  moment,
  newId,
  now,
  number,
  page,
  refuse,
  text,
  yuan,
} from '../../../core'
import { signedIn } from '../../common/people/accounts'
import { amountIn, movementsOf, purseOf, withdrawals } from '../../common/people/wallet'
import { type Application, entries } from '../../common/people/walletEntries'
import { type Pot, potNames, pots } from '../restock/pricing'

const reviewNames = { waiting: '待审核', approved: '已通过', refused: '已拒绝' }

/**
 * Any other `typeFlag`, or none, asks for incoming movements.
 */
const outgoing = ['out', '2']

/** The `type` of a record of what a purchase has taken. */
const purchase = '3'

/** The movements of a pot, the newest first. */
function movements(call: Call, pot: Pot) {
  // The sign of the amount decides the direction: `amount < 0` is evaluated first and then
  // compared with `isOut`, so a movement of zero counts as incoming.
  const isOut = outgoing.includes(text(call.params.typeFlag))
  return movementsOf(signedIn(call).id, pot, number(call.params.fromId) || undefined)
    .filter(({ amount }) => amount < 0 === isOut)
    .map(({ createTime, amount, review, typeName, orderNum }) => ({
      typeName,
      orderNum,
      type: isOut && typeName !== '平台调整' ? purchase : undefined,
      createTime: moment(createTime),
      price: yuan(Math.abs(amount)),
      reviewStatusName: isOut ? undefined : reviewNames[review],
    }))
}

/** In fen. */
export const typedAmount = (value: unknown) =>
  (/^\d+(\.\d{1,2})?$/.test(text(value)) && fen(value)) || refuse('请输入正确的金额')

/**
 * The part that top-ups and withdrawals share. It has to start as waiting, since the review looks
 * among waiting applications only.
 */
const application = (call: Call, amount: number): Application => ({
  id: newId(),
  userId: signedIn(call).id,
  amount,
  createTime: now(),
  review: 'waiting',
})

export const handlers: Handlers = {
  '/userBalance/countUserBalance.json'(call) {
    const { id } = signedIn(call)
    const scope = number(call.params.orderType)
    // A cinema has a balance of its own, so this answer holds one figure and needs a `rangId`.
    if (scope === paymentScopes.cinema)
      return { balance: yuan(amountIn(id, 'balance', number(call.params.rangId) || refuse('影院不存在'))) }
    const purse = purseOf(id)
    // For a scope other than goods the balance is read again without a range. With no scope, or
    // that of goods, the purse's own figure stands.
    if (scope && scope !== paymentScopes.goods) purse.balance = amountIn(id, 'balance')
    return Object.fromEntries(potNames.map(pot => [pots[pot].field, yuan(purse[pot])]))
  },
  '/userBalance/getBalanceRecordList.json'(call) {
    const rows = movements(call, call.params.equityFundsFlag ? 'equity' : 'balance')
    return { balanceRecordList: rows.slice(0, number(call.params.pageSize) || 50) }
  },
  '/userBalance/getGoodsReplenishmentRecordPage.json': call => ({
    page: page(movements(call, 'subsidy'), call.params),
  }),
  '/userBalance/balanceApplication.json'(call) {
    const { price, indexImgList } = call.params
    // At most two decimals pass: `12.5` becomes 1250 fen, while `1.234` and `-5` fail the pattern
    // and `0` is refused for being falsy.
    const amount = typedAmount(price)
    // The code after a refusal relies on `refuse` not returning, here and in the other handlers.
    if (!Array.isArray(indexImgList) || !indexImgList.length) refuse('请上传转账凭证')
    entries().unshift({ ...application(call, amount), pot: 'equity', typeName: '充值' })
  },
  '/user/addWithdrawal.json'(call) {
    const filled = (value: unknown) => text(value).trim() || refuse('请填写完整的银行卡信息')
    // The card is read before the amount, so missing bank details are reported first.
    const card = {
      cardHolder: filled(call.params.cardHolder),
      bankName: filled(call.params.bankName),
      cardNumber: filled(call.params.cardNumber),
    }
    const amount = typedAmount(call.params.amount)
    // Both sides are in fen, and withdrawing exactly the whole balance is allowed.
    if (amount > purseOf(signedIn(call).id).balance) refuse('提现金额不能超过可用余额')
    withdrawals().unshift({ ...application(call, amount), ...card })
  },
  '/user/withdrawalPage.json'(call) {
    const { id } = signedIn(call)
    const own = withdrawals().filter(({ userId }) => userId === id)
    // What is left in `row`, such as the card's fields, passes through unchanged.
    const rows = own.map(({ review, amount, createTime, ...row }) => ({
      ...row,
      statusName: reviewNames[review],
      amount: yuan(amount),
      createTime: moment(createTime),
    }))
    return { page: page(rows, call.params) }
  },
}

/** Decides on the application with this id, or on the newest that waits; { approve: false } refuses it. */
const review =
  (applications: () => Application[]) =>
  ({ params: { id, approve } }: Call) => {
    // A decided application drops out here, so it cannot be decided twice.
    const waiting = applications().filter(one => one.review === 'waiting')
    const chosen = chosenIn(waiting, id) ?? refuse('没有待审核的申请')
    chosen.review = isTicked(approve) ? 'approved' : 'refused'
  }

export const panelTitle = '余额与权益金'

/**
 * Both controls get the function that returns the list, not the list itself, so each run sees the
 * applications made since.
 */
export const controls: Controls = {
  reviewTopUp: {
    label: '审核充值',
    about: '审核充值申请；不填编号取最新一条，不勾“通过”即拒绝',
    example: { id: '', approve: true },
    run: review(entries),
  },
  reviewWithdrawal: {
    label: '审核提现',
    about: '审核提现申请；不填编号取最新一条，不勾“通过”即拒绝',
    example: { id: '', approve: true },
    run: review(withdrawals),
  },
}

/** Bills, the transaction password, and the payouts that it guards. */
import {
  Bare,
  type Call,
  type Controls,
  fen,
  type Handlers,
  isTicked,
  moment,
  newId,
  now,
  number,
  type Panel,
  page,
  part,
  refuse,
  text,
  yuan,
} from '../../../core'
import { note } from '../../../markup'
import { shopOf } from '../../common/malls/shops'
import { orderOf } from '../../common/orders/ledger'
import { checkCode, digest, signedIn } from '../../common/people/accounts'
import { withdrawalIn } from '../../member/distribution/withdrawals'
import { postAt } from '../staff/members'
import { accountOf, type Bill, incomesOf, payout, payoutStates, payouts, payoutsOf } from './account'

const demoDealPassword = '246810'

/**
 * Keyed by shop id and kept as digests. A shop without an entry has set no password and cannot
 * pass the check for a payout.
 */
const passwords = part(() => new Map([[401, digest(demoDealPassword)]]))

/** Whose password check has passed; each is good for one payout. */
const cleared = part(() => new Set<number>())

/**
 * Admits only the two posts named and returns the caller's post, whose id marks a passed check
 * further down.
 */
const treasurer = (call: Call, shopId: unknown) => postAt(call, shopId, ['店长', '财务'])

/**
 * The shop's id is taken out so that the answer does not carry it; a bill not yet booked keeps an
 * undefined updateTime.
 */
const billView = ({ shopId, price, fee, createTime, updateTime, ...bill }: Bill) => ({
  ...bill,
  price: yuan(price),
  fee: yuan(fee),
  createTime: moment(createTime),
  updateTime: updateTime && moment(updateTime),
})

export const handlers: Handlers = {
  '/shop/getShopBalance.json'(call) {
    const { id, name } = shopOf(treasurer(call, call.params.id).shopId)
    return {
      cashBalance: yuan(accountOf(id).cash),
      mm: passwords().has(id) ? '1' : '0',
      bank: '江湾银行湖滨支行',
      account: `6200 0000 0000 0${id}`,
      bankName: `${name}有限公司`,
    }
  },
  '/order/getBillRecordList.json'(call) {
    const { shopId } = treasurer(call, call.params.shopId)
    // "in" leaves out the payouts and "out" the incomes; any other value gives both.
    const { qflag } = call.params
    const bills = [
      ...(qflag === 'in' ? [] : payoutsOf(shopId)),
      ...(qflag === 'out' ? [] : incomesOf(shopId)),
    ]
    // Sorted before it is cut into pages, newest first. The array is a new one, so the stored
    // payouts keep their order.
    bills.sort((one, other) => Number(other.createTime) - Number(one.createTime))
    return { billRecordList: page(bills, call.params).dataList.map(billView) }
  },
  '/order/getBillRecord.json'(call) {
    // A member's withdrawal is looked for first, as it belongs to no shop and needs no post.
    const withdrawal = withdrawalIn(call)
    if (withdrawal) return { billRecord: withdrawal }
    const id = number(call.params.id)
    const isIt = (bill: Bill) => bill.id === id
    // Payouts come first; only if none fits is the id taken for an order's, since an income
    // carries the id of its order.
    const bill = payouts().find(isIt) ?? incomesOf(orderOf({ id }).shopId).find(isIt) ?? refuse('记录不存在')
    // The shop is known only from the bill, so the caller's post is checked after the search but
    // before the answer.
    treasurer(call, bill.shopId)
    return { billRecord: billView(bill) }
  },
  '/shop/setDealPwd.json'(call) {
    // No posts are named here, so that other staff get the more exact refusal two steps below.
    const { shopId, role } = postAt(call, call.params.id)
    const password = text(call.params.dealPwd)
    if (role !== '店长') refuse('只有店长可以设置交易密码')
    if (!/^\d{6}$/.test(password)) refuse('交易密码必须为6位数字')
    checkCode(signedIn(call).phone, call.params.checkCode)
    passwords().set(shopId, digest(password))
  },
  '/shop/checkDealPwd.json'(call) {
    const { id, shopId } = treasurer(call, call.params.id)
    // An earlier pass is withdrawn before the new attempt, so a wrong password also ends it.
    cleared().delete(id)
    const password = passwords().get(shopId) ?? refuse('请先设置交易密码')
    if (password !== digest(text(call.params.dealPwd))) refuse('交易密码错误')
    cleared().add(id)
  },
  '/shop/shopReplyTx.json'(call) {
    const { id, shopId } = treasurer(call, call.params.shopId)
    const price = fen(call.params.price)
    // Deleting both tests and uses up the pass. It comes before the checks of the amount, so a
    // refused amount costs the pass too and the password has to be checked again.
    if (!cleared().delete(id)) refuse('请先验证交易密码')
    if (price < 1) refuse('提现金额不正确')
    // Payouts still being processed are already deducted: of 100 yuan, a request for 60 leaves 40
    // to ask for.
    if (price > accountOf(shopId).cash) refuse('可提现余额不足')
    // Placed at the front and without an updateTime, which is how the panel's control finds the
    // latest one still waiting.
    payouts().unshift({
      id: newId(),
      shopId,
      orderTypeName: payout,
      statusName: payoutStates.asked,
      price,
      fee: 0,
      createTime: now(),
    })
    return new Bare({ state: 200, msg: '提现申请已提交', data: null })
  },
}

export const controls: Controls = {
  answerPayout: {
    label: '处理提现',
    about: '银行处理最近一笔提现：到账，或退回余额',
    example: { paid: true },
    run({ params }) {
      const waiting = payouts().find(({ updateTime }) => !updateTime) ?? refuse('没有处理中的提现')
      // A returned payout no longer counts in accountOf, which is what puts the money back into
      // the balance.
      waiting.statusName = isTicked(params.paid) ? payoutStates.paid : payoutStates.returned
      waiting.updateTime = now()
    },
  },
}

export const panelTitle = '结算与提现'

export const panel: Panel = {
  交易密码: () => note(`山岚茶事起初是 ${demoDealPassword}；其他店铺还没有设置。`),
}

/*
 * Lists what a shop's manager does with money and stock: restocking, asking for withdrawals,
 * top-ups, subsidies and payouts, and giving vouchers away. Each road names the manager's phone,
 * since `setOut` would otherwise sign in the customer. Success is read from the list that the
 * request adds to, and these roads have no separate count of paid records.
 */
import { findOrderingInfo, ordering as orderStock } from '@/backend/purchasing'
import { commit } from '@/session'
import { vouchers } from '../../../sandbox/subjects/common/coupons/vouchers'
import { withdrawals } from '../../../sandbox/subjects/common/people/wallet'
import { entries } from '../../../sandbox/subjects/common/people/walletEntries'
import { payouts } from '../../../sandbox/subjects/merchant/payouts/account'
import { applications as subsidies } from '../../../sandbox/subjects/outlet/programmes/subsidies'
import { goodsList } from '../../../sandbox/subjects/outlet/restock/catalogue'
import { choosePictures } from '../chooseFiles'
import { countOrders, customer, type Road } from './road'

/**
 * Left out of a road, this falls back to `customer`, who would then walk the manager's pages.
 */
const manager = '13800000001'

export const shopRoads: Road[] = [
  {
    name: 'a restock order',
    phone: manager,
    // Takes the first variant of the first goods in the catalogue, so no id is fixed here. With an
    // empty catalogue `skuId` is undefined.
    before: () => orderStock({ skuId: goodsList()[0]?.skuList[0]?.id, flag: 1, stock: 1 }),
    // Reads back what `before` ordered and commits it to the store before the page opens, as the
    // address carries nothing of it. `walk` calls this anew each time, so a second walk gets fresh
    // data.
    async page() {
      commit('setShoppingCartPlaceOrder', (await findOrderingInfo()).data)
      return '/subShopPages/pages/shoppingCartOrder/index'
    },
    steps: ['下单'],
    calls: ['/dealer/createCartOrder.json'],
    thanks: '下单成功',
    count: countOrders,
  },
  {
    name: 'a withdrawal',
    phone: manager,
    page: '/subShopPages/pages/balance/submitApplicat',
    steps: [
      {
        请输入银行卡持有人: '林晓棠',
        请输入银行名称: '江岸银行',
        请输入银行卡号: '6222',
        请输入提现金额: '77',
      },
      '提交申请',
    ],
    calls: ['/user/addWithdrawal.json'],
    thanks: '提交成功',
    count: () => withdrawals().length,
  },
  {
    name: 'an equity top-up',
    phone: manager,
    // The picture is arranged before the walk begins, ahead of the tap on '0/1'. The async wrapper
    // gives the promise that `before` must return.
    before: async () => choosePictures('a.png'),
    page: '/subShopPages/pages/balanceEquity/index',
    steps: ['充值', { 请输入费用金额: '77' }, '0/1', '提交申请'],
    calls: ['/userBalance/balanceApplication.json'],
    thanks: '提交成功',
    // Counts entries of every type, so one further entry of any kind would break the expected gain
    // of one.
    count: () => entries().length,
  },
  {
    name: 'a subsidy',
    phone: manager,
    before: async () => choosePictures('a.png'),
    page: '/subShopPages/pages/subsidyApplication/index',
    steps: [{ 请输入费用金额: '77' }, '0/6', '确定'],
    calls: ['/subsidyApplication/addSubsidy.json'],
    thanks: '提交成功',
    count: () => subsidies().length,
  },
  {
    name: 'a payout',
    phone: manager,
    page: '/packagesA/withdrawal/main?shopId=401',
    steps: [{ 请输入提现金额: '77' }, '提交', { 交易密码: '246810' }, '确认'],
    calls: ['/shop/shopReplyTx.json'],
    thanks: '提现申请已提交',
    // Payouts are kept in another list than the withdrawals above, though both roads fill in an
    // amount of 77.
    count: () => payouts().length,
  },
  {
    name: 'a gift of vouchers',
    phone: manager,
    page: '/packagesA/forGive/main?shopId=201&navs=4',
    steps: [['赠送', 0], { 用户电话号码: customer }, '确定', '确定'],
    calls: ['/voucher/sendUserVoucher.json'],
    thanks: '赠送成功',
    // Counts vouchers whoever holds them, because the gift goes to `customer` and not to the
    // manager who is signed in.
    count: () => vouchers().length,
  },
]

/*
 * Tests the paged lists of team and income, and the sums that a commission passes through. Rows
 * are counted by a label that each of them carries, such as "注册时间". The last test follows one
 * order from payment to refund and compares the centre's three figures after each step.
 */
import { expect, test } from 'vitest'
import { topPage } from '@/host'
import { control, openApp } from '@/testing/openApp'
import { findAll } from '@/testing/screen'

const phone = '13800000021'
const buyer = '13800000022'
const team = '/packagesG/myTeam/main'
const income = '/packagesG/nodeIncome/main'

test('the team goes on page by page, and only a sharer’s row leads further', async () => {
  const app = await openApp(team, { phone })
  await app.reachBottom()
  await app.reachBottom()
  expect([findAll('注册时间').length, app.has('没有更多数据~')]).toEqual([13, true])
  await app.tap('顾客')
  expect(app.path()).toBe(team)

  await app.tap('分享官', 0)
  expect(topPage.value?.title).toBe(`${app.query()?.name}的团队`)
  expect(findAll('注册时间')).toHaveLength(4)
  await app.back()
  // Back from the sharer's team, the list holds its first ten rows again, not the 13 loaded
  // before.
  expect(findAll('注册时间')).toHaveLength(10)
})

test('under a status tab loading goes on until a row of that status has come', async () => {
  const app = await openApp(income, { phone })
  const pagesAsked = () => app.sent('/retail/pageUserCommission.json').map(({ curPage }) => Number(curPage))
  await app.tap('退款')
  // Choosing the tab asks for nothing new: it filters page 1, which has no refund.
  expect([app.has('空空如也哦~'), pagesAsked()]).toEqual([true, [1]])
  await app.reachBottom()
  // A single scroll asks for pages 2 and 3, because page 2 brings no refund either.
  expect(pagesAsked().slice(0, 3)).toEqual([1, 2, 3])
  expect(app.text()).toMatch(/结算状态\s*退款/)
  expect(findAll('订单号')).toHaveLength(1)
  await app.pullDown()
  expect(findAll('订单号')).toHaveLength(10)
})

test('a member’s paid order earns a commission, which is settled, and taken back by a refund', async () => {
  const head = '13800000002'
  const app = await openApp('/packagesG/myRetail/main', {
    phone: head,
    async before() {
      await control('joinTeam', { phone: buyer, superPhone: head })
      // Both orders have the same lines, but the one with status 0 earns nothing: the figures
      // start at 12, from ￥120.00, and not at 24. The other is returned, to be refunded later as
      // app.made.
      const lines = [{ goodsId: 501, stock: 1 }]
      await control('makeOrder', { phone: buyer, lines, status: 0 })
      return control('makeOrder', { phone: buyer, lines })
    },
  })
  const figures = () => [...app.text().matchAll(/￥([\d.]+)/g)].map(([, amount]) => Number(amount))
  expect(figures()).toEqual([0, 0, 12])
  await app.control('settleCommissions', { phone: head })
  await app.pullDown()
  expect(figures()).toEqual([12, 12, 0])
  // The order matters: the refund is asked for first and then agreed to.
  for (const step of ['ask', 'agree']) await app.control('refundOrder', { id: app.made.id, step })
  await app.pullDown()
  expect(figures()).toEqual([0, 0, 0])
  await app.tap('收入记录')
  expect(app.text()).toMatch(/方以南.*￥120.00.*￥12.00.*退款/s)
})

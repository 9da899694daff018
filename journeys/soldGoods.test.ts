/*
 * Follows sold goods from both ends, with the buyer and the supplier each on a phone of their own.
 * The first two journeys begin with bothSides, which makes a fresh order and hands back both
 * phones and a search for that order. What one side does is then looked up on the other after a
 * reload or a new search. The third journey needs one phone and signs in through the login form.
 */
import { expect, test } from 'vitest'
import { control, pickUpPhone } from './phone'

const buyer = '13800000022'
const supplier = '13800000014'
const soldOrders = '/subShopPages/pages/supplyMyWorkbench/supplyMyWorkbench'

/** A paid order of the supplier, open on its buyer's phone and found on the supplier's. */
async function bothSides() {
  const buyers = await pickUpPhone()
  const suppliers = await pickUpPhone()
  const { id, orderNum } = await control('makeOrder', { phone: buyer, lines: [{ goodsId: 511 }] })
  await buyers.openAs(buyer, `/packagesC/exchangeOrderDetail/main?id=${id}`)
  await suppliers.openAs(supplier, soldOrders)

  // Handed back instead of run at once, because the buyer may have to act first, and because a
  // second search fetches the order's new state.
  async function findOrder() {
    await suppliers.fill('搜索订单', orderNum)
    await suppliers.tap('搜索')
    // Until the list has shrunk to this one order, a tap on a button's name could land on another
    // order.
    await expect.poll(() => suppliers.screen.getByText('订单号：').count()).toBe(1)
  }
  return { buyers, suppliers, findOrder }
}

test('the supplier ships; the buyer reads courier and number, and confirms', async () => {
  const { buyers, suppliers, findOrder } = await bothSides()
  await findOrder()
  await suppliers.tap('实物发货')
  await suppliers.fill('请输入物流公司', '云程速运')
  await suppliers.fill('请输入快递单号', 'YC20260001')
  await suppliers.tap('确认')
  await suppliers.sees('修改实物发货')

  // The order was open here before the supplier shipped it, so the page is loaded again to show
  // the courier.
  await buyers.page.reload()
  await buyers.tap('查看实物物流')
  await buyers.sees('快递公司：云程速运', '快递单号：YC20260001')
  await buyers.tap('我知道了')
  await buyers.tap('实物确认收货')
  await buyers.tap('确定')
  await buyers.sees('已完成')

  await findOrder()
  await suppliers.screen.getByRole('article').getByText('已完成').waitFor()
  for (const phone of [buyers, suppliers]) await phone.putAway()
})

test('a returned line: the supplier lowers the amount and agrees, and both read the same', async () => {
  const { buyers, suppliers, findOrder } = await bothSides()
  await buyers.tap('申请退款', '货物状态', '未收到货', '确认', '退款原因', '发错货', '确认', '提交')
  await buyers.sees('取消退款')

  await findOrder()
  // An amount that was typed and then dropped must not stay. After two rounds with 1 typed in and
  // the sheet closed, the third opening has to show 51 again.
  for (const _time of [1, 2]) {
    await suppliers.tap('同意退款')
    await suppliers.fill('退款金额：', '1')
    await suppliers.tap('关闭')
    // The next round taps and fills by name, so the closing sheet has to be gone before it begins.
    await suppliers.thing('退款信息').waitFor({ state: 'hidden' })
  }
  await suppliers.tap('同意退款')
  expect(await suppliers.screen.getByLabel('退款金额：').inputValue()).toBe('51')
  // The first amount is 0.01 above the 51 that was paid and is refused. The sheet stays open after
  // that, so the second round fills the same field, and 30.5 is read later on both phones as
  // ¥30.50.
  for (const [amount, answer] of [
    ['51.01', '退款金额大于实付金额'],
    ['30.5', '确认成功'],
  ] as const) {
    await suppliers.fill('退款金额：', amount)
    await suppliers.tap('提交')
    await suppliers.tap('确认')
    await suppliers.sees(answer)
  }

  await buyers.page.reload()
  for (const phone of [buyers, suppliers]) {
    await phone.tap('退款详情')
    await phone.sees('退款金额', '¥30.50')
    await phone.putAway()
  }
})

test("the entry with a mall's account: figures, both lists, and over to the supplier's orders", async () => {
  const { page, screen, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  await openAs(buyer, '/subShopPages/pages/login/login')
  await fill('请输入账号', '13800000001')
  await fill('请输入密码', 'orvessa')
  await tap('登录')
  await tap('商场端')
  await sees('棠溪新天地', '销售总额')
  await tap('餐饮订单')
  await sees('未评价', '订单号')
  await tap('供应商订单')
  await sees('已发货', '份商品')
  await tap('工作台')
  await sees('销售总额')
  await tap('供应')
  await sees('供应端工作台', '山岚茶事(', '佣金统计')
  // The address is polled because it is read once per call and may lag behind what the screen
  // shows.
  await expect.poll(() => page.url()).toContain('supplyStatistics?shopId=401')
  await screen.getByRole('button', { name: '已付款' }).last().click()
  await sees('订单号', '实物发货')
  await putAway()
})

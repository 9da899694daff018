/*
 * Pays restaurant bills in three ways: an amount typed in by the customer, the orders of a table,
 * and a cart filled from the menu. The totals are compared before and after payment, and the
 * address is awaited in between so that the later checks look at the order and not at the form.
 * The table's journey begins signed out and passes through the login on its way.
 */
import { expect, test } from 'vitest'
import { control, pickUpPhone } from './phone'

const customer = '13800000021'

test('a bill is paid with a voucher of the mall, and another by the balance alone', async () => {
  const { page, screen, open, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  const restaurant = '/packagesB/diningroom-take/main?id=301&marketId=1'
  // The balance of 100 is left alone by the first bill, whose 170.00 goes to the payment sheet,
  // and covers the second.
  await control('setWallet', { phone: customer, balance: 100, points: 0 })
  await openAs(customer, restaurant)
  await tap('￥买单', '我知道了')
  await fill('请询问服务员后输入', '200')
  await tap('Brantor广场优惠券', '满100可用', '确认')
  await sees('合计：¥170.00')
  await tap('去支付', '确认支付')
  await page.waitForURL(/readyToPay/)
  await sees('待核销', '170.00')

  await open('/packagesB/giveMoney/main?id=302')
  await fill('请询问服务员后输入', '60')
  await screen.getByRole('switch', { name: '余额' }).click()
  // The 60 typed in comes to 57.00, which the balance covers whole. Nothing is left for a payment
  // sheet, so no 确认支付 follows, yet the order still shows 57.00.
  await sees('合计：¥0.00')
  await tap('去支付')
  await page.waitForURL(/readyToPay/)
  await sees('待核销', '云麓面馆', '57.00')
  await putAway()
})

test('a guest opens a table’s code, signs in, orders, orders more, and pays it all once', async () => {
  const { page, screen, open, tap, fill, sees, putAway } = await pickUpPhone()
  await open('/packagesH/dinersNum/main?scene=30102')
  await tap('确定', '手机登录 / 注册', '密码登录')
  await fill('请输入手机号', customer)
  await fill('请输入密码', 'orvessa')
  await screen.getByRole('checkbox').check()
  await tap('登录')
  await sees('A02')
  await tap('2', '确定', '汤羹', '增加一件', '选好了', '确认提交', '我知道了')
  await sees('合计：¥48.00')

  await tap('加菜', '汤羹', '增加一件', '选好了')
  await sees('查看已点')
  await tap('确认提交')
  await sees('主订单号', '合计：¥42.00')
  await tap('前往“个人中心-餐饮订单”支付')
  // Both orders of the table are paid together: 48.00 + 42.00 = 90.00.
  await sees('合计：¥90.00')
  await tap('去支付', '确认支付')
  await page.waitForURL(/tekeOrderInfor/)
  await sees('待核销', '90.00')

  await open('/packagesH/dinersNum/main?scene=30102')
  // Waiting for the table first matters, since count() below does not wait and would find nothing
  // on a page still loading.
  await sees('A02')
  expect(await screen.getByText('就餐人数已被他人提交').count()).toBe(0)
  await putAway()
})

test('of the older page’s carts at two restaurants, one is paid and the other kept', async () => {
  const { page, open, openAs, tap, sees, putAway } = await pickUpPhone()
  const restaurant = (id: number) => `/packagesB/diningroom/main?id=${id}`
  await openAs(customer, restaurant(201))
  await tap('点菜', '饮品', '增加一件')
  await open(restaurant(302))
  await sees('云麓面馆')
  await tap('点菜', '点心', '增加一件', '去结算')
  await sees('笋丁烧卖', '合计：¥18.00')
  await tap('去支付', '确认支付')
  await page.waitForURL(/readyToPay/)
  await sees('待核销', '笋丁烧卖')

  // The paid cart must be empty now, while the one at restaurant 201 still holds its dish.
  await tap('返回', '点菜', '去结算')
  await sees('请先下单')
  await open(restaurant(201))
  await sees('棠溪小馆')
  await tap('点菜', '去结算')
  await sees('桂花酒酿', '合计：¥17.80')
  await putAway()
})

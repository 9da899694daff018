/*
 * Buys cinema tickets from the hall's plan to the finished order, then refunds and reviews one.
 * The helpers openHall and lock lead from the cinema's page to the checkout, and a seat's button
 * is found by its name, which changes once the seat is chosen. Two of the journeys use the same
 * show, picked by its place in the list, so what one phone buys there the other can find.
 */
import { expect, test } from 'vitest'
import { control, type Phone, pickUpPhone } from './phone'

const customer = '13800000022'
const home = '/packagesH/cinemaIndex/main?id=1'

/** Tomorrow's first show, in a hall whose first three rows are empty. */
async function openHall({ screen }: Phone) {
  // Tomorrow's shows have not begun, at whatever hour the test runs.
  await screen.getByRole('tab', { name: '明天' }).click()
  await screen.getByRole('button', { name: '购票' }).first().click()
}

/**
 * The exact match is needed because a chosen seat is called 取消3排6座, which contains the name of the
 * free one.
 */
const seat = ({ screen }: Phone, name: string) => screen.getByRole('button', { name, exact: true })

/**
 * Seats chosen earlier stay chosen, so a second call adds to them.
 */
async function lock(phone: Phone, ...seats: string[]) {
  for (const name of seats) await seat(phone, name).click()
  await phone.screen.getByRole('button', { name: '确认选座' }).click()
}

test('two seats without a gap are paid with coupon, points and balance, and are sold for the next user', async () => {
  const phone = await pickUpPhone()
  const { screen, tap, sees } = phone
  await control('setWallet', { phone: customer, cinemaId: 1, balance: 30 })
  await control('giveVoucher', { phone: customer, vId: 61 })
  await phone.openAs(customer, home)
  await openHall(phone)
  // Seats 4 and 6 leave 5 empty between them, which is refused. Seat 6 is then given back and 5
  // added to the 4 that is still chosen.
  await lock(phone, '3排4座', '3排6座')
  await sees('座位旁边请不要留空')
  await seat(phone, '取消3排6座').click()
  await lock(phone, '3排5座')

  await tap('我知道了', '请选择优惠券', '观影满60减10', '确认')
  await screen.getByText('可用优惠券').waitFor({ state: 'hidden' })
  for (const name of ['积分', '余额']) await screen.getByRole('switch', { name }).click()
  await sees('合计：¥35.80')
  await tap('去支付', '确认支付', '查看电影票')
  await sees('3排4座,3排5座', /兑换码：\d{8}/)
  await phone.putAway()

  const other = await pickUpPhone({ another: true })
  await other.openAs('13800000021', home)
  await openHall(other)
  expect(await seat(other, '3排5座').getAttribute('class')).toContain('sold')
  await other.putAway()
})

test('seats that are left unpaid are free again; after a closed sheet they are paid from the list', async () => {
  const phone = await pickUpPhone()
  // A phone that lies on its side.
  await phone.page.setViewportSize({ width: 740, height: 360 })
  const { tap, sees } = phone
  await phone.openAs(customer, home)
  await openHall(phone)
  await lock(phone, '2排5座')
  await tap('我知道了', '返回')
  // The same seat can be locked again only if leaving the checkout has freed it.
  await lock(phone, '2排5座')
  await tap('去支付', '取消支付')
  await sees('购票失败', '用户取消支付')

  // Cancelling the sheet, unlike leaving the checkout, keeps an order that can still be paid.
  await phone.open('/packagesH/cinemaOrder/main')
  await sees('共1张')
  await tap('去付款', '确认支付')
  await sees('2排5座', '兑换码：')
  await phone.putAway()
})

test('a refund is asked and withdrawn; the collected ticket is reviewed, and the film shows it', async () => {
  const { open, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  const { id } = await control('makeOrder', { kind: 'ticket', phone: customer, movieId: 5 })
  const ticket = `/packagesH/movieTicke/main?orderId=${id}`
  await openAs(customer, ticket)
  await tap('申请退票', '确认退票')
  await sees('正在退款')
  await tap('返回', '取消退票', '确定')
  await sees('申请退票')

  // The review comes after the ticket is collected, so control does here what the cinema's staff
  // would do.
  await control('collectTicket', { id })
  await open('/packagesH/videoDetails/main?movieId=5&cinemaId=1')
  await sees('暂无影评')
  await tap('写影评', '去评价')
  await fill('请客观填写您的观影感受', '散场后还想着那头鲸')
  await tap('提交')
  await sees('已完成')
  await tap('返回')
  await sees('观众热评', '散场后还想着那头鲸')
  await putAway()
})

/*
 * Drives the pages of a single order in a running app: its fees and facts, the countdown, paying,
 * joining a group, refunds and reviews. `openMeal` makes an order and opens its page, and time is
 * moved on by `pass` wherever the app waits. Several tests let a request go unanswered and then
 * check that the outcome is still found without sending it twice.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { foodTypes, orderStatus } from '@/backend/records/common/orderCodes'
import { store } from '@/platform/storage'
import { choosePictures } from '@/testing/chooseFiles'
import { control, openApp } from '@/testing/openApp'

const billPage = '/packagesB/readyToPay/main'
const mealPage = '/packagesH/tekeOrderInfor/main'
const refund = '/order/saveOrderReturn.json'
const review = '/discuss/addDiscuss.json'
const phone = '13800000022'

afterEach(() => vi.restoreAllMocks())

/** By default a paid delivery of one dish: 58, with 2 for packing and 5 for the rider. */
const openMeal = (meal: object, page = mealPage) =>
  openApp(({ id }) => `${page}?id=${id}`, {
    phone,
    // Runs before the address is built, which needs the id of the order made here.
    before: () => control<{ id: number }>('makeOrder', { kind: 'meal', shopId: 301, phone, ...meal }),
  })

/**
 * Strips white space so that a pattern can run across neighbouring elements. Expected texts must
 * therefore be written without spaces.
 */
const tight = (app: { text(): string }) => app.text().replace(/\s/g, '')

// The delivery comes to 58 + 2 + 5 = 65, the pick-up to 58 + 2 = 60 as it has no rider. Fees carry
// the wide sign ￥ and totals the narrow ¥, which are different characters.
test.each([
  [foodTypes.delivery, /查看骑手状态.*13800000022.*打包费￥2.00配送费￥5.00.*留言无.*实付金额¥65.00/],
  [foodTypes.pickUp, /待核销听雨楼.*打包费￥2.00订单编号.*实付金额¥60.00/],
  [foodTypes.table, /茶位费￥6.00.*台桌号A02就餐人数2/],
])('a meal of kind %i shows its own fees and facts', async (foodType, shown) => {
  const app = await openMeal({ foodType, status: orderStatus.accepted })
  expect(tight(app)).toMatch(shown)
  expect(app.has('订单跟踪')).toBe(foodType !== foodTypes.table)
})

test.each([
  [billPage, '请于14分59秒内付款'],
  [mealPage, '支付剩余14分59秒'],
])('%s counts down the time to pay, and then shows the closed order', async (page, left) => {
  const app = await openMeal({ status: orderStatus.unpaid }, page)
  // One second of the 15 minutes is gone, which leaves 14:59. The 900 seconds passed next carry
  // the order beyond its end.
  await app.pass(1000)
  expect(tight(app)).toContain(left)
  await app.pass(900_000)
  expect(tight(app)).toMatch(/已关闭.*此订单已超时,请重新下单/)
  expect(tight(app)).not.toMatch(/去支付|\d秒/)
})

test('a bill is paid on its page, which then offers its code and the restaurant’s coupons', async () => {
  const app = await openMeal({ foodType: foodTypes.bill, status: orderStatus.unpaid }, billPage)
  await app.tap('去支付')
  await app.tap('确认支付')
  await app.pass(3000)
  expect(tight(app)).toMatch(/待核销（到店买单）.*实付金额¥128.00.*出示核销码/)
  // A bill has no dishes, hence neither a service fee nor a message.
  expect(tight(app)).not.toMatch(/服务费|我的留言/)
  await control('nextCall', { path: '/voucher/addUserVoucher.json', unanswered: true })
  await app.tap('领取', 0)
  // The answer was lost, yet the coupon counts as received after one request.
  expect([app.has('领取成功！'), app.sent('/voucher/addUserVoucher.json').length]).toEqual([true, 1])
  expect(app.sent('/order/getOrder.json').filter(({ type }) => type === '2')).toEqual([])
})

test('a guest who joins a group sees its free place, and its page only after paying', async () => {
  const group = 'teamPayFlag=true&activityFlag=2&activeityId=21&groupFlag=PT20260021'
  const app = await openApp(`/packagesB/takeSureOrder/main?data=301&orderDishesType=2&${group}`, {
    phone,
    // The chosen dish is put into storage before the page opens.
    before: () => store('goodsList', { goodsId: 731, skuId: 73101, stock: 1 }),
  })
  await app.tapAll('去支付', '取消支付')
  await app.pass(3000)
  await app.tap('拼团详情')
  // Before payment the guest's own place shows as a question mark beside the leader's, and the
  // details stay closed.
  expect(tight(app)).toMatch(/拼团待支付拼团详情团长已支付\?听雨楼.*支付后方可查看拼团详情哦~/)
  await app.pass(2000)
  await app.tapAll('去支付', '确认支付')
  await app.pass(3000)
  expect(tight(app)).toContain('拼团已支付(该团已满员)拼团详情团长已支付已支付听雨楼')
  await app.tap('拼团详情')
  expect(tight(app)).toMatch(/荷叶叫花鸡.*恭喜你拼团成功/)
})

test('a refund waits for its photo, shows to guest and staff, and is withdrawn', async () => {
  // With 20 paid from the balance, 65 - 20 = 45 remains to be refunded as money.
  const app = await openMeal({ balance: 20 })
  await app.tap('申请退款')
  expect(tight(app)).toContain('退款金额¥45.00退余额¥20.00退积分0积分')
  await app.tapAll('退款原因', '商家原因', '关闭')
  choosePictures('a.png')
  // The upload takes a second and 提交 is tapped at once, so the refund has to wait for the photo.
  await app.control('nextCall', { path: '/upload/uploadFile.json', slow: 1000 })
  await app.tap('说明图片')
  await app.tap('提交')
  await app.pass(3000)
  await app.tap('退款详情')
  expect(tight(app)).toMatch(/商家正在处理退款申请.*退款金额¥45退款余额¥20.*原因商家原因其他说明无上传的凭证/)

  await app.back()
  await app.tap('取消退款')
  await app.tap('确认')
  expect(app.sent('/order/delOrderReturn.json')[0]).not.toHaveProperty('orderType')
  expect([app.path(), app.has('退款详情')]).toEqual(['/packagesB/myCateringOrder/main', false])

  const staff = await openApp('/packagesB/refondingDetail/main?id=3005&from=work')
  expect(staff.text()).toContain('用户发起退款申请')
})

test('a refused refund keeps its page; one without an answer is looked up', async () => {
  const app = await openMeal({})
  await app.tap('申请退款')
  // The two prepared replies are used up in turn: the first submission is refused with a message,
  // the second gets no answer and succeeds by being looked up.
  await app.control('nextCall', { path: refund, state: 402, msg: '商家已出餐' })
  await app.control('nextCall', { path: refund, unanswered: true })
  await app.tap('提交')
  expect([app.has('商家已出餐'), app.has('提交失败，请重试')]).toEqual([true, true])
  await app.tap('提交')
  expect([app.has('提交成功'), app.has('提交失败，请重试')]).toEqual([true, false])
  // The price is the full 65, and a reason may be left blank.
  expect(app.sent(refund).at(-1)).toMatchObject({ reason: '', summary: '', price: '65', returnImgs: '[]' })
})

test('a review needs ten characters, is sent once although its answer is lost, and shows at the restaurant', async () => {
  const app = await openMeal({ foodType: foodTypes.pickUp, status: orderStatus.accepted })
  await app.tap('去评价')
  // Picks one star in the second row, the service. It is sent as 20, while the untouched rows go
  // out as 100.
  await app.tap('1星', 1)
  // Nine characters, the comma included; the text below adds 了 and so just reaches ten.
  await app.fill('请客观写出您的评价', '小排酥软，就是太慢')
  await app.tap('提交')
  expect([app.has('您输入的字数少于10个字'), app.sent(review)]).toEqual([true, []])

  await app.fill('请客观写出您的评价', '小排酥软，就是太慢了')
  await app.control('nextCall', { path: review, unanswered: true })
  await app.tap('提交')
  // The second tap comes while the first is unsettled; the single request expected below shows
  // that it sends nothing.
  await app.tap('提交')
  await app.pass(1000)
  expect(app.sent(review)).toMatchObject([
    { tasteScore: '100', serviceScore: '20', environScore: '100', imgs: '' },
  ])
  expect([app.path(), app.has('去评价')]).toEqual([mealPage, false])
  await app.open('/packagesB/diningroom-take/main', { id: 301 })
  await app.tap('评价')
  expect(app.text()).toContain('小排酥软，就是太慢了')
})

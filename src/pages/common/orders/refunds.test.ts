/*
 * Walks the order and refund pages as a user would and checks both what they show and what was
 * sent to the server. `openOrder` has `makeOrder` create the order first, and its ids stay in
 * `app.made` for later steps. Tests arm a fault with `control('nextCall')`, which has to happen
 * before the tap that makes the call. `openFilledForm` takes over where a test needs a form that
 * is ready to send.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { choosePictures } from '@/testing/chooseFiles'
import { type App, control, openApp } from '@/testing/openApp'
import { buttonsFor } from './actionButtons'
import { editionOf } from './editions'
import { readOrder } from './orderChanges'

const phone = '13800000022'
const detail = '/packagesC/exchangeOrderDetail/main'
const request = '/packagesC/detailsRefund/main'
const save = '/order/saveOrderReturn.json'
const upload = '/upload/uploadFile.json'

afterEach(() => vi.restoreAllMocks())

/** Two lines that cost 119.70 and 9.90 with 300 points; 8 for postage, and 50 of it all from the balance. */
const openOrder = (status = 1) =>
  openApp(({ id }) => `${detail}?id=${id}`, {
    phone,
    before: () =>
      control<{ id: number; lineIds: number[] }>('makeOrder', {
        phone,
        status,
        balance: 50,
        lines: [{ goodsId: 503, stock: 3 }, { goodsId: 505 }],
      }),
  })

async function choose(app: App, field: string, choice: string) {
  await app.tapAll(field, choice, '确认')
}

async function openFilledForm() {
  const app = await openOrder()
  await app.tap('申请退款', 1)
  await choose(app, '货物状态', '已收到货')
  await choose(app, '退款原因', '发错货')
  return app
}

/**
 * The photos travel as JSON text inside the last request. If nothing was sent, parsing "undefined"
 * throws, so the test fails here and not with an empty list.
 */
const photosSent = (app: App): string[] => JSON.parse(String(app.sent(save).at(-1)?.returnImgs))

test('a line is returned once its state and a reason are chosen, and the request can be read', async () => {
  const app = await openOrder()
  await app.tap('申请退款', 1)
  // The figures fit a share by price, 9.90 of 129.60: the line bears 0.61 of the postage, which
  // makes 10.51, and 3.82 of the balance of 50, which leaves 6.69 in money. White space is removed
  // because the text is compared as one run.
  expect(app.text().replace(/\s/g, '')).toContain('退款金额￥6.69退余额￥3.82退积分300积分')
  await choose(app, '退款原因', '发错货')
  await app.tap('提交')
  expect(app.text()).toContain('请选择货物状态或退款原因')
  await choose(app, '货物状态', '未收到货')
  await app.tap('提交')
  await app.tap('提交')
  const orderId = String(app.made.lineIds[1])
  // Matching against a list also checks its length, so the tap without a state and the second of
  // the two quick taps must not have sent anything. An empty remark goes out as "空".
  expect(app.sent(save)).toMatchObject([
    { orderId, price: '6.69', jifen: '300', summary: '空', returnImgs: '[]' },
  ])
  await app.pass(1800)
  await app.tap('退款详情')
  // The `s` flag lets `.*` cross line breaks, so this checks the order of the parts too. The price
  // has the wide "￥" and the refund the narrow "¥".
  expect(app.text()).toMatch(/商家正在处理退款申请.*￥9.90\+300积分.*¥6.69.*发错货.*未收到货/s)
  expect(app.has('上传的凭证')).toBe(false)
})

test('sending waits for a photo on its way, and leaves out one that was removed', async () => {
  const app = await openFilledForm()
  choosePictures('a.png', 'b.png')
  await app.control('nextCall', { path: upload, slow: 3000 })
  await app.tap('说明图片')
  await app.tap('×', 1)
  // Index 1 above removed the second photo while an upload was still running. This tap sends
  // nothing until the 3000 have passed, and then just the photo that is left.
  await app.tap('提交')
  expect(app.sent(save)).toEqual([])
  await app.pass(3000)
  expect(photosSent(app)).toHaveLength(1)
})

test('a photo that fails is taken out, and a choice of too many is refused whole', async () => {
  const app = await openFilledForm()
  choosePictures('a.png', 'b.png', 'c.png', 'd.png')
  await app.control('nextCall', { path: upload, lost: true })
  await app.tap('说明图片')
  expect(app.text()).toMatch(/\(3\/6\).*图片上传失败/s)
  // Three photos stayed of the first four. Four more would make 7 of 6, so none of the new ones is
  // added and the count stays at 3.
  await app.tap('说明图片')
  expect(app.text()).toMatch(/\(3\/6\).*最多只能上传6张,上传失败/s)
  await app.tap('提交')
  expect(photosSent(app)).toHaveLength(3)
})

test('a refused request keeps its entries; one without an answer is looked up', async () => {
  const app = await openFilledForm()
  await app.fill('选填', '少了一件')
  await app.control('nextCall', { path: save, state: 402, msg: '请稍后再试' })
  // Both faults are for the same path and are used up in order: the first tap is refused, the
  // second gets no answer and still ends in success.
  await app.control('nextCall', { path: save, unanswered: true })
  await app.tap('提交')
  expect(app.text()).toContain('请稍后再试')
  await app.tap('提交')
  expect(app.text()).toContain('提交成功！')
  expect(app.sent(save).at(-1)).toMatchObject({ summary: '少了一件', reason: '发错货' })
})

test('a line that was asked for meanwhile says so and leads back', async () => {
  const app = await openOrder()
  await app.control('refundOrder', { id: app.made.id, step: 'ask' })
  await app.tap('申请退款', 0)
  await app.pass(5000)
  expect([app.path(), app.has('已申请过退款')]).toEqual([request, true])
  await app.tap('知道了')
  await app.pass(5000)
  expect([app.path(), app.has('取消退款')]).toEqual([detail, true])
})

// A lost call leaves the request standing, so it can still be taken back. An unanswered one has
// taken effect although no reply came, so the page must report success.
test.each([
  ['lost', true],
  ['unanswered', false],
])('taking a request back is %s: it still stands, %s', async (fault, stands) => {
  const app = await openOrder(9)
  await app.control('nextCall', { path: '/order/delOrderReturn.json', [fault]: true })
  await app.tap('取消退款')
  await app.tap('确认')
  expect(app.has('取消成功')).toBe(!stands)
  await app.pass(5000)
  expect(app.has('取消退款')).toBe(stands)
})

test('a gift offers nothing about refunds, whatever its line says, and still its service code', async () => {
  const app = await openOrder(9)
  const order = await readOrder(app.made.id)
  const [line] = order.orderExtList ?? []
  const offered = (giftOrder?: number) =>
    buttonsFor(
      editionOf(true).pageLineActions,
      { ...order, giftOrder },
      line && { ...line, reFlag: 'Y', serviceFlag: 'Y' },
    ).map(({ text }) => text)
  // A `giftOrder` of 0 already makes the order a gift; only a missing one brings the refund
  // buttons back. A check for truth would mix up the two.
  expect(offered(0)).toEqual(['服务码'])
  expect(offered(undefined)).toEqual(['申请退款', '取消退款', '退款详情', '服务码'])
})

test('the shop reads a request in its own words, and both read that it is done', async () => {
  const before = () => control<{ id: number; lineIds: number[] }>('makeOrder', { phone, status: 9 })
  const progress = ({ id, lineIds }: Awaited<ReturnType<typeof before>>) =>
    `/packagesC/supplyRefondingDetail/main?id=${lineIds[0]}&orderId=${id}&from=work`
  const app = await openApp(progress, { before })
  expect(app.text()).toContain('用户发起退款申请')
  await app.control('refundOrder', { id: app.made.id, step: 'agree' })
  await app.open(progress(app.made))
  expect(app.text()).toContain('退款完成')

  // Only the reading of the order is refused here. The amount still shows, but the page must not
  // claim that the refund is done, and it offers another try.
  await app.control('nextCall', { path: '/order/getOrder.json', state: 402, msg: '系统繁忙' })
  await app.open(progress(app.made))
  expect(['退款完成', '退款金额', '重试'].map(app.has)).toEqual([false, true, true])
})

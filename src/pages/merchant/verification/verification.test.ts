/*
 * Covers both ways to verify an order at the counter: a scanned code, which only opens the order,
 * and a typed number, which finds the order and then completes it. Orders are made in the backend
 * before the app opens, and faults are set just before the submit that should meet them. Success
 * is judged by the completing call, the message and the page that is left on top.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '@/testing/openApp'

const scanPage = '/packagesD/EwmCancel/main'
const manualPage = '/packagesD/EwmInHand/main'
const field = '请输入核销码'
const finding = '/order/getOrderByOrderNum.json'
const completing = '/order/updateOrderStatus.json'

const makeOrder = (params: object) => control<{ id: number; orderNum: string }>('makeOrder', { ...params })

/** The manual page over the scan page over a third, with the number of a new paid meal typed in. */
async function typeNumber(meal = {}) {
  const app = await openApp('/pages/index/manage', {
    before: () => makeOrder({ kind: 'meal', shopId: 201, foodType: 8, ...meal }),
  })
  await app.open(scanPage)
  await app.tap('手动输入核销码')
  // The blanks around the number check that it is trimmed before the order is looked for.
  await app.fill(field, ` ${app.made.orderNum} `)
  return app
}

test.each([
  ['a meal', { orderType: 1, shopId: 201, foodType: 8, id: 3002 }],
  ['goods, whatever shop they name', { orderType: 2, shopId: 403, type: 'hx', id: 2003 }],
])('the code of %s opens the order at the counter', async (_, data) => {
  const app = await openApp(scanPage)
  await app.tap('扫码核销')
  await app.scan(JSON.stringify({ data }))
  // Only the id is passed on; the shop and type in the code do not reach the address.
  expect([app.path(), app.query()]).toEqual(['/packagesB/storeHandling/main', { id: String(data.id) }])
})

test('a code that is no order opens nothing, and a scan that is given up says so', async () => {
  const app = await openApp(scanPage)
  // The first text is broken JSON, the second is sound but holds no order.
  for (const text of ['{"data":', '{"data":null}']) {
    await app.tap('扫码核销')
    await app.scan(text)
    expect([app.path(), app.has('扫码核销不成功')]).toEqual([scanPage, false])
  }
  await app.tap('扫码核销')
  await app.tap('关闭')
  expect(app.text()).toContain('扫码核销不成功')
})

test.each([
  ['answered', {}, '确定'],
  ['done without an answer', { unanswered: true }, '我知道了'],
])(
  'a typed number that is %s is verified once, and leads back past the scan page',
  async (_, fault, button) => {
    const app = await typeNumber()
    await app.control('nextCall', { path: completing, ...fault })
    await app.tap('提交')
    await app.pass(6000)
    // One entry means that the order was not completed again when the answer failed to come.
    expect(app.sent(completing)).toMatchObject([{ id: String(app.made.id), status: '4' }])
    expect(app.has('核销成功')).toBe(!('unanswered' in fault))
    // The way back starts only after the user has closed the message.
    await app.tap(button)
    expect(app.path()).toBe('/pages/index/manage')
  },
)

// In the last row the order was already at status 4 when it was found. Finding it done after the
// lost call therefore proves nothing, and the result is told as uncertain.
test.each([
  ['of another mall', { shopId: 302 }, {}, '不是该店铺订单'],
  ['that is done', { status: 4 }, {}, '订单不是待核销状态'],
  ['that was done before, when the call is lost', { status: 4 }, { lost: true }, '结果还不确定'],
])('an order %s is not verified, and its number stays', async (_, meal, fault, reason) => {
  const app = await typeNumber(meal)
  await app.control('nextCall', { path: completing, ...fault })
  await app.tap('提交')
  if ('lost' in fault) await app.pass(6000)
  expect(app.text()).toContain(reason)
  expect([app.has('核销成功'), app.value(field).trim()]).toEqual([false, app.made.orderNum])
})

test('an empty field sends nothing, and only a number that the server does not know is wiped', async () => {
  const app = await openApp(manualPage)
  await app.tap('提交')
  expect([app.has('请输入正确的订单号'), app.sent(finding)]).toEqual([true, []])

  await app.fill(field, '404')
  // Only the next call is lost. The first try thus gets no answer and keeps 404; the second
  // reaches the server, is refused and wipes the field.
  await app.control('nextCall', { path: finding, lost: true })
  await app.enter(field)
  expect([app.has('请输入正确的订单号'), app.value(field)]).toEqual([false, '404'])
  await app.enter(field)
  expect([app.has('请输入正确的订单号'), app.value(field)]).toEqual([true, ''])
})

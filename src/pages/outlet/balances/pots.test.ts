/*
 * Drives the pages of the shop's pots through the opened app: each test taps and fills by visible
 * text, then checks the text, the path or the requests sent to an endpoint. A fault is armed with
 * `nextCall` before the step that triggers the request, and `pass` lets the time go by that a
 * delay or time-out needs. The cases at the end run once for a withdrawal and once for a top-up,
 * fed by one table.
 */
import { describe, expect, test } from 'vitest'
import { addWithdrawal } from '@/backend/purchasing'
import { asUser } from '@/session'
import { choosePictures } from '@/testing/chooseFiles'
import { control, openApp } from '@/testing/openApp'

test('a withdrawal goes out once, however often it is tapped', async () => {
  const app = await openApp('/subShopPages/pages/balance/index')
  await app.tap('提现')
  await app.tap('提交申请')
  expect(app.text()).toContain('请输入银行卡持有人!')
  await app.fill('请输入银行卡持有人', '林晓棠')
  await app.fill('请输入银行名称', '江岸银行')
  await app.fill('请输入银行卡号', '6222000011112222')
  await app.tap('提交申请')
  expect(app.text()).toContain('请输入提现金额!')

  // This sum passes the form's own checks and is sent, but the form stays open, so the next sum
  // can be typed into the same fields.
  await app.fill('请输入提现金额', '99999999')
  await app.tap('提交申请')
  expect(app.path()).toBe('/subShopPages/pages/balance/submitApplicat')

  await app.fill('请输入提现金额', '100.5')
  // Two taps start together, before either has settled, and a third follows once they have.
  await Promise.all([app.tap('提交申请'), app.tap('提交申请')])
  await app.tap('提交申请')
  // One request is for 99999999 and one for 100.5; the three taps on the second sum add up to a
  // single request.
  expect(app.sent('/user/addWithdrawal.json')).toHaveLength(2)
  await app.pass(1000)
  expect(app.path()).toBe('/subShopPages/pages/balance/index')

  await app.tap('提现/消费记录')
  await app.tap('提现记录')
  expect(app.text()).toContain('银行卡号：6222000011112222')
  expect(app.text()).toContain('¥100.50元')
})

test('a withdrawal that was lost is not taken for done because a colleague makes another', async () => {
  const app = await openApp('/subShopPages/pages/balance/submitApplicat')
  const card = { cardHolder: '林晓棠', bankName: '江岸银行', cardNumber: '6222' }
  // The same card and the same sum as the application below, but made before it: a look-up that
  // compares only the contents would take this one for the lost one.
  await asUser(addWithdrawal, { ...card, amount: '77' })
  await app.fill('请输入银行卡持有人', card.cardHolder)
  await app.fill('请输入银行名称', card.bankName)
  await app.fill('请输入银行卡号', card.cardNumber)
  await app.fill('请输入提现金额', '77')
  await app.control('nextCall', { path: '/user/addWithdrawal.json', lost: true })
  await app.tap('提交申请')
  // This one is newer than the loss but has another sum, so a look-up that accepts whatever came
  // last would wrongly report success.
  await asUser(addWithdrawal, { ...card, amount: '500' })
  await app.pass(12_000)
  expect([app.has('提交成功'), app.text().includes('可能已经生效')]).toEqual([false, true])
})

test('a quiet refusal tells its reason to whoever waits for it', async () => {
  const app = await openApp('/subShopPages/pages/balance/submitApplicat')
  await app.fill('请输入银行卡持有人', '林晓棠')
  await app.fill('请输入银行名称', '江岸银行')
  await app.fill('请输入银行卡号', '6222')
  await app.fill('请输入提现金额', '77')
  await app.control('nextCall', { path: '/user/addWithdrawal.json', state: 502, msg: '今日提现已达上限' })
  await app.tap('提交申请')
  expect(app.text()).toContain('今日提现已达上限')
})

test('each pot has its own records, and an empty one says so', async () => {
  const app = await openApp('/subShopPages/pages/replenRecord/index')
  await app.tap('消费记录')
  // The first request comes from opening the page and the second from the tap; the flags are
  // numbers in the code but arrive as strings.
  expect(app.sent('/userBalance/getGoodsReplenishmentRecordPage.json')).toMatchObject([
    { typeFlag: '1' },
    { typeFlag: '2' },
  ])
  const other = await openApp('/subShopPages/pages/balanceEquity/usageRecord', { phone: '13800000007' })
  expect(other.text()).toContain('空空如也哦~')
})

test('records that did not come are asked for again', async () => {
  const path = '/userBalance/getBalanceRecordList.json'
  const app = await openApp('/subShopPages/pages/balance/usageRecord', {
    // The page reads its records while it opens, so the fault has to be armed before that; after
    // `openApp` it would hit a later call.
    before: () => control('nextCall', { path, state: 402, msg: '系统维护中' }),
  })
  expect(app.has('空空如也哦~')).toBe(false)
  await app.tap('重试')
  expect(app.text()).toContain('元')
  expect(app.has('重试')).toBe(false)
})

/**
 * The keys of `typed` are the placeholders of the fields. The sum has to stay the last key,
 * because the test of bad sums overwrites the last one.
 */
const applications = [
  {
    pot: 'balance',
    action: '提现',
    path: '/user/addWithdrawal.json',
    list: '提现记录',
    again: '再次提现',
    typed: {
      请输入银行卡持有人: '林晓棠',
      请输入银行名称: '江岸银行',
      请输入银行卡号: '6222',
      请输入提现金额: '77',
    },
  },
  {
    pot: 'balanceEquity',
    action: '充值',
    path: '/userBalance/balanceApplication.json',
    list: '充值记录',
    again: '再次充值申请',
    typed: { 请输入费用金额: '77' },
  },
]

describe.each(applications)('$action', ({ pot, action, path, list, again, typed }) => {
  async function fillIn(app: Awaited<ReturnType<typeof openApp>>) {
    for (const [field, text] of Object.entries(typed)) await app.fill(field, text)
    // Only a form with a picture field shows this counter, and the picture has to be chosen before
    // the tap that asks for it.
    if (app.has('0/1')) {
      choosePictures('a.png')
      await app.tap('0/1')
    }
  }

  // Starts at the pot's index, so that the form has a page to go back to, and returns while the
  // answer is still `slow` milliseconds away.
  async function apply(slow: number) {
    const app = await openApp(`/subShopPages/pages/${pot}/index`)
    await app.tap(action)
    await fillIn(app)
    await app.control('nextCall', { path, slow })
    await app.tap('提交申请')
    return app
  }

  test('of no sum is not sent', async () => {
    const app = await openApp(`/subShopPages/pages/${pot}/submitApplicat`)
    await fillIn(app)
    // A negative sum, text that is no number, and zero: the form has to stop all three itself, so
    // nothing reaches the endpoint.
    for (const sum of ['-77', '.', '0']) {
      await app.fill(Object.keys(typed).at(-1) ?? '', sum)
      await app.tap('提交申请')
    }
    expect([app.has('请输入正确的金额'), app.sent(path).length]).toEqual([true, 0])
  })

  test('that outlasts the time-out is found, and neither a tap nor the back key makes it two', async () => {
    const app = await apply(8000)
    // At 7000 ms the answer, due at 8000, is still out, so the tap and the back key must both have
    // no effect. Another 1500 ms brings the time to 8500, past the answer.
    await app.pass(7000)
    await app.tap('提交申请')
    await app.back()
    expect(app.path()).toContain('submitApplicat')
    await app.pass(1500)
    expect(app.text()).toContain('提交成功')
    expect(app.sent(path)).toHaveLength(1)
  })

  test('that cannot be found yet is not sent again, and leads to its records', async () => {
    const app = await apply(15000)
    // The answer is due at 15000 ms, so at 12000 the outcome is still open. The later 4000 ms
    // bring the time to 16000, when the record can be found in the list.
    await app.pass(12000)
    await app.tap('稍后')
    await app.tap('提交申请')
    expect(app.text()).toContain('（77元）没有收到答复')
    await app.pass(4000)
    await app.tap(`先查看${list}`)
    expect(app.text()).toContain('77.00元')
    expect(app.sent(path)).toHaveLength(1)
  })

  test('in doubt outlives a restart: it is asked about, told when it turns up, and then no longer in the way', async () => {
    const app = await apply(30_000)
    await app.pass(12_000)
    await app.reload()
    // The doubt is kept in storage without the card number. `JSON.stringify` also turns a missing
    // entry into the text "null", so the check gets a string either way.
    expect(JSON.stringify(localStorage.getItem('doubts'))).not.toContain('6222')
    await fillIn(app)
    await app.tap('提交申请')
    await app.tap('取消')
    expect(app.sent(path)).toHaveLength(1)

    // Together with the first 12 seconds this makes 32, past the 30 that the answer takes, so the
    // next start can find the application.
    await app.pass(20_000)
    await app.reload()
    expect(app.text()).toContain('（77元）已经生效')
    await app.tap(again)
    await fillIn(app)
    await app.tap('提交申请')
    // The second request is the new application: once the doubt is settled, the same sum may be
    // sent again.
    expect([app.has('提交成功'), app.sent(path).length]).toEqual([true, 2])
  })
})

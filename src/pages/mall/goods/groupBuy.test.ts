/*
 * Follows group buys on the goods page from countdown to checkout: buying alone or in a group,
 * joining by list or by invitation, and the reminder. Sandbox controls set the scene, mostly
 * before the page opens. What reaches the checkout is read from the session and from the query,
 * where teamPayFlag marks a group purchase and groupFlag names the group that is joined.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { miniProgram } from '@/platform/miniProgram'
import { getters } from '@/session'
import { groupBuyTemplates } from '@/settings'
import { control, openApp } from '@/testing/openApp'

const page = '/packagesC/conversionDetail/main'
const towel = `${page}?id=522`
const handedOver = () => getters.getGoodsListInfo()[0]?.goodsList[0]

test('a group buy starts and ends while the user looks on', async () => {
  const app = await openApp(`${page}?id=513`, {
    // After 90 seconds 10.5 are left, which the page tells as 10.
    before: () => control('timeGroupBuy', { groupId: 3, startsIn: 90, endsIn: 100.5 }),
  })
  expect(app.text()).toMatch(/距开始 0小时1分30秒.*单买提醒我/s)
  await app.pass(90_000)
  expect(app.text()).toMatch(/距结束 0小时0分10秒.*单买￥19.35开团/s)
  await app.pass(10_000)
  expect(app.text()).toMatch(/2人拼团团购已结束.*单买团购已结束/s)
})

test('the chosen variant is bought alone at its own price, and in a group at its group price', async () => {
  const app = await openApp(towel)
  await app.tap('单买')
  await app.tap('浴巾')
  expect(app.text()).toMatch(/￥87单买￥60.90开团.*￥87已选/s)
  await app.tap('确认')
  // Bought alone, the line has no groupPrice at all, and the empty query tells the checkout that
  // no group is involved.
  expect([app.query(), handedOver()?.price, handedOver()?.groupPrice]).toEqual([{}, 87, undefined])

  await app.back()
  await app.tap('开团')
  await app.tap('浴巾')
  await app.tap('确认')
  expect(app.query()).toEqual({ teamPayFlag: 'true' })
  expect(handedOver()).toMatchObject({ skuId: 52202, groupPrice: 60.9, discountDraw: 26.1 })
})

test('a group is joined from the list of all; one that was only looked at is forgotten', async () => {
  const app = await openApp(towel)
  // These two stand on the page itself, before the list of all is opened.
  expect(app.text().match(/去参团/g)).toHaveLength(2)
  await app.tap('查看全部', 0)
  await app.tap('去参团')
  expect(app.text()).toMatch(/仅剩2个人名额，22:48:00团长\?\?/)
  await app.tap('参与拼团')
  await app.tap('确认')
  expect(app.query()).toEqual({ teamPayFlag: 'true', groupFlag: 'PT20260004' })

  await app.back()
  // Looks at a group, closes it and then starts one of its own; a groupFlag left over from the
  // look would show up in the query.
  await app.tapAll('去参团', '参与拼团', '关闭', '开团', '确认')
  expect(app.query()).toEqual({ teamPayFlag: 'true' })
})

test.each([
  ['PT20260003', '仅剩2个人名额'],
  ['PT20260002', '您要加入的团购队伍已满员'],
  ['PT1', '未发现您要加入的团购队伍或者团队已过期'],
])('an invitation to %s', async (groupFlag, told) => {
  const app = await openApp(`${towel}&groupFlag=${groupFlag}`, {
    before: () => control('joinGroup', { groupFlag: 'PT20260002' }),
  })
  expect(app.text()).toContain(told)
})

test('an invitation opens once, as soon as its group could be read', async () => {
  const app = await openApp(`${towel}&groupFlag=PT20260003`, {
    // Loses the first reading of the groups, so the invitation has to wait for the pull-down. Once
    // it has been shown and closed, neither coming back nor another pull-down may open it again.
    before: () => control('nextCall', { path: '/groupBooking/getGroupBookingUserList.json', lost: true }),
  })
  await app.pass(1000)
  await app.pullDown()
  expect(app.has('参与拼团')).toBe(true)
  await app.tap('关闭')
  await app.leave()
  await app.comeBack()
  await app.pullDown()
  expect(app.has('参与拼团')).toBe(false)
})

test('a group whose time runs out while the user looks at it is not joined', async () => {
  const app = await openApp(`${towel}&groupFlag=PT20260002`)
  // Moves the clock without running the timers; the second that follows lets the page notice that
  // the group has run out.
  vi.setSystemTime(Date.now() + 4 * 3600_000)
  await app.pass(1000)
  await app.tap('参与拼团')
  expect([app.has('团队已过期'), app.has('参与拼团'), app.has('确认')]).toEqual([true, false, false])
})

test('a reminder is set for the messages that the user accepts, and dropped again', async () => {
  const app = await openApp(`${page}?id=513`)
  await app.tap('提醒我')
  expect(app.has('暂无开启提醒功能')).toBe(true)

  // Accepts the template at index 1 alone. Kinds are counted from 1, so the request must carry
  // type '2'.
  const consent = { errMsg: 'requestSubscribeMessage:ok', [groupBuyTemplates[1] ?? '']: 'accept' }
  const host = vi.spyOn(miniProgram, 'subscribe').mockResolvedValue(consent)
  // The spy sits on a shared object and would otherwise last into later tests.
  onTestFinished(() => host.mockRestore())
  await app.tap('提醒我')
  expect(app.sent('/groupBooking/addGroupBookingRemind.json')).toMatchObject([{ groupId: '3', type: '2' }])
  await app.pullDown()
  await app.tap('关闭提醒')
  expect(app.text()).toMatch(/提醒我.*已为您取消该商品开团提醒功能/s)
})

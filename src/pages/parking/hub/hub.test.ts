import { expect, test } from 'vitest'
import { deleteCarPlateNumber } from '@/backend/parking'
import type { SignIn } from '@/backend/records/common/accounts'
import { stack, topPage } from '@/host'
import { stored } from '@/platform/storage'
import { asUser, storeSignIn } from '@/session'
import { servicePhone } from '@/settings'
import { type App, control, openApp } from '@/testing/openApp'

const hub = '/packagesA/parkPay/main'
const phone = '13800000021'
const plates = '/ttPark/getUserPlateList.json'
const openHub = (before?: () => unknown) => openApp(`${hub}?hotmId=54`, { phone, before })

async function type(app: App, keys: string) {
  for (const key of keys) await app.tap(key)
}

async function payFromBalance(app: App, nth: number) {
  await app.tap('支付离场', nth)
  await app.tap('当前余额')
  await app.tap('去支付')
  await app.pass(2000)
}

test('a plate is bound from its seventh character on, with keys that fit; a fourth is refused', async () => {
  const app = await openHub()
  await app.tap('添加')
  await type(app, '京8IAO学1234')
  await app.tap('完成绑定')
  expect(app.sent('/ttPark/addUserPlate.json')).toEqual([])

  await app.tap('5')
  await app.tap('删除')
  await app.tapAll('学', '新能源', '警')
  await app.control('nextCall', { path: '/ttPark/addUserPlate.json', unanswered: true })
  await app.tap('完成绑定')
  expect(app.sent('/ttPark/addUserPlate.json')).toMatchObject([{ plate: '京A1234警' }])
  expect([app.path(), app.has('添加成功'), app.has('京A1234警')]).toEqual([hub, true, true])
  await app.tap('添加')
  expect([app.path(), app.has('最多添加三辆车')]).toEqual([hub, true])
})

test.each([
  ['粤', '京', '京AD12345'],
  ['D', 'F', '粤AF12345'],
])('a long plate from which %s is taken out is not bound as a shorter one', async (gone, key, plate) => {
  const app = await openHub()
  await app.tap('添加')
  await type(app, '粤AD12345')
  await app.tap(gone, 0)
  await app.tapAll('删除', '完成绑定')
  expect(app.sent('/ttPark/addUserPlate.json')).toEqual([])
  await app.tapAll(key, '完成绑定')
  expect(app.sent('/ttPark/addUserPlate.json')).toMatchObject([{ plate }])
})

test('a plate that another phone has deleted goes from the list', async () => {
  const app = await openHub()
  await app.tap('管理', 1)
  await asUser(deleteCarPlateNumber, { plate: '粤AD52018' })
  await app.tap('删除')
  expect([app.has('粤AD52018'), app.has('粤A6P218')]).toEqual([false, true])
})

test('only a car that is outside is managed: editing adds a plate, and deleting survives a lost answer', async () => {
  const app = await openHub()
  await app.tap('管理', 0)
  expect(app.text()).toContain('当前状态不允许删除')
  await app.tap('确定')

  await app.tap('管理', 1)
  await app.tap('编辑')
  await app.tap('完成绑定')
  expect(app.text()).toContain('该车牌已绑定')
  await app.tap('D', 0)
  await app.tap('F')
  await app.tap('完成绑定')
  expect(app.text()).toMatch(/粤AD52018.*粤AF52018/)

  await app.tap('管理', 1)
  await app.control('nextCall', { path: '/ttPark/delUserPlate.json', unanswered: true })
  await app.tap('删除')
  expect([app.has('删除成功'), app.has('粤AD52018'), app.has('粤AF52018')]).toEqual([true, false, true])
})

test('each paid car counts its own time; when it is up the hub reads once, in place, and more is due', async () => {
  const app = await openHub(async () => {
    await control('setWallet', { phone, balance: 100 })
    await control('carEnters', { plate: '粤AD52018', parkId: 54, minutesAgo: 30 })
  })
  await payFromBalance(app, 0)
  await app.pass(58_000)
  await payFromBalance(app, 1)
  expect(app.text()).toMatch(/请于13分58秒离场.*请于14分58秒离场/)

  const page = topPage.value
  const readings = app.sent(plates).length
  await app.pass(850_000)
  expect([app.sent(plates).length - readings, topPage.value === page]).toEqual([1, true])
  expect(app.text()).toMatch(/粤A6P2182小时30分钟.*粤AD52018.*请于0分48秒离场/)

  expect(await app.control('carLeaves', { plate: '粤AD52018' })).toEqual({ paidAtBooth: 0 })
  await app.tap('支付离场', 0)
  expect(app.text()).toMatch(/停车费￥8\.00.*外部优惠-￥0\.00/)
  expect(await app.control('carLeaves', { plate: '粤A6P218' })).toEqual({ paidAtBooth: 8 })
})

test('a fee that is booked late is not asked for again, and the time to leave then shows by itself', async () => {
  const app = await openHub()
  await app.control('bookingTime', { ms: 20_000 })
  await app.tapAll('支付离场', '去支付', '确认支付')
  await app.pass(14_000)
  expect([app.path(), app.has('支付结果确认中，请勿重复支付')]).toEqual([hub, true])
  await app.pass(11_000)
  expect(app.text()).toMatch(/请于14分\d+秒离场/)
  await app.tap('支付离场')
  expect([app.has('支付结果确认中'), app.has('已经生效')]).toEqual([false, false])
})

test('a shared link finds the nearest car park and keeps it; another one opens above it', async () => {
  const app = await openApp(`${hub}?superId=7&roleId=3`, {
    phone,
    before: () => control('placePhone', { place: '木棉天地' }),
  })
  expect(stored('shareScene')).toEqual({ superId: '7', roleId: '3' })
  expect(topPage.value?.card?.().path).toBe(`${hub}?superId=121&roleId=3`)
  expect(app.has('云山里停车场')).toBe(true)
  const first = app.sent('/ttPark/getParking.json')[0]

  await app.tap('切换')
  expect(app.text()).toMatch(/云山里停车场 \| 距我0km.*木棉天地停车场.*荔湾水岸广场停车场[^个]*剩余车位0个/)
  await app.tap('木棉天地停车场')
  expect(stack.value.map(({ row }) => row.path)).toEqual([hub, hub])
  expect([app.has('广告'), app.has('分销最高可赚5%'), app.has('支付离场')]).toEqual([true, true, false])
  await app.tap('关闭')
  await app.tap('联系客服')
  expect(app.text()).toContain(servicePhone)
  await app.tap('取消')

  await app.back()
  expect(app.sent('/ttPark/getParking.json').at(-1)).toEqual(first)
})

test('plates that have not come are not "none", and a retry of the car park brings them', async () => {
  const app = await openHub(async () => {
    await control('nextCall', { path: '/ttPark/getParking.json', lost: true })
    await control('nextCall', { path: plates, lost: true })
  })
  await app.tap('重试')
  expect([app.has('榕江汇停车场'), app.has('没有加载成功'), app.has('暂时没有爱车')]).toEqual([
    true,
    true,
    false,
  ])
  await app.tap('重试')
  expect(app.text()).toContain('粤A6P218')
})

test('a user without a phone binds one before a plate', async () => {
  async function before() {
    const { token, user } = await control<SignIn>('signIn', { userId: 123 })
    storeSignIn(token, user)
  }
  const app = await openApp(`${hub}?hotmId=54`, { phone: null, before })
  await app.tap('添加')
  expect([app.path(), app.has('暂时没有爱车'), app.has('验证码')]).toEqual([hub, true, true])
})

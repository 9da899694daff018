/*
 * Follows a notice page through its star, its related entries and the wine that it recommends. The
 * tests first bend the next answer of the server with `nextCall`, then tap, and compare what is on
 * the screen before and after time has passed. Most of them concern the star, which has to agree
 * with what the server holds even after a refusal or a missing answer.
 */
import { expect, test } from 'vitest'
import type { SignIn } from '@/backend/records/common/accounts'
import { signedIn, storeSignIn } from '@/session'
import { openApp } from '@/testing/openApp'

const address = '/pages/InformationDemo/main?id=21'

test('what was added to the favourites can be taken out again at once', async () => {
  const app = await openApp(address)
  await app.tap('收藏', 0)
  expect(app.text()).toContain('收藏成功')
  await app.tap('收藏', 0)
  expect(app.text()).toContain('取消收藏')
  await app.pullDown()
  await app.tap('收藏', 0)
  expect(app.text()).toContain('收藏成功')
})

test('the star shows the wish at once, goes back at a refusal, and holds where only the answer was lost', async () => {
  const app = await openApp(address)
  const lit = () => document.querySelector('.byline [aria-pressed=true]') !== null
  const path = '/store/addStore.json'
  // The refusal is held back for a second, which leaves time to see the star lit before it goes
  // out.
  await app.control('nextCall', { path, slow: 1000, state: 402, msg: '收藏夹已满' })
  await app.tap('收藏', 0)
  expect(lit()).toBe(true)
  await app.pass(1000)
  expect(lit()).toBe(false)

  // Here the server does store the mark and only its answer is missing, so the star must not go
  // back.
  await app.control('nextCall', { path, unanswered: true })
  await app.tap('收藏', 0)
  await app.pass(6000)
  expect(lit()).toBe(true)
  // That this tap takes the mark out, and does not add it again, shows that the page counted the
  // mark as stored.
  await app.tap('收藏', 0)
  expect([lit(), app.has('取消收藏')]).toEqual([false, true])
})

test('the star of a related thing marks that thing', async () => {
  const app = await openApp(address)
  await app.tap('0', 0)
  await app.open('/packagesC/conversionDetail/main', { id: '516' })
  expect(document.querySelector('[data-path*=conversionDetail] [aria-pressed=true]')).not.toBeNull()
})

test('a guest is asked to sign in, and then sees what they had marked before', async () => {
  const app = await openApp('/pages/InformationDemo/main?id=22', { phone: null })
  await app.tap('收藏', 0)
  expect(app.text()).toContain('该功能需要授权登录')
  const { token, user } = await app.control<SignIn>('signIn', { phone: '13800000004' })
  // The session is stored before `signedIn` is emitted, so that the listeners already ask as this
  // user.
  storeSignIn(token, user)
  await signedIn.emit()
  await app.settle()
  expect(document.querySelector('.byline [aria-pressed=true]')).not.toBeNull()
})

test('an entry that is gone already has the page load again', async () => {
  const app = await openApp(address)
  await app.tap('收藏', 0)
  await app.control('nextCall', { path: '/store/delStore.json', state: 400, msg: '收藏不存在' })
  await app.tap('收藏', 0)
  expect(app.text()).toContain('添加失败,请重试')
  // One reading came from opening the page, the second from the refused removal.
  expect(app.sent('/subject/getSubject.json')).toHaveLength(2)
})

test('a related notice opens above, and going back shows the first one', async () => {
  const app = await openApp(address)
  await app.tap('一场好的品鉴会怎么办')
  expect(app.query()).toEqual({ id: '22' })
  expect(app.text()).toContain('一桌 8 至 10 人')
  await app.back()
  expect(app.text()).toContain('节日备货与物流安排通知')
})

test('a notice that was taken down says so', async () => {
  const app = await openApp('/pages/InformationDemo/main?id=999')
  await app.pass(5000)
  expect(app.text()).toContain('资讯不存在或已下架')
})

test('the wine that a notice recommends can be bought in the mall', async () => {
  const app = await openApp('/pages/InformationDemo/main?id=21')
  await app.tap('栖云庄园赤霞珠干红 750ml')
  await app.tap('立即购买')
  await app.tap('确认')
  expect(app.path()).toBe('/packagesC/sureOrder/main')
  expect(app.text()).toMatch(/栖云庄园赤霞珠干红.*328/s)
})

/*
 * Drives the list of restaurants through the opened app and checks which mall it lists, how its
 * filters reach the server, and where a tap on a restaurant leads. `inMall` chooses a mall before
 * the page opens, which spares a test the agreement prompt; the tests without it begin with no
 * current mall. The last request sent is the measure of what the list asks for.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { acceptPrivacy } from '@/pages/common/documents/privacy'
import { chooseMall } from '@/pages/common/malls/currentMall'
import { miniProgram } from '@/platform/miniProgram'
import { stored } from '@/platform/storage'
import { getters } from '@/session'
import { control, openApp } from '@/testing/openApp'

const page = '/pages/diningList/main'
const shopList = '/shop/getShopList.json'
const inMall = (id: number) => ({ before: () => chooseMall({ id, name: '所选商场' }) })

test('a guest who declines the agreement sees the usual mall, and signs in for a restaurant', async () => {
  const app = await openApp(page, { phone: null })
  // No list is requested while the prompt waits for an answer.
  expect([app.has('用户协议和隐私声明'), app.sent(shopList)]).toEqual([true, []])
  await app.tap('取消')
  expect([stored('haveRead'), app.sent(shopList)[0]?.marketId]).toEqual(['', '54'])
  await app.tap('榕树头茶楼')
  await app.tap('确定')
  expect([app.path(), app.query()?.for]).toEqual(['/pages/login/main', 'diningList'])
})

test('the nearest mall is listed without becoming the current one, until the user chooses another', async () => {
  const app = await openApp(page, {
    async before() {
      acceptPrivacy()
      await control('placePhone', { place: '云麓广场' })
    },
  })
  // The nearest mall is kept as the second location, so the current one is still null although its
  // restaurants are listed.
  expect([app.has('云麓面馆'), getters.getLocation(), getters.getSeconedLocation().marketId]).toEqual([
    true,
    null,
    2,
  ])

  await app.tap('切换商场')
  // Stands in for a choice on the page that the tap has opened.
  chooseMall({ id: 1 })
  await app.back()
  await app.tap('听雨楼·江南菜')
  expect(app.query()).toEqual({ id: '301', marketId: '1', location: '' })
})

test('further pages repeat sort, cuisine and search', async () => {
  const app = await openApp(page, inMall(54))
  await app.reachBottom()
  expect(app.has('九龙冰室')).toBe(true)

  await app.tapAll('综合', '按人均消费从高到低', '菜系', '粤菜')
  expect([app.has('海角渔市'), app.has('椒香小院')]).toEqual([true, false])
  await app.fill('搜索店铺', '烧味')
  await app.enter('搜索店铺')
  // This is already page 2 of the narrowed list, so it shows that later pages carry all three
  // conditions and not just the first.
  expect(app.sent(shopList).at(-1)).toMatchObject({
    curPage: '2',
    orderBy: 'PER_AVG   DESC',
    mainGoods: '粤菜',
    keyWord: '烧味',
  })
  expect(app.has('海角渔市')).toBe(false)
  // Emptying the field is enough to drop the search; nothing is entered again.
  await app.fill('搜索店铺', '')
  expect(app.has('海角渔市')).toBe(true)
})

test('a host that refuses the location leads to the sign-in', async () => {
  const permission = vi.spyOn(miniProgram, 'permission').mockResolvedValue(false)
  // Registered before the app opens, so the real method comes back even when an expectation fails.
  onTestFinished(() => permission.mockRestore())
  const app = await openApp(page, inMall(1))
  await app.tap('棠溪小馆')
  await app.tap('确定')
  expect([app.path(), app.query()?.state]).toEqual(['/pages/login/main', 'false'])
})

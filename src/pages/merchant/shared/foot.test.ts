/*
 * Draws the foot by itself on a test page, taps its bar or changes the user, and judges the
 * outcome by the page's address, the marked section and the roles on offer.
 */
import { expect, test } from 'vitest'
import { h } from 'vue'
import { stack } from '@/host'
import { commit } from '@/session'
import { showPage } from '@/testing/showPage'
import type { Foot } from './bars'
import ConsoleFoot from './ConsoleFoot.vue'

const showFoot = (foot: Foot) => showPage(() => h(ConsoleFoot, foot))

test.each([
  ['shop', '订单', '/packagesB/myWorkbench/main', { shopId: '201', navs: '3', nav: '1' }],
  ['supplier', '消息', '/packagesA/supplyNew/main', { shopId: '401', navs: '6' }],
] as const)(
  "the %s bar's %s takes the page's place, for the user's own business",
  async (bar, text, path, query) => {
    const app = await showFoot({ bar })
    await app.tap(text)
    // For the shop's orders, navs 3 is the section's number, while nav 1 stands in the address
    // that the section holds.
    expect([app.path(), app.query()]).toEqual([path, query])
    // A replaced page leaves one on the stack. A supplier's orders would leave two, as they open
    // above the bar.
    expect(stack.value).toHaveLength(1)
  },
)

test('the bar marks the section that the address names, and passes its shop on', async () => {
  const app = await showFoot({ bar: 'supplier' })
  // Shop 402 differs from the user's own 401, so it can only come from the address.
  await app.open('/here', { shopId: 402, navs: 6 })
  expect(document.querySelector('[aria-current="page"]')?.textContent).toContain('消息')
  await app.tap('我的')
  expect(app.query()).toEqual({ shopId: '402', navs: '5' })
})

test.each([
  [3, { shopId: 1, shopId1: 2, marketId: 3 }, ['餐饮', '供应']],
  [1, { shopId: 1, marketId: 3 }, ['商场']],
  [2, { shopId1: 2 }, []],
] as const)('on a page of role %i the switch offers the other roles of %o', async (agent, user, offered) => {
  const app = await showFoot({ agent })
  commit('setSelfUserInfo', user)
  await app.settle()
  expect(['餐饮', '供应', '商场'].filter(app.has)).toEqual(offered)
})

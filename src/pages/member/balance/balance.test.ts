/*
 * Checks that the platform's balance and those of the cinemas are shown, listed and topped up
 * separately.
 */
import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'

const phone = '13800000021'
const balances = '/packagesA/myBlance/main'

test('the platform and each cinema have a balance and records of their own', async () => {
  const app = await openApp(balances, { phone })
  // Changed after the page has read its balances, so it takes the pull to show 62.3.
  await app.control('setWallet', { phone, cinemaId: 2, balance: 62.3 })
  await app.pullDown()
  expect(app.text()).toMatch(/1000\.00元.*300元.*62\.3元/s)

  await app.tap('充值/消费记录 >')
  expect(app.text()).toContain('12.30元')
  await app.tap('消费记录')
  expect(app.text()).toContain('空空如也哦~')

  // The platform's records must not contain the 12.30 just seen at the cinema.
  await app.back()
  await app.tap('充值/消费记录 >', 0)
  expect(app.text()).not.toContain('12.30元')
  await app.tap('消费记录')
  expect(app.text()).toMatch(/消费扣减[\d\s:-]+36\.50元/)
})

test('a cinema without packages can’t be topped up', async () => {
  const app = await openApp(balances, { phone })
  // Only cinema 2 loses its packages; the other top-up button still leads on, with `cinemaId` 1.
  await app.control('withdrawPackages', { cinemaId: 2 })
  await app.tap('充值')
  expect(app.text()).toContain('暂不可充值')
  await app.tap('充值', 1)
  expect(JSON.parse(app.query()?.data ?? '')).toMatchObject({ cinemaId: 1 })
})

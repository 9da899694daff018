import { expect, test } from 'vitest'
import { pickUpPhone } from './phone'

test('the other tabs are fetched while the home tab is idle, and open without the network for their code', async () => {
  const { page, openAs, tap, sees, putAway } = await pickUpPhone()
  const fetchedLater = page.waitForRequest(request => /ManagementTab.*\.js/.test(request.url()))
  await openAs('13800000001')
  await fetchedLater
  const asked: string[] = []
  await page.route(/OrderingTab/, route => {
    asked.push(route.request().url())
    return route.abort()
  })
  await tap('下单')
  await sees('葡萄酒')
  expect(asked).toEqual([])
  await putAway()
})

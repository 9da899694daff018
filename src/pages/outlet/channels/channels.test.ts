/*
 * Checks the list of channels and the details of a channel, above all how many photos the card
 * shows and which text goes with them.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '@/testing/openApp'

const list = '/subShopPages/pages/expandChannels/index'
/**
 * Pages further down the stack stay in the document, so only the one on top is counted.
 */
const photosIn = (place: string) => document.querySelectorAll(`.page.on-top ${place} img`).length

test('a list that has not come is not called empty; a channel opens, and all its photos', async () => {
  const before = () => control('nextCall', { path: '/market/subordinateMarketList.json', lost: true })
  const app = await openApp(list, { before })
  expect(app.has('拓展渠道数据为空')).toBe(false)
  await app.tap('重试')
  await app.tap('石门渡码头店')
  expect([app.has('编号No.WD10101'), photosIn('.card')]).toEqual([true, 3])
  await app.tap('共5张')
  expect(photosIn('[role=dialog]')).toBe(5)
})

// The card shows at most three photos: 10101 above has five and shows three. The total appears
// from three photos on, so two have no text at all.
test.each([
  [10102, 3, '共3张'],
  [10103, 2, undefined],
  [10104, 0, '暂无门店照片'],
])('channel %i shows %i photos, and %s', async (id, photos, text) => {
  const app = await openApp(`/subShopPages/pages/expandChannels/details?id=${id}`)
  expect([photosIn('.card'), app.text().match(/共\d张|暂无门店照片/)?.[0]]).toEqual([photos, text])
})

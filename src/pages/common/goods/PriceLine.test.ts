/*
 * Mounts `PriceLine` with the discount switched on and compares its text.
 */
import { expect, test } from 'vitest'
import { createApp } from 'vue'
import PriceLine from './PriceLine.vue'

// An equal `priceDraw` is not repeated. In the last row the discount price leads, and `price`
// takes the place of `priceDraw`.
test.each([
  [{ jifen: 100, price: 0 }, '100积分'],
  [{ jifen: 100, price: 9 }, '100积分+￥9'],
  [{ jifen: 0, price: 0 }, '￥0'],
  [{ price: 0 }, ''],
  [{ price: 10, priceDraw: 10 }, '￥10'],
  [{ price: 10, priceDraw: 12 }, '￥10￥12'],
  [{ price: 10, priceDraw: 12, discountPrice: 8, goodsType: 2 }, '￥8￥10'],
])('%o reads "%s"', (goods, text) => {
  // Spaces and line breaks are stripped before comparing, so layout does not matter.
  const line = document.createElement('div')
  createApp(PriceLine, { goods, discounted: true }).mount(line)
  expect(line.textContent.replace(/\s/g, '')).toBe(text)
})

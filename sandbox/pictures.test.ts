import { expect, test } from 'vitest'
import { draw } from './pictures'

test.each([
  '/static/goods/1.png',
  '/static/icon/close.png',
  '/static/x/constructor',
  '/mall/ic_SearchEmpty.png',
])('nothing of a hostile address gets into the drawing of %s', path => {
  const hostile = '"/><script>alert(1)</script>'
  expect(draw(path)).toMatch(/^<svg [^>]+>.+<\/svg>$/s)
  expect(draw(path.replace('/', `/${hostile}/`))).not.toContain('alert')
  expect(draw(path.replace('.', `${hostile}.`))).not.toContain('alert')
})

test.each([
  ['/static/icon/truck.png', '/static/images/ic_Truck_hl.png'],
  ['/static/icon/circle-check.png', '/static/icon/circleCheck.png'],
])('%s is found by the words of %s', (plain, worded) => {
  expect(draw(worded)).toBe(draw(plain))
  expect(draw(plain)).not.toBe(draw('/static/icon/qqq.png'))
})

/*
 * Checks that drawings are chosen by address without letting the address into the markup, and that
 * words packed by `picture` come back from `drawArt` as escaped text.
 */
import { expect, test } from 'vitest'
import { drawArt, picture } from './picture'
import { drawByName } from './pictures/byName'

// `constructor` is a property that plain objects inherit, so it must not be taken for a known
// picture.
test.each([
  '/static/goods/1.png',
  '/static/icon/close.png',
  '/static/x/constructor',
  '/mall/ic_SearchEmpty.png',
])('nothing of a hostile address gets into the drawing of %s', path => {
  const hostile = '"/><script>alert(1)</script>'
  expect(drawByName(path)).toMatch(/^<svg [^>]+>.+<\/svg>$/s)
  expect(drawByName(path.replace('/', `/${hostile}/`))).not.toContain('alert')
  // The path without a dot stays unchanged here and is put to the test only by the line before.
  expect(drawByName(path.replace('.', `${hostile}.`))).not.toContain('alert')
})

test.each([
  ['/static/icon/truck.png', '/static/images/ic_Truck_hl.png'],
  ['/static/icon/circle-check.png', '/static/icon/circleCheck.png'],
])('%s is found by the words of %s', (plain, worded) => {
  expect(drawByName(worded)).toBe(drawByName(plain))
  // Without this, the equality above would also hold if both names merely fell back to the same
  // placeholder.
  expect(drawByName(plain)).not.toBe(drawByName('/static/icon/qqq.png'))
})

test('the words of a banner come back out of its address, as text and never as markup', () => {
  const drawn = drawArt(picture.banner('wine-glass grapes', '满 199, 减 30%', '<script>'))
  expect(drawn).toContain('>满 199, 减 30%<')
  expect(drawn).not.toContain('<script>')
  // An unknown motif fails when the address is made, and the error names it.
  expect(() => picture.goods('tea-pot')).toThrow('tea-pot')
})

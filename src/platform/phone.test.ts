/*
 * Runs addresses of several kinds through `openOutside` while `window.open` is stubbed.
 */
import { expect, test, vi } from 'vitest'
import { openOutside } from './phone'

test('only https addresses open outside the app', () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  const refused = [
    'http://a.example/',
    'javascript:alert(1)',
    'intent://scan',
    'file:///etc/hosts',
    '//a.example',
    '',
  ]
  // `filter` keeps those that gave true, so an empty list means that each was refused.
  expect(refused.filter(openOutside)).toEqual([])
  expect(open).not.toHaveBeenCalled()
  expect(openOutside('https://a.example/app.apk?v=2')).toBe(true)
  expect(open).toHaveBeenCalledWith('https://a.example/app.apk?v=2', '_blank', 'noopener')
})

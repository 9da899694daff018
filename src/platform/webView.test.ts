/*
 * Follows one visit to a web page from opening to closing, with a mocked browser plugin.
 */
import { expect, test, vi } from 'vitest'
import { browse } from './webView'

const Browser = vi.hoisted(() => ({ open: vi.fn(), addListener: vi.fn() }))
vi.mock('@capacitor/browser', () => ({ Browser }))

test('an address with Chinese letters opens, until the user closes it', async () => {
  const remove = vi.fn()
  Browser.addListener.mockImplementation(async (_event: string, close: () => void) => {
    // Opening reports the close at once, which works only because `browse` adds its listener
    // first.
    Browser.open.mockImplementation(async () => close())
    return { remove }
  })
  await browse('https://a.example/酒?name=红 酒&b=%25')
  // The existing `%25` is not encoded a second time.
  expect(Browser.open).toHaveBeenCalledWith({
    url: 'https://a.example/%E9%85%92?name=%E7%BA%A2%20%E9%85%92&b=%25',
  })
  expect(remove).toHaveBeenCalledOnce()
})

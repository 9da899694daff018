/*
 * Drives `choosePictures` as on Android, sending the hidden file input by hand the events that a
 * web view would send.
 */
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { choosePictures } from './pictures'

vi.mock('@capacitor/core', () => ({
  Capacitor: { isNativePlatform: () => true, getPlatform: () => 'android' },
}))

const input = () => document.querySelector<HTMLInputElement>('input[type=file]')

async function tap(text: string) {
  const button = [...document.querySelectorAll('button')].find(
    ({ textContent }) => textContent?.trim() === text,
  )
  button?.click()
  await nextTick()
}

test('a refused camera says so and leaves the album; a photo not taken is just that', async () => {
  const chosen = choosePictures()
  await tap('拍摄')
  expect(input()?.capture).toBe('environment')
  // No `visibilitychange` came before, so this cancel counts as a refused camera.
  input()?.dispatchEvent(new Event('cancel'))
  await vi.waitFor(() => expect(document.body.textContent).toContain('没有使用相机的权限'))
  await tap('从相册选择')
  const photo = new File(['x'], 'a.jpg')
  // A file input takes no plain array as its `files`, so a property of the element itself covers
  // the inherited one.
  Object.defineProperty(input(), 'files', { value: [photo] })
  input()?.dispatchEvent(new Event('change'))
  expect(await chosen).toEqual([photo])

  const cancelled = choosePictures()
  await tap('拍摄')
  // Stands for the camera covering the page; the same cancel now gives an empty list.
  document.dispatchEvent(new Event('visibilitychange'))
  input()?.dispatchEvent(new Event('cancel'))
  expect(await cancelled).toEqual([])
})

test('where a cancelled choice makes no sound, the next touch of the page ends it', async () => {
  vi.useFakeTimers()
  // Makes `cancelsSilently` true.
  vi.stubGlobal('CSS', { supports: () => false })
  const chosen = choosePictures({ source: 'album' })
  // The listener for touches is added only after these 1000 ms.
  await vi.advanceTimersByTimeAsync(1000)
  dispatchEvent(new Event('pointerdown'))
  expect(await chosen).toEqual([])
})

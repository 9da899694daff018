/*
 * Takes an open scanner through leaving the app and coming back, with a fake camera in place of
 * the phone's. `inUse` holds the tracks handed out and not yet stopped, so its size tells whether
 * the camera is held.
 */
import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'
import { scanCode } from './scanner'

test('the scanner lets go of the camera in the background, and has it again afterwards', async () => {
  const app = await openApp()
  const inUse = new Set()
  let allowed = true
  navigator.mediaDevices.getUserMedia = async () => {
    if (!allowed) throw new DOMException('', 'NotAllowedError')
    const track: object = Object.assign(new EventTarget(), { stop: () => inUse.delete(track) })
    inUse.add(track)
    return Object.assign(new MediaStream(), { getVideoTracks: () => [track as MediaStreamTrack] })
  }
  const scanned = scanCode()
  await app.settle()
  expect(inUse.size).toBe(1)

  await app.leave()
  expect(inUse.size).toBe(0)
  allowed = false
  await app.comeBack()
  expect(app.text()).toContain('没有使用相机的权限')

  await app.leave()
  allowed = true
  // Each return asks for the camera anew, so a permission given meanwhile clears the message
  // without reopening the scanner.
  await app.comeBack()
  expect(app.text()).not.toContain('没有使用相机的权限')
  expect(inUse.size).toBe(1)
  await app.scan('6901234567892')
  expect(await scanned).toBe('6901234567892')
  expect(inUse.size).toBe(0)
})

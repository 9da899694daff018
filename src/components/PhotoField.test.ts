/*
 * Mounts the photo field on a bare element, with the sandbox in place of the server, and follows
 * two chosen pictures. One upload is made to fail, is then sent again, and at last the picture
 * that was there from the start is deleted. The test plays the parent: it writes each update back
 * into `addresses`, which the field reads as its model.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { createApp, h, nextTick, ref } from 'vue'
import { choosePictures } from '@/testing/chooseFiles'
import { sandboxFetch } from '@/testing/sandboxFetch'
import { control } from '../../sandbox'
import PhotoField from './PhotoField.vue'

afterEach(() => {
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
})

test('a picture counts once it is stored; a failed one can be sent again', async () => {
  vi.stubGlobal('fetch', sandboxFetch([]))
  choosePictures('a.png', 'b.png')

  const addresses = ref(['/oss/first.png'])
  const busy: (boolean | undefined)[] = []
  const place = document.body.appendChild(document.createElement('div'))
  createApp(() =>
    h(PhotoField, {
      modelValue: addresses.value,
      'onUpdate:modelValue': (now: string[]) => {
        addresses.value = now
      },
      'onUpdate:busy': (now?: boolean) => {
        busy.push(now)
      },
    }),
  ).mount(place)
  const tap = (selector: string) => place.querySelector<HTMLElement>(selector)?.click()

  // Has to come before the tap, because choosing pictures starts their uploads.
  await control('nextCall', { path: '/upload/uploadFile.json', state: 402 })
  tap('[aria-label="添加图片"]')
  await vi.waitUntil(() => busy.at(-1) === false)
  expect(busy).toEqual([true, false])
  // The first address and one of the two new ones; the failed upload adds none until its retry
  // makes it three.
  expect(addresses.value).toHaveLength(2)

  tap('button.state')
  await vi.waitUntil(() => addresses.value.length === 3)

  tap('[aria-label="删除图片 1"]')
  await nextTick()
  expect(addresses.value).toHaveLength(2)
  expect(addresses.value).not.toContain('/oss/first.png')
})

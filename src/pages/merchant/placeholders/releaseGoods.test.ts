import { expect, test } from 'vitest'
import { choosePictures } from '@/testing/chooseFiles'
import { openApp } from '@/testing/openApp'

test('a description takes the pictures that were stored, and leaves out one that failed', async () => {
  const app = await openApp('/packagesA/releaseGoods/main')
  await app.tap('商品描述')
  choosePictures('a.png', 'b.png')
  await app.control('nextCall', { path: '/upload/uploadFile.json', lost: true })
  await app.tap('添加图片')
  await app.tap('插入文本')
  expect([...document.querySelectorAll('.page img, .page textarea')].map(block => block.localName)).toEqual([
    'img',
    'textarea',
  ])
})

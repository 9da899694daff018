import { expect, onTestFinished, test } from 'vitest'
import { choosePictures } from '@/testing/chooseFiles'
import { openApp } from '@/testing/openApp'

test('a receipt’s picture shows once it is stored, and goes after a question', async () => {
  const chooser = choosePictures('receipt.png')
  onTestFinished(() => chooser.mockRestore())
  const app = await openApp('/packagesG/selfHelpPoints/main')
  await app.control('nextCall', { path: '/upload/uploadFile.json', lost: true })
  await app.tap('0/1')
  expect([app.has('图片上传失败'), app.has('0/1')]).toEqual([true, true])

  await app.tap('0/1')
  await app.tap('删除图片')
  await app.tap('取消')
  expect(app.has('0/1')).toBe(false)
  await app.tap('删除图片')
  await app.tap('确定')
  expect(app.has('0/1')).toBe(true)
})

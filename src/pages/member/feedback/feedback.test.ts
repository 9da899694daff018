/*
 * Drives the feedback form through the whole app. Three cases must be stopped before anything is
 * sent, and one goes out with two pictures although its first answer is lost. Both tests fill the
 * form through `write` and leave the submit to the test itself.
 */
import { expect, test } from 'vitest'
import { choosePictures } from '@/testing/chooseFiles'
import { openApp } from '@/testing/openApp'

const advice = '/advise/addAdvise.json'
const tenSigns = '希望能增加夜间配送呀'

async function write(text: string, contact: string) {
  const app = await openApp('/pages/me/main')
  await app.tap('产品建议')
  await app.fill('请填写您想反馈的内容', text)
  await app.fill('请填写QQ、邮件或者电话，方便我们与您联系', contact)
  return app
}

// The rows also fix the order of the checks: blank text is told before a missing contact, and a
// missing contact before short text. `tenSigns.slice(1)` has nine signs, one too few.
test.each([
  ['  ', '', '请填写您想反馈的内容'],
  ['太短', ' ', '请填写您的联系方式'],
  [tenSigns.slice(1), '10001', '您输入的字数少于10个字'],
])('“%s” from “%s” is not sent', async (text, contact, complaint) => {
  const app = await write(text, contact)
  await app.tap('提交')
  expect([app.has(complaint), app.sent(advice)]).toEqual([true, []])
})

test('feedback goes with its pictures, and after a lost answer not again without a question', async () => {
  const app = await write(tenSigns, '10001')
  const chooser = choosePictures('a.png', 'b.png')
  await app.tap('说明图片')
  chooser.mockRestore()
  await app.control('nextCall', { path: advice, lost: true })
  await app.tap('提交')
  // The second tap sends nothing more: one request stands after two taps.
  await app.tap('提交')
  expect(app.sent(advice)).toMatchObject([{ content: tenSigns, imgs: '/oss/upload/1.png,/oss/upload/2.png' }])

  await app.tap('再次提交')
  await app.pass(1000)
  expect(app.path()).toBe('/pages/me/main')
})

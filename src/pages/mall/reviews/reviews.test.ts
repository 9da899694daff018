/*
 * Fills in the review form of an order with two goods, sends it, and checks the post and what the
 * order and goods pages show afterwards. openForm makes the order and leads to the form; from
 * there the tests part into slow photos, posts that are lost or unanswered, and orders reviewed
 * elsewhere. The number of posts matters as much as the message, since it shows whether a review
 * went out again.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { choosePictures } from '@/testing/chooseFiles'
import { control, openApp } from '@/testing/openApp'

const phone = '13800000022'
const detail = '/packagesC/exchangeOrderDetail/main'
const post = '/goodsdiscuss/addGoodsDiscuss.json'

afterEach(() => vi.restoreAllMocks())

async function openForm() {
  const lines = [{ goodsId: 503 }, { goodsId: 502 }]
  // The id exists only after before has made the order, so the address is a function of that
  // result.
  const app = await openApp(({ id }) => `${detail}?id=${id}`, {
    phone,
    before: () => control<{ id: number }>('makeOrder', { phone, status: 4, lines }),
  })
  await app.tap('去评价')
  return app
}

test('each line gets its own stars, words and photos, and the goods show them', async () => {
  const app = await openForm()
  // The last number picks among equal labels, counted from 0: 1 is the second goods, 2 the row for
  // logistics. Three stars are sent as 60 and one as 20, while rows left alone go out as 100.
  await app.tap('3星', 1)
  await app.tap('1星', 2)
  await app.fill('请客观填写您的评价', '茶汤清亮 & 耐泡', 1)
  choosePictures('a.png')
  await app.control('nextCall', { path: '/upload/uploadFile.json', slow: 1000 })
  await app.tap('说明图片')
  // Submitted while the upload still has its 1000 ms to go: the post has to wait for it, or imgs
  // would lack the photo.
  await app.tap('提交')
  await app.pass(3000)

  const [sent] = app.sent(post)
  expect(sent).toMatchObject({ logisticsScore: '20', serviceScore: '100' })
  expect(JSON.parse(String(sent?.extList))).toEqual([
    { goodsId: 503, goodsScore: 100, content: '', imgs: [] },
    { goodsId: 502, goodsScore: 60, content: '茶汤清亮 & 耐泡', imgs: [expect.any(String)] },
  ])
  expect([app.path(), app.has('去评价')]).toEqual([detail, false])
  await app.open('/packagesC/conversionDetail/main', { id: 502 })
  expect(app.text()).toContain('茶汤清亮 & 耐泡')
})

test('a stalled line holds the form until the first photo has failed, not for each of them', async () => {
  const app = await openForm()
  choosePictures('a.png', 'b.png', 'c.png')
  await app.control('nextCall', { path: '/upload/uploadFile.json', slow: 100_000, times: 3 })
  await app.tapAll('说明图片', '提交')
  // The uploads would answer only after 100 s, so at 60 s the form has given up by itself.
  await app.pass(60_000)
  expect(app.has('上传失败，请重试或删除后再提交')).toBe(true)
  // Index 0 each time, because the remaining photos move up when one is removed.
  for (let photo = 0; photo < 3; photo++) await app.tap('×', 0)
  await app.tap('提交')
  expect(app.sent(post)).toHaveLength(1)
})

test('a review that was lost may be sent again; one without an answer is found', async () => {
  const app = await openForm()
  await app.control('nextCall', { path: post, lost: true })
  await app.tap('提交')
  await app.pass(6000)
  expect(app.text()).toContain('结果还不确定')
  // This time the review arrives and only the answer is missing, so success can't be read from the
  // reply.
  await app.control('nextCall', { path: post, unanswered: true })
  await app.tap('提交')
  expect([app.has('提交成功'), app.sent(post).length]).toEqual([true, 2])
})

test('words that were changed after the review had arrived are not called sent', async () => {
  const app = await openForm()
  await app.control('nextCall', { path: post, lost: true })
  await app.tap('提交')
  await app.pass(6000)
  // Marks the order as reviewed, as if the lost post had arrived. The next submit has to notice
  // that before posting, which the single call proves.
  await app.control('stepOrder', { id: app.made.id, step: 'review' })
  await app.fill('请客观填写您的评价', '再补一句')
  await app.tap('提交')
  expect([app.has('之后修改的内容没有提交'), app.sent(post).length]).toEqual([true, 1])
})

test('an order that was reviewed meanwhile offers no form', async () => {
  const app = await openForm()
  await app.control('stepOrder', { id: app.made.id, step: 'review' })
  await app.pullDown()
  expect([app.has('该订单未完成或已评价'), app.has('提交')]).toEqual([true, false])
})

test("a review stands first in the goods' list, and its detail gives way to the goods", async () => {
  const app = await openForm()
  await app.tap('4星', 0)
  // The tags have to come out as typed text, not as markup.
  await app.fill('请客观填写您的评价', '<b>薄而透</b>')
  await app.tap('提交')
  await app.pass(3000)
  await app.open('/packagesC/conversionDetail/main', { id: 503 })
  const count = /商品评价（(\d+)）/.exec(app.text())?.[1]
  await app.tap('查看全部')
  // The count read on the goods page has to agree with the list's heading, and the new review
  // follows straight after it.
  expect(app.text()).toMatch(new RegExp(`全部评价 \\(${count}\\)\\s*商品好评度 \\d+%\\s*方以南`))
  await app.tap('查看评价详情', 0)
  expect(['<b>薄而透</b>', '4.5星', '￥39.90', '掌柜回复'].map(app.has)).toEqual([true, true, true, false])
  await app.tap('白瓷品茗杯')
  await app.back()
  expect(app.path()).toBe('/packagesF/supplierGoodsEvaluateList/main')
})

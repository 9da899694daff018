/*
 * Buys goods in a group, alone and as a set meal, and saves a goods poster, checking the amounts
 * on the payment page and in the order. The group test needs two customers in turn: the second can
 * join only through the group's mark, taken from the first one's address.
 */
import { readFile } from 'node:fs/promises'
import { expect, test } from 'vitest'
import { pickUpPhone } from './phone'

const goodsPage = '/packagesC/conversionDetail/main'
const towel = `${goodsPage}?id=522`

test('a group is opened, and joined by its link at the group price; alone the goods cost the single price', async () => {
  const leader = await pickUpPhone()
  await leader.openAs('13800000021', towel)
  await leader.tap('开团', '浴巾', '确认')
  await leader.sees('立即支付,即可开团成功', '-¥70.90')
  await leader.tap('支付')
  await leader.sees('拼团已支付', '-￥70.9')
  await leader.tap('拼团详情')
  // The mark has to be read before this phone is put away, and the address carries it only once
  // the details have opened.
  await leader.page.waitForURL(/groupFlag=/)
  const [group] = /groupFlag=\w+/.exec(leader.page.url()) ?? []
  await leader.putAway()

  const { openAs, open, tap, sees, putAway } = await pickUpPhone({ another: true })
  await openAs('13800000022', `${towel}&${group}`)
  await sees(/仅剩2个人名额/)
  await tap('参与拼团', '确认')
  await sees('为您加入仅差2人的团', '-¥30.30')
  await tap('支付')
  await sees('拼团已支付', '团员', '-￥30.3')

  await open(towel)
  await tap('单买', '确认')
  await sees('-¥39.00')
  await tap('支付')
  await sees('订单编号', '-￥39')
  await putAway()
})

test('a set meal is bought with a variant for each dish', async () => {
  const { screen, openAs, tap, sees, putAway } = await pickUpPhone()
  await openAs('13800000021', `${goodsPage}?id=501`)
  // The meal starts at 387.9; the variants chosen below raise it to 417.9, the sum then paid.
  await screen.getByText('387.9').click()
  await tap('100g-罐装', '100g-礼盒', '确认', '粉青', '梅子青', '确认')
  await sees('417.9')
  await tap('购买套餐')
  await sees('套餐优惠金额', '-¥417.90')
  await tap('支付')
  await sees('订单编号', '100g-礼盒', '梅子青', '白瓷品茗杯', '-￥417.9')
  await putAway()
})

test('the poster of goods is drawn and saved as a picture', async () => {
  const { page, openAs, tap, putAway } = await pickUpPhone()
  await openAs('13800000021', `${goodsPage}?id=502`)
  await tap('赚', '生成海报')
  // The wait is set up before the tap, so a quick download is not missed.
  const [saved] = await Promise.all([page.waitForEvent('download'), tap('保存图片到相册')])
  const png = await readFile(await saved.path())
  // A PNG holds its width at byte 16 and its height at byte 20, both big-endian, so the size is
  // read without decoding the picture.
  expect([png.readUInt32BE(16), png.readUInt32BE(20)]).toEqual([2750, 4190])
  await putAway()
})

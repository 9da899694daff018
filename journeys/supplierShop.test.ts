/*
 * Takes a customer through a supplier's shop after reviewing an order for one of its goods. The
 * review comes first because the last steps look for its words under those goods. The steps back
 * in between also check that earlier pages return as they should.
 */
import { test } from 'vitest'
import { control, pickUpPhone } from './phone'

const customer = '13800000022'

test("a supplier's shop: search, category, coupon, favourite; a review is found in the goods' list", async () => {
  const { page, screen, open, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  const { id } = await control('makeOrder', { phone: customer, status: 4, lines: [{ goodsId: 503 }] })
  await openAs(customer, `/packagesF/supplierToEvaluate/main?orderId=${id}`)
  await fill('请客观填写您的评价', '薄得透光')
  await tap('提交')
  await sees('提交成功')
  // The app leaves the form by itself after sending. Without this wait, that move could come after
  // the next page is opened and replace it.
  await page.waitForURL(address => !address.hash.includes('supplierToEvaluate'))

  await open('/packagesF/supplierShopIndex/main?shopId=401')
  await tap('领取')
  await sees('已领')
  await tap('收藏')
  await sees('收藏成功')
  await tap('商铺分类')
  await tap('茶叶饮品')
  await sees('明前龙井')
  await page.goBack()
  await screen.getByText('综合好评').click()
  await sees('开店时间')
  // The favourite was set on an earlier visit to this page, so the pressed button shows that it
  // lasted.
  await screen.getByRole('button', { name: '收藏', pressed: true }).waitFor()
  await tap('店铺名片')
  await sees('微信扫一扫')
  await page.goBack()
  await sees('开店时间')
  await page.goBack()

  await fill('请输入商品名称', '品茗')
  await tap('搜索')
  await sees('商品列表')
  await tap('白瓷品茗杯')
  await screen.getByText('商品评价').click()
  await sees('全部评价', '薄得透光')
  await screen.getByRole('button', { name: '查看评价详情' }).first().click()
  await sees('评价详情', '薄得透光', '白瓷品茗杯')
  await putAway()
})

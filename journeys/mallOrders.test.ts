/*
 * Follows orders of goods from the list to their end, once to review and deletion and once to a
 * refund. The customer acts on the screen while `control` plays the merchant, shipping or
 * agreeing. The first test watches one card in the list and the second compares the wallet before
 * and after.
 */
import { expect, test } from 'vitest'
import { addFiles, control, pickUpPhone } from './phone'

/** A customer without orders. */
const phone = '13800000022'
const list = '/packagesC/exchangeOrder/main'

test('an order goes from unpaid to reviewed and deleted, its card following; page 2 misses none', async () => {
  const { page, screen, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  // These eleven and the unpaid one below make twelve, of which one is deleted.
  for (let made = 0; made < 11; made++)
    await control('makeOrder', { phone, daysAgo: 1, lines: [{ goodsId: 503 }] })
  const { id } = await control('makeOrder', { phone, status: 0 })
  await openAs(phone, list)
  const cards = screen.locator('.card').filter({ hasText: '总价' })
  // The locator is evaluated anew at each use, so it finds this order's card after every redraw.
  // It must match a single card, as Playwright refuses to click on several.
  const card = cards.filter({ hasText: '明前龙井' })
  const open = () => card.getByText('明前龙井').click()
  const cardSays = (text: string) => card.getByText(text, { exact: true }).waitFor()

  await card.getByText('去支付').click()
  await tap('确认支付')
  await cardSays('已付款')

  await control('shipOrder', { id, emsName: '顺达快递', emsCode: 'SD20260001' })
  await open()
  await tap('查看实物物流')
  await sees('快递单号：SD20260001')
  await tap('我知道了')
  await tap('实物确认收货')
  await tap('确定')
  await sees('收货成功')
  // Going back does not reload the list, so the card itself has to take over the new state.
  await page.goBack()
  await cardSays('已完成')

  await card.getByText('去评价').click()
  await screen.getByRole('radiogroup', { name: '描述相符' }).getByRole('radio').nth(3).click()
  await fill('请客观填写您的评价', '豆香很足')
  await tap('提交')
  await sees('提交成功')
  await cardSays('已完成')
  await card.getByText('去评价').waitFor({ state: 'detached' })

  await card.getByText('删除').click()
  await tap('确认删除')
  await card.waitFor({ state: 'detached' })
  // Each try scrolls to the last card to call up more. Deleting a card moves the later orders up
  // by one place; a second page counted from the old places would skip one and the number would
  // stay below 11.
  await expect
    .poll(async () => {
      await cards.last().evaluate(last => last.scrollIntoView())
      return cards.count()
    })
    .toBe(11)
  await putAway()
})

test('a line is returned with two photos, taken back, returned again and agreed on: all is back', async () => {
  const { page, screen, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  const { token } = await control('signIn', { phone })
  const ask = async (path: string) =>
    (await (await page.request.get(new URL(`/wine/api${path}.json?token=${token}`, page.url()).href)).json())
      .data
  // Asks the server itself, with a token of its own. The page's address serves as base, so call
  // this after the page has been opened.
  const wallet = async () => [
    (await ask('/userBalance/countUserBalance')).balance,
    (await ask('/user/getUserPoint')).point,
  ]
  const { id } = await control('makeOrder', { phone, balance: 5, lines: [{ goodsId: 505 }] })
  await openAs(phone, list)
  await tap('会员纪念杯')
  expect(await wallet()).toEqual([195, 100])

  async function askForRefund(photos: string[]) {
    await tap('申请退款')
    await tap('货物状态', '未收到货', '确认', '退款原因', '发错货', '确认')
    await fill('选填', '颜色不对')
    const buffer = await page.screenshot()
    const files = photos.map(name => ({ name, buffer }))
    await addFiles(page, files, () => tap('添加图片'))
    // The counter shows that the photos have arrived; sending earlier could leave them out.
    await sees(`(${photos.length}/6)`)
    await tap('提交')
    await sees('提交成功！', '退款申请正受理中')
  }

  await askForRefund(['a.png', 'b.png'])
  await tap('退款详情')
  await sees('商家正在处理退款申请', '颜色不对', '上传的凭证')
  expect(await screen.getByLabel(/查看图片/).count()).toBe(2)
  await page.goBack()
  await tap('取消退款')
  await tap('确认')
  await sees('取消成功', '已付款')

  await askForRefund(['c.png'])
  await control('refundOrder', { id, step: 'agree' })
  await tap('退款详情')
  // The ¥12.9 was paid outside the wallet. The wallet gets back ¥5 and 300 points: 195 + 5 = 200
  // and 100 + 300 = 400.
  await sees('退款完成', '¥12.9', '¥5', '300积分')
  await page.goBack()
  await sees('款项及积分已退回到您的账户')
  expect(await wallet()).toEqual([200, 400])
  await putAway()
})

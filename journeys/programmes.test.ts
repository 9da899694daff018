/*
 * Takes a shop through three programmes: a tasting event, a subsidy and a campaign. The shop's
 * half runs through the pages, while `control` plays the approvals and the event itself, so each
 * such call must stand after the application it acts on and before the step that expects its
 * outcome. Figures on the home tab and in the records are then compared with what was entered.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { day, daysAgo } from '../sandbox/core'
import { control, pickUpPhone } from './phone'

/** Answers the file chooser that a tap opens with a picture. */
async function addPhoto(page: Page, tapping: () => Promise<void>) {
  const buffer = await page.screenshot()
  // The wait starts before the tap, since a chooser that opens with nobody waiting for it would be
  // missed.
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), tapping()])
  await chooser.setFiles({ name: 'a.png', mimeType: 'image/png', buffer })
}

test('a tasting event is applied for, approved and proved, and the home tab counts it', async () => {
  const { page, openAs, tap, fill, sees, thing, screen, putAway } = await pickUpPhone()
  await openAs('13800000001')
  await sees(/已用：3桌/)
  await tap('去申请')
  await tap('请选择场次')
  await tap('延安')
  await tap('品鉴会')
  await sees('可申请桌数上限：5桌', '请选择品鉴产品')
  await tap('请选择时间')
  await tap('确认')
  await sees(day(daysAgo(-3)))
  await tap('请选择地址')
  await screen.locator('input[type=search]').fill('知夏')
  await tap('知夏酒店')
  await fill('请输入桌数', '2')
  await tap('请选择品鉴产品')
  await tap('棠月头曲')
  await tap('确定')
  await sees('提交成功', '总部政策')

  await control('reviewSupport')
  await control('holdTasting')
  await screen.getByRole('button', { name: /^品鉴会/ }).click()
  await thing('核销').first().click()
  await addPhoto(page, () => tap('添加图片'))
  await tap('确定')
  await sees('提交核销成功！')
  // `textContent` returns whatever the card holds at that moment, so it is polled until the new
  // state arrives.
  await expect.poll(() => screen.locator('li.card').first().textContent()).toMatch(/已核销.*知夏街.*核销照片/)
  await page.goBack()
  // The 3 tables used at the start and the 2 applied for make 5.
  await sees(/已用：5桌/)
  await putAway()
})

test('a subsidy is applied for, approved, and stands in the records with its invoice', async () => {
  const { page, screen, open, openAs, tap, fill, sees, thing, putAway } = await pickUpPhone()
  await openAs('13800000001', '/subShopPages/pages/subsidyApplication/index')
  await tap('人员')
  await fill('请输入人数', '2')
  await addPhoto(page, () => tap('添加图片'))
  await tap('确定')
  await sees('提交成功', '总部政策')

  await control('reviewSubsidy')
  await tap('人员补贴')
  await expect.poll(() => screen.locator('li.card').first().textContent()).toContain('已通过金额￥8000')
  await page.goBack()
  await sees(/已到账：24000元/)
  // The page takes JSON in its query, so quotes and braces have to be encoded.
  await open(
    `/subShopPages/pages/commonPage/displayDetails?data=${encodeURIComponent('{"type":"subsidy","value":3}')}`,
  )
  await thing('查看图片 1').first().click()
  await sees('保存图片')
  await putAway()
})

test('goods are picked for a campaign in two goes, keep their prices, and are registered', async () => {
  const { screen, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  await openAs('13800000001', '/pages/index/manage')
  await tap('Orvo划算报名')
  await tap('我要报名')
  await tap('Orvo划算活动:')
  await tap(`${day(daysAgo(-12))} 至 ${day(daysAgo(-18))}`)
  await tap('选择商品:')
  await tap('溪山小麦白啤')
  await tap('确定')
  await fill('活动价', '99')
  await tap('选择商品:')
  await fill('请输入商品名称', '龙井')
  await tap('搜索')
  await tap('明前龙井礼盒')
  await tap('确定')
  // This is the second product's field. The first already holds 99, and the check at the end shows
  // that picking again did not clear it.
  await screen.getByPlaceholder('活动价').nth(1).fill('298')
  await tap('提交申请')
  await sees('提交成功', '我要报名')

  await screen.getByRole('tab', { name: '未开始' }).click()
  await screen
    .locator('li.card', { hasText: day(daysAgo(-12)) })
    .getByText('Orvo划算活动')
    .click()
  await sees(/活动价：￥99/, /活动价：￥298/)
  await putAway()
})

/*
 * Takes one new product through application, preview, approval, shelving, a price change and a
 * second application, on a single page. Each stage builds on what the one before it left, so the
 * steps cannot be reordered. The card found by the product's name shows the state after each move,
 * while seesDetail checks the styled text and its picture in the preview and again in the reopened
 * form.
 */
import { expect, test } from 'vitest'
import { control, pickUpPhone } from './phone'

test('goods are applied for, previewed, approved, shelved, repriced, and applied for again with nothing lost', async () => {
  const { page, screen, thing, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  const card = screen.locator('.card').filter({ hasText: '桂花米酒' })
  const tapOnCard = (name: string) => card.getByRole('button', { name, exact: true }).click()
  const detail = screen.locator('.rich-text')
  const picture = async (button: ReturnType<typeof thing>) => {
    // The wait for the chooser starts before the click, or the event could pass unheard. A
    // screenshot of the page serves as a valid PNG, so no image file has to lie on disk.
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button.click()])
    await chooser.setFiles({ name: 'a.png', mimeType: 'image/png', buffer: await page.screenshot() })
  }
  /** How the written detail looks on the screen. */
  async function seesDetail() {
    await detail.getByAltText('图像').waitFor()
    const look = await detail.getByText('秋日限定').evaluate(words => {
      const { fontWeight, color, textAlign } = getComputedStyle(words)
      return [fontWeight, color, textAlign]
    })
    expect(look).toEqual(['700', 'rgb(0, 0, 255)', 'center'])
    expect(await detail.getByAltText('图像').getAttribute('width')).toMatch(/%$/)
  }

  await openAs('13800000001', '/pages/index/manage')
  const onSale = screen.getByRole('button', { name: /销售中/ })
  // Number turns the match into text first, so ['12'] becomes 12. A text without digits gives
  // null, which counts as 0.
  const count = async () => Number((await onSale.textContent())?.match(/\d+/))
  const before = await count()
  await screen.locator('button.all').click()
  await tap('申请新商品')
  await fill('请输入商品名称', '桂花米酒')
  await screen.getByPlaceholder('请选择分类').click()
  await tap('确认')
  await tap('+ 添加规格')
  await fill('规格值', '六瓶装')
  await fill('价格', '168')
  await tap('+ 添加商品标签')
  await page.keyboard.type('手工')
  await picture(thing('添加图片').last())
  await picture(thing('添加图片').first())

  await detail.click()
  await page.keyboard.type('秋日限定')
  // The tools work on a selection, so the words just typed are selected before bold, colour and
  // centring are tapped.
  await page.keyboard.press('ControlOrMeta+a')
  for (const tool of ['加粗', '文字颜色', '居中']) await thing(tool).tap()
  await detail.click()
  // The picture must not go in while the words are still selected, since an insertion can replace
  // a selection. Hence the wait until the click has collapsed it.
  await expect.poll(() => page.evaluate(() => getSelection()?.isCollapsed)).toBe(true)
  await picture(thing('插入图片'))
  await detail.getByAltText('图像').click({ position: { x: 20, y: 20 } })
  // A click on the slider's track sets the picture's width, which seesDetail expects to end in a
  // per cent sign.
  await screen.locator('.van-slider').click({ position: { x: 60, y: 1 } })
  await tap('商品预览')
  await sees('商品介绍', '168', '手工')
  await seesDetail()
  await page.goBack()
  await tap('提交表单')
  await card.getByText('待审核').waitFor()

  await control('reviewGoods')
  await page.goBack()
  await screen.locator('button.all').click()
  await tapOnCard('上架')
  await card.getByText('已上架').waitFor()
  await page.goBack()
  await expect.poll(count).toBe(before + 1)

  await screen.locator('button.all').click()
  await tapOnCard('编辑')
  await fill('原价', '158')
  await tap('保存修改')
  await sees('保存成功')
  await page.goBack()
  await card.getByText('158').waitFor()

  await tapOnCard('修改申请')
  await seesDetail()
  await picture(thing('添加图片').first())
  await tap('插入日期')
  await tap('提交表单')
  await card.getByText('待审核').waitFor()
  await card.getByRole('button', { name: /桂花米酒/ }).click()
  await sees('158', '手工', '1/1', /\d{4}\/\d+\/\d+/)
  await detail.getByAltText('图像').waitFor()
  await sees('秋日限定')
  await putAway()
})

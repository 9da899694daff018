/*
 * Books cases of goods into stock and out again by holding their codes before a simulated camera.
 * Each journey has control make its cases first, scans some of them, and then compares what the
 * app shows with the stock figures or with the state of each case. What showCode puts before the
 * camera stays there, so the order of showing, opening the scanner and confirming decides what is
 * read.
 */
import { expect, test } from 'vitest'
import { showCode } from './camera'
import { control, pickUpPhone } from './phone'

interface Cases {
  codes: [string, string, string]
  texts: [string, string, string]
}

/**
 * Makes three cases and gives two lists in the same order: the codes that the app shows, and the
 * texts that the camera is shown. By default the cases are not in stock yet, ready to be booked
 * in.
 */
const makeCases = (goodsId: number, inStock = false): Promise<Cases> =>
  control('makeCases', { goodsId, count: 3, inStock })
const stateOf = async (code: string) => (await control('findCase', { code })).state

test('cases are booked in with the camera, and the list, the figures and the trace agree', async () => {
  const { openAs, tap, fill, sees, screen, page, putAway } = await pickUpPhone()
  const { codes, texts } = await makeCases(17)
  // Here the strip cuts an odd number of pixels off the camera's picture.
  await page.setViewportSize({ width: 393, height: 852 })
  await page.addInitScript(() => {
    const { play } = HTMLAudioElement.prototype
    HTMLAudioElement.prototype.play = function () {
      // Marks the body once a sound has played to its end, so the test can wait for the scanner's
      // signal although it hears nothing.
      this.onended = () => document.body.setAttribute('data-sounded', '')
      return play.call(this)
    }
  })
  await openAs('13800000001', '/pages/index/manage')
  const inStock = async () =>
    Number.parseInt(await screen.getByRole('button', { name: '浓香白酒' }).innerText(), 10)
  const before = await inStock()

  await tap('采购入库', '新增商品入库', '选择入库仓库', '恒温酒窖', '请选择商品')
  await fill('请输入商品名称', '棠月')
  await tap('搜索', '棠月头曲', '扫码')
  await showCode(texts[0])
  // The code stays in view and is read again, so the count has to remain at 1 while a notice says
  // that it is already entered.
  await sees('扫码结果(共1)', `【${codes[0]}】该条码已录入`)
  await page.locator('[data-sounded]').waitFor()
  await showCode(texts[1])
  await sees('扫码结果(共2)')
  await tap('确定', '保存')
  await sees('保存成功')
  await tap('取消')

  await screen.getByRole('button', { name: 'RK001' }).click()
  await sees('恒温酒窖', codes[0], codes[1])
  await showCode(texts[2])
  await tap('扫码')
  await sees('扫码结果(共3)')
  await tap('确定', '提交')
  await sees('新增商品入库')
  await expect
    .poll(() => screen.locator('article').first().innerText())
    .toMatch(/已入库.*棠月头曲.*入库数量\s*3/s)

  await page.goBack()
  // Two cases came with the first saving and the third was added to the same record later, which
  // makes 3.
  await expect.poll(inStock).toBe(before + 3)
  await tap('首页', '扫码')
  await sees(codes[2], '棠月头曲', '棠溪酒窖入库')
  await putAway()
})

test('cases leave against a paid order; those that were not saved stay in stock', async () => {
  const { openAs, tap, sees, screen, page, putAway } = await pickUpPhone()
  // The order asks for two cases of goods 17. Three are made, so one can be scanned and left
  // unsaved, while those of goods 8 must be turned away.
  const { orderNum } = await control('makeOrder', { kind: 'delivery', lines: [{ goodsId: 17, stock: 2 }] })
  const { codes, texts } = await makeCases(17, true)
  const foreign = await makeCases(8, true)
  async function scan(text: string, result: string) {
    await showCode(text)
    await tap('扫码')
    await sees(result)
    await tap('确定')
  }
  await openAs('13800000001', '/pages/index/manage')
  await tap('商品出库', '新增商品出库', '选择出库订单')
  await screen.getByText(orderNum).click()
  await scan(foreign.texts[0], '不属于当前出库商品')
  await scan(texts[0], '扫码结果(共1)')
  await tap('保存')
  await sees('保存成功')
  // This case is scanned but not saved. It has to survive the reload, and to be dropped once
  // leaving is confirmed.
  await scan(texts[2], '扫码结果(共2)')
  // While the browser still steps back off the scanner's entry in its history, the form would be kept with that one.
  await page.waitForFunction('history.state.at === history.state.page')
  // Short of memory, the phone ends the app behind another one.
  await page.evaluate(() => {
    // A property on the document itself covers the inherited one, so the app takes itself to be in
    // the background when the event arrives.
    Object.defineProperty(document, 'hidden', { value: true })
    document.dispatchEvent(new Event('visibilitychange'))
  })
  await page.reload()
  // The count takes in both the saved case and the unsaved one that was restored.
  await sees('已扫数量:2')
  await page.goBack()
  await sees('当前数据暂未保存')
  await tap('确定')

  await tap('继续出库')
  await scan(texts[1], '扫码结果(共1)')
  await tap('保存')
  await sees('添加成功！', '已保存数量 2')
  await page.goBack()
  await screen.getByRole('button', { name: 'CK001' }).click()
  await tap('提交')
  await sees('新增商品出库')
  // The first two cases were saved and are out. The third was given up and the foreign one
  // refused, so both are still in stock.
  expect(await Promise.all([...codes, foreign.codes[0]].map(stateOf))).toEqual([
    '已出库',
    '已出库',
    '在库',
    '在库',
  ])
  await putAway()
})

/*
 * Fills in the report form and the swap form, each opened on top of a start page, and compares
 * what is sent with what was typed and picked. Stored photos get numbered addresses in the order
 * of their upload, which lets a test tell from the record where each one went. Refusals and
 * missing answers are arranged with `nextCall` just before the tap that they should hit.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { choosePictures } from '@/testing/chooseFiles'
import { type App, openApp } from '@/testing/openApp'

const report = '/subShopPages/pages/barCodeReport/index'
const swap = '/subShopPages/pages/productSwap/index'
const advise = '/advise/addAdvise.json'
const addSwap = '/damageEA/addDamageEA.json'

afterEach(() => vi.restoreAllMocks())

/**
 * Submits and compares just the end of the page's text, because a complaint can have the same
 * words as the field that it is about.
 */
async function complains(app: App, complaint: string) {
  await app.tap('确定')
  expect(app.text().trim().slice(-complaint.length)).toBe(complaint)
}

async function openSwap() {
  const app = await openApp()
  await app.open(swap, { type: 3 })
  choosePictures('a.png')
  return app
}

test('a report asks for what is missing in order, and sends its photos by kind, once', async () => {
  const app = await openApp('', { today: '2026-05-06' })
  await app.open(report)
  choosePictures('a.png')
  await complains(app, '请选择时间')
  await app.tap('时间')
  await app.tap('确认')
  await complains(app, '请输入详细地址')
  await app.fill('请输入详细地址', '城东市场')
  await complains(app, '请输入产品名称')
  await app.fill('请输入产品名称', '棠月头曲')
  // A kind that has its photo counts 1/6, so the first 0/6 left is the kind named in the next
  // complaint.
  for (const name of ['门店照片', '购买凭证', '产品照片', '产品条码照片']) {
    await complains(app, `请上传${name}`)
    await app.tap('0/6', 0)
  }
  await app.tap('1/6', 0)
  await app.tap('确定')
  await app.tap('确定')
  // The fifth upload was added to the first kind, so it stands second: the addresses are joined by
  // kind, not by time of upload.
  const imgs = [1, 5, 2, 3, 4].map(nth => `/oss/upload/${nth}.png`).join()
  expect(app.sent(advise)).toMatchObject([
    { type: '1', adDate: '2026-05-06', adProduct: '棠月头曲', adAddr: '城东市场', imgs },
  ])
  await app.pass(1000)
  expect(app.path()).not.toBe(report)
})

test('a swap of damaged goods needs its order and a stored photo, and can be sent again after a refusal', async () => {
  const app = await openSwap()
  for (const [field, value, complaint = field] of [
    ['请输入相关订单号', 'D1'],
    ['请输入产品名称', '棠月头曲'],
    ['请输入数量', '0'],
    ['请输入原因', '瓶身破损', '请输入调换原因'],
  ] as const) {
    // The complaint is read before its field is filled, which proves the order of the checks. A
    // quantity of 0 counts as filled in, since the next complaint is about the reason.
    await complains(app, complaint)
    await app.fill(field, value)
  }
  await app.control('nextCall', { path: '/upload/uploadFile.json', state: 402 })
  await app.tap('0/6')
  await complains(app, '上传失败，请重试或删除后再提交')
  await app.tap('点此重试')
  await app.control('nextCall', { path: addSwap, state: 402, msg: '订单号不存在' })
  await complains(app, '订单号不存在')
  await complains(app, '提交成功')
  expect(app.sent(addSwap)[1]).toMatchObject({
    type: 1,
    quantity: '0',
    unit: 1,
    voucherImage: '/oss/upload/1.png',
  })
})

test('a swap for other goods drops the photos, and without an answer is sent again only on request', async () => {
  const app = await openSwap()
  await app.fill('请输入相关订单号', 'D1')
  // The photo is picked before the switch to 产品调换, so that the empty `voucherImage` below shows it
  // was dropped.
  await app.tapAll('0/6', '产品调换', '瓶')
  for (const field of ['请输入产品名称', '请输入数量', '请输入原因']) await app.fill(field, '6')
  await app.control('nextCall', { path: addSwap, unanswered: true })
  await app.tap('确定')
  expect(app.text()).toContain('结果还不确定')
  await app.tapAll('确定', '取消')
  // A single record here means that cancelling the question has sent nothing more.
  expect(app.sent(addSwap)).toMatchObject([{ type: 2, unit: 2, orderNumber: 'D1', voucherImage: '' }])
  await app.tapAll('确定', '再次提交')
  expect(app.has('提交成功')).toBe(true)
})

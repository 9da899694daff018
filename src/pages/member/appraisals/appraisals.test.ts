/*
 * Takes appraisal records through their life in the running app: created, edited, viewed and
 * deleted. Lost answers, refusals and changes from another phone are arranged through `control` or
 * by calling the backend directly, behind the open page's back.
 */
import { expect, test } from 'vitest'
import { updateThingCode } from '@/backend/backOffice'
import { delThingCode } from '@/backend/mall'
import { asUser } from '@/session'
import { choosePictures } from '@/testing/chooseFiles'
import { openApp } from '@/testing/openApp'
import { readAppraisals, readDraft } from './appraisal'

const list = '/packagesC/articleCodeList/main'
const add = '/thingCode/addThingCode.json'

test('a new record names all that is missing, and is saved once although the answer is lost', async () => {
  const app = await openApp(list, { today: '2026-05-06' })
  await app.tap('新增一物一码')
  await app.tap('确定')
  expect(['请扫码获取产品编码', '请扫码获取产品箱码', '请上传海报'].map(app.has)).toEqual([true, true, true])

  // Tapped in pairs, a field and then the choice made in it; the date is confirmed as it is
  // offered.
  for (const text of ['客户列表', '贺云舟', '产品名称', '2024年生肖龙茅台酒（整箱）', '生产日期', '确认']) {
    await app.tap(text)
    await app.pass(500)
  }
  await app.fill('扫码获取产品编码', '6900000109018')
  await app.tap('扫描产品箱码')
  await app.scan('XM88002109')
  // The chooser must be replaced before the tap that opens it, and is restored at once so that
  // later tests get the real one.
  const chooser = choosePictures('poster.png')
  await app.tap('0/9')
  chooser.mockRestore()
  expect(app.has('请扫码获取产品箱码')).toBe(false)

  // The record is stored but the answer is lost. The form then looks for one with the same product
  // and case codes, and finding it counts as saved.
  await app.control('nextCall', { path: add, unanswered: true })
  await app.tap('确定')
  await app.pass(1000)
  // An array of one also demands a single request. The test never entered `fileDate`: it is the
  // day the app was opened with.
  expect(app.sent(add)).toMatchObject([{ customName: '贺云舟', fileDate: '2026-05-06', wineGrade: 'AAAAA' }])
  expect(app.text()).toMatch(/2024年生肖龙茅台酒（整箱）\s*XM88002109/)
})

test('an edited record keeps its other values and its poster; viewing changes nothing', async () => {
  const app = await openApp(list)
  await app.tap('编辑', 0)
  await app.fill('请输入备案称重', '948g')
  // For an existing record, the lookup after a lost answer reads it again and compares every value
  // of the draft.
  await app.control('nextCall', { path: '/thingCode/updateThingCode.json', unanswered: true })
  await app.tap('确定')
  await app.pass(1000)

  await app.tap('2018年飞天牌茅台酒')
  expect(app.text()).toMatch(/沈砚秋.*948g.*XM88002100/s)
  expect([app.has('查看图片 1'), app.has('确定')]).toEqual([true, false])
})

test('an edited record keeps what another phone has changed meanwhile', async () => {
  const app = await openApp(list)
  await app.tap('编辑', 0)
  const { imgList, ...record } = await readDraft(1)
  // Saved while the form is open with the older weight. `id` is added because `readDraft` leaves
  // it out, and the posters are joined as the form does it.
  await asUser(updateThingCode, { ...record, id: 1, wineWeight: '951g', imgList: imgList.join() })
  await app.fill('请选择收藏等级', 'AAAA')
  await app.tap('确定')
  await app.pass(1000)
  await app.tap('2018年飞天牌茅台酒')
  // The lookahead rules out `AAAAA`, the default grade, which would match otherwise.
  expect(app.text()).toMatch(/951g.*AAAA(?!A)/s)
})

test('a record is deleted after a question, stays when that is refused, and goes when another phone has deleted it', async () => {
  const app = await openApp(list)
  await app.control('nextCall', { path: '/thingCode/delThingCode.json', state: 402, msg: '记录已存证' })
  // The refusal holds for one call: the first round leaves the record in place, the second deletes
  // it.
  for (const isLeft of [true, false]) {
    await app.tap('删除', 0)
    await app.tap('确定')
    expect(app.has('XM88002100')).toBe(isLeft)
  }

  // Deletes the next record without the page knowing. The page's own attempt then fails, yet the
  // row has to go.
  const [other] = await readAppraisals()
  await asUser(delThingCode, { id: other?.id ?? 0 })
  await app.tap('删除', 0)
  await app.tap('确定')
  expect(app.text()).toMatch(/记录不存在/)
  expect(app.has('XM88002101')).toBe(false)

  await app.tapAll('删除', '确定')
  expect(app.has('暂无一物一码记录')).toBe(true)
})

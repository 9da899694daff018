/*
 * Drives the stock-in list and form in a whole app against the sandbox server, with faults,
 * restarts and other phones. `scanning` and `filledIn` bring the form to a starting point;
 * `signIn` gives a second client that plays a colleague. The tests compare the page with the
 * requests sent and with the state of the cases on the server: 未入库 is free, 入库中 is held by a scan
 * or a saved record, 在库 is submitted. Faults for one path are used up in the order in which they
 * were set.
 */
import { expect, test, vi } from 'vitest'
import type { Page } from '@/backend/records/basics'
import type { SignIn } from '@/backend/records/common/accounts'
import type { OutboundRecord, StockInRecord } from '@/backend/records/outlet/stock'
import { switchTab } from '@/host'
import { leaveSignIn } from '@/pages/common/signIn/leaveSignIn'
import { storeSignIn } from '@/session'
import { control, openApp } from '@/testing/openApp'
import { byPhone } from '../../../../sandbox/subjects/common/people/accounts'
import { printed } from '../../../../sandbox/subjects/outlet/stock/panel'
import { signIn } from '../../../../sandbox/testing'
import { firstPage } from './records'

const list = '/subShopPages/pages/purchaseWarehousing/index'
const form = '/subShopPages/pages/purchaseWarehousing/purchaseRequest'
const hold = '/stockIn/addScanCodeRecord.json'
const release = '/stockIn/delScanCodeRecord.json'
const save = '/stockIn/saveStockInRecord.json'
const submit = '/stockIn/warehousing.json'
const one = 'OV26017000001'
const two = 'OV26017000002'
const three = 'OV26017000003'

/**
 * Asks the sandbox and not the page, so it shows what the server really holds.
 */
const stateOf = async (code: string) => (await control('findCase', { code })).state

/** A new record with these cases scanned, and the scanner still open. */
async function scanning(...codes: string[]) {
  const app = await openApp(list)
  await app.tap('新增商品入库')
  await app.tap('扫码')
  for (const code of codes) await app.scan(printed(code))
  return app
}

async function filledIn(...codes: string[]) {
  // The first 确定 closes the scanner that `scanning` leaves open. Without codes the form has a
  // warehouse and goods but no case.
  const app = await scanning(...codes)
  await app.tapAll('确定', '选择入库仓库', '恒温酒窖', '请选择商品')
  await app.fill('请输入商品名称', '棠月')
  await app.tapAll('搜索', '棠月头曲')
  return app
}

test('the list filters by status and goods, and starts over', async () => {
  const app = await openApp(list)
  // Counts the record numbers in the page's text, one to a card.
  const cards = () => app.text().match(/RK\d+/g)?.length ?? 0
  const all = cards()
  await app.tapAll('状态', '待入库')
  expect([cards(), app.has('继续入库'), app.has('采购入库数量：--')]).toEqual([1, true, true])
  await app.tap('商品')
  await app.fill('请输入商品名称', '没有这种酒')
  await app.tap('搜索')
  expect(app.has('暂无入库记录')).toBe(true)
  await app.tap('重置')
  expect([cards(), app.has('状态')]).toEqual([all, true])
})

test('only a free case counts, and each other text is told apart', async () => {
  const app = await scanning(one)
  await app.control('takeCase', { code: two })
  // Scanned text, and the words that must follow it. The last row expects no words of its own,
  // only that the count stays at 1.
  const said = {
    [printed(one)]: `【${one}】该条码已录入`,
    [printed(two)]: `【${two}】该条码已入库`,
    [printed('OV0')]: '不是有效的箱码',
    'https://example.com/': '参数有误！',
    [`logisticsCode=${three}`]: '扫码结果',
  }
  for (const [text, words] of Object.entries(said)) {
    // Waits until the scanner takes a code again that it has just read; the first row repeats the
    // case from the start.
    await app.pass(2000)
    await app.scan(text)
    expect(app.text()).toContain(words)
    expect(app.text()).toContain('扫码结果(共1)')
  }
  // The repeated case, the link and the bare `logisticsCode` text were sorted out on the phone,
  // without a request to hold them.
  expect(app.sent(hold).map(({ code }) => code)).toEqual([one, two, 'OV0'])
})

test('a case comes into stock once another outlet has shipped it, and its trace tells of both', async () => {
  const app = await filledIn()
  const phone = '13800000002'
  const other = await signIn(phone)
  // The case starts in the stock of the other outlet. It can be held here only when that outlet's
  // stock-out is submitted, not when the case is merely entered in its record.
  const { codes } = await control<{ codes: [string] }>('makeCases', { phone, inStock: true, count: 1 })
  const [code] = codes
  const order = await control('makeOrder', { kind: 'delivery', shopId: 202, lines: [{ goodsId: 17 }] })
  const { data: record } = await other<{ id: number }>('/outbound/saveOutbound', { orderId: order.id })
  const { data } = await other<{ outboundRecord: OutboundRecord }>('/outbound/outboundDetails', record)
  const detailList = [{ skuId: data.outboundRecord.list?.[0]?.skuId, code }]
  await other('/outbound/addOutboundDetail', { ...record, detailList })
  await app.tap('扫码')
  await app.scan(printed(code))
  expect(app.has(`【${code}】该条码已入库`)).toBe(true)

  // This ships the case; the scan before it was still refused as in stock.
  await other('/outbound/outbound', record)
  await app.pass(2000)
  await app.scan(printed(code))
  await app.tapAll('确定', '提交')
  const { data: trace } = await other('/thingCode/getThingRecordList', { logisticsCode: code })
  expect(JSON.stringify(trace)).toMatch(/入库.*出库，发往.*棠溪酒窖入库/)
})

test('a case that stays in view is read once in a second and a half, and the switch ends the scanning', async () => {
  // The second scan follows at once and is passed over silently, without the words for a repeated
  // case.
  const app = await scanning(one, one)
  expect(app.has('该条码已录入')).toBe(false)
  await app.back()
  // The tap on 连续扫码 switches continuous scanning off, so the next scan closes the scanner and
  // still counts.
  await app.tapAll('连续扫码', '扫码')
  await app.scan(printed(two))
  expect([app.has('扫码结果'), app.has('已扫总量:2')]).toEqual([false, true])
})

test('a camera that will not open says so, and the next opening tries again', async () => {
  const app = await scanning()
  await app.tap('确定')
  // Fails a single opening; the next one gets the camera again.
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockRejectedValueOnce(new Error('busy'))
  await app.tap('扫码')
  expect(app.has('扫码模块加载失败，请重新打开！')).toBe(true)
  await app.tapAll('确定', '扫码')
  expect(app.has('扫码模块')).toBe(false)
})

test('the goods chooser goes on after a refused page, and opens at its first page again', async () => {
  const app = await openApp(form)
  await app.tap('请选择商品')
  await app.control('nextCall', { path: '/goods/getShopGoodsPage.json', state: 402, msg: '系统繁忙' })
  await app.tapAll('轻轻上拉', '加载失败，点此重试', '白榆地缸清香', '商品规格：')
  // Page 1, page 2 that is refused, page 2 again by the retry, and page 1 when the chooser is
  // opened anew.
  expect(app.sent('/goods/getShopGoodsPage.json').map(({ curPage }) => Number(curPage))).toEqual([1, 2, 2, 1])
  expect(app.text()).toMatch(/商品：白榆地缸清香.*商品规格：500ml×6瓶/s)
})

test('no case is lost to slow or lost answers, and saving waits for them', async () => {
  const app = await scanning()
  // The first scan gets the slow answer and the second none. The third is answered at once, so the
  // count stands at 1 while two are still being confirmed.
  for (const fault of [{ slow: 4000 }, { unanswered: true }])
    await app.control('nextCall', { path: hold, ...fault })
  for (const code of [one, two, three]) await app.scan(printed(code))
  expect(app.text()).toMatch(/扫码结果\(共1\).*正在确认.*正在确认/s)
  await app.tapAll('确定', '保存')
  await app.pass(4000)
  // The save waited for all three and keeps the order of the scans, although the last was
  // confirmed first.
  expect(app.sent(save)).toMatchObject([{ detailList: [{ code: one }, { code: two }, { code: three }] }])
})

test('a case that never got an answer stops the save, until it has one', async () => {
  const app = await scanning()
  await app.control('nextCall', { path: hold, lost: true, times: 4 })
  await app.scan(printed(one))
  await app.pass(3000)
  await app.tapAll('确定', '保存')
  // Nothing is saved while a case is unconfirmed, not even without that case.
  expect([app.has('还有条码没有得到确认'), app.sent(save)]).toEqual([true, []])
  await app.tap('未确认，点此重试')
  expect(app.has('已扫总量:1')).toBe(true)
})

// The second answer has no message, so the page gives a reason in its own words.
test.each([
  [{ state: 402, msg: '箱码已作废' }, '箱码已作废'],
  [{ state: 502 }, '该条码没有被接受'],
])(
  'a case that is refused while the submission waits stops it, and stays listed: %o',
  async (fault, reason) => {
    const app = await filledIn(one)
    // The refusal comes after 2 seconds, when the submission is already waiting for it.
    await app.control('nextCall', { path: hold, slow: 2000, ...fault })
    await app.tap('扫码')
    await app.scan(printed(two))
    await app.tapAll('确定', '提交')
    await app.pass(5000)
    expect([app.has(`【${two}】没有录入`), app.sent(save)]).toEqual([true, []])
    await app.tap('确定')
    expect(app.text()).toMatch(new RegExp(`${two}\\s*${reason}`))
  },
)

test('a code that never gets an answer can be removed, and is freed although its hold arrived', async () => {
  const app = await scanning(one)
  // These holds do reach the server, so the case is taken there although the page never hears of
  // it. Removing it from the list therefore has to release it as well.
  await app.control('nextCall', { path: hold, unanswered: true, times: 3 })
  await app.scan(printed(two))
  await app.pass(3000)
  await app.tapAll('确定', `删除${two}`, '保存')
  expect(app.sent(save)).toMatchObject([{ detailList: [{ code: one }] }])
  expect(await stateOf(two)).toBe('未入库')
})

test('a scan that arrives after its release is let go by the next form', async () => {
  const app = await scanning()
  // The first hold is on its way for 30 seconds and the two after it are lost, so the page has no
  // answer when the user leaves.
  await app.control('nextCall', { path: hold, slow: 30_000 })
  await app.control('nextCall', { path: hold, lost: true, times: 2 })
  await app.scan(printed(one))
  await app.pass(9000)
  await app.tapAll(`删除${one}`, '确定', '取消')
  expect([app.path(), app.sent(release).length]).toEqual([list, 1])
  await app.pass(30_000)
  // The hold has arrived after the release and nobody wants the case any more. The note on the
  // phone was kept for this, and the next form releases the case by it.
  expect(await stateOf(one)).toBe('入库中')
  await app.tap('新增商品入库')
  expect(await stateOf(one)).toBe('未入库')
})

test('a server that takes a repeated hold for a case in stock does not keep the case', async () => {
  const app = await scanning()
  await app.control('refuseRepeatedHolds')
  // The hold takes effect without an answer, so its repetition meets a case that is already taken.
  // The page must count it as its own instead of believing the refusal.
  await app.control('nextCall', { path: hold, unanswered: true })
  await app.scan(printed(one))
  await app.pass(1500)
  expect([app.has('扫码结果(共1)'), await stateOf(one)]).toEqual([true, '入库中'])
})

test('going back after a save without an answer leaves the saved cases in their record', async () => {
  const app = await scanning(one)
  await app.control('nextCall', { path: save, slow: 15_000 })
  await app.tapAll('确定', '保存')
  // The save has gone through by now, after the page stopped waiting for it. Releasing the case
  // would take it out of its record, so no release may be sent.
  await app.pass(16_000)
  await app.tapAll('取消', '确定')
  expect([app.path(), app.sent(release), await stateOf(one)]).toEqual([list, [], '入库中'])
})

test('a case that two phones have scanned stays in the record of the one that saves it', async () => {
  const app = await scanning(one, two, three)
  const colleague = await signIn('13800000001')
  // The colleague's record now has two of the three cases. Deleting one here only takes it off
  // this list, and going back frees the third alone.
  await colleague('/stockIn/saveStockInRecord', { detailList: [{ code: one }, { code: two }] })
  await app.tapAll(`删除${one}`, '确定')
  expect(app.has('扫码结果(共2)')).toBe(true)
  await app.tapAll('确定', '取消', '确定')
  expect(await Promise.all([one, two, three].map(stateOf))).toEqual(['入库中', '入库中', '未入库'])
})

test('an old note frees what is still loose, and nothing that another phone has saved since', async () => {
  const app = await scanning(one)
  await app.control('nextCall', { path: hold, unanswered: true, times: 4 })
  await app.scan(printed(two))
  await app.pass(3000)
  await app.tapAll('确定', '取消', '确定', '仍要返回')
  const otherPhone = await signIn('13800000001')
  // The note on the first phone still names both cases, but one of them is in a record since. The
  // next form has to ask for the records before it releases anything.
  await otherPhone('/stockIn/saveStockInRecord', { detailList: [{ code: one }] })
  await app.tap('新增商品入库')
  expect([await stateOf(one), await stateOf(two)]).toEqual(['入库中', '未入库'])
})

test('a camera that stops says so', async () => {
  const app = await openApp(form)
  // Stands in for a camera track, so that the test itself can send the event of a camera that
  // stops.
  const track = Object.assign(new EventTarget(), { stop() {} })
  const stream = Object.assign(new MediaStream(), { getVideoTracks: () => [track] })
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockResolvedValueOnce(stream)
  await app.tap('扫码')
  track.dispatchEvent(new Event('ended'))
  await app.settle()
  expect(app.has('相机已停止')).toBe(true)
})

test('going back frees the unsaved cases alone, once, and not when the server refuses', async () => {
  const app = await scanning(one)
  await app.tapAll('确定', '保存', '扫码')
  await app.scan(printed(two))
  await app.back()
  // The refused release keeps the user on the form with the case still listed, so that going back
  // can be tried again.
  await app.control('nextCall', { path: release, state: 402, msg: '系统繁忙' })
  await app.tapAll('取消', '确定')
  expect(app.has(two)).toBe(true)
  await app.back()
  await app.tap('确定')
  await app.pass(1000)
  expect(app.path()).toBe(list)
  // Both attempts name the second case alone; the first is in the saved record.
  expect(app.sent(release)).toMatchObject(Array(2).fill({ code: two, flag: '1' }))
  expect([await stateOf(one), await stateOf(two)]).toEqual(['入库中', '未入库'])
})

test('a page that is closed unasked frees its cases, also one whose answer is still on its way', async () => {
  const app = await scanning(one)
  await app.control('nextCall', { path: hold, slow: 3000 })
  await app.scan(printed(two))
  // Closes the form without its question whether to leave.
  switchTab('/pages/index/manage')
  await app.pass(4000)
  // One release covers both cases. It has to wait for the late hold, or that would take the second
  // case again.
  expect([await stateOf(one), await stateOf(two), app.sent(release).length]).toEqual(['未入库', '未入库', 1])
})

test('cases that the page could not free are freed by the next form, but not those that were saved', async () => {
  const app = await scanning(one)
  await app.tapAll('确定', '保存', '扫码')
  await app.scan(printed(two))
  await app.control('nextCall', { path: save, state: 402, msg: '系统繁忙' })
  // Save and release are both refused, so the second case stays held with only the phone's note to
  // tell of it. The form opened after the restart frees it.
  await app.control('nextCall', { path: release, state: 402, msg: '系统繁忙' })
  await app.tapAll('确定', '保存', '取消', '确定', '扫码')
  await app.reload()
  await app.open(form)
  expect([await stateOf(one), await stateOf(two)]).toEqual(['入库中', '未入库'])
})

test('where the phone ends the app behind another, the form has its entries and its cases again', async () => {
  const app = await filledIn(one)
  // The second case is unconfirmed when the app ends, and still has to count when the form is
  // back.
  await app.control('nextCall', { path: hold, lost: true, times: 3 })
  await app.tap('扫码')
  await app.scan(printed(two))
  await app.pass(3000)
  await app.leave()
  await app.reload()
  await app.comeBack()
  expect(app.text()).toMatch(/恒温酒窖.*棠月头曲.*已扫总量:2/s)
  // From here on the form belongs to a saved record; the second restart has to bring back that
  // record and the newly scanned case.
  await app.tapAll('保存', '扫码')
  await app.scan(printed(three))
  await app.leave()
  await app.reload()
  await app.comeBack()
  expect(app.text()).toMatch(/恒温酒窖.*棠月头曲.*已扫总量:3/s)
  await app.tap('提交')
  await app.pass(1500)
  expect(await Promise.all([one, two, three].map(stateOf))).toEqual(['在库', '在库', '在库'])
})

test('where the phone ends the app over a changed record, no case is booked as the goods from before', async () => {
  const app = await filledIn(one)
  // The goods are changed after the save and this change is not saved. After the restart the form
  // shows the record as the server has it, so the second case must not be added to it: it was
  // scanned for the other goods.
  await app.tapAll('保存', '棠月头曲')
  await app.fill('请输入商品名称', '')
  await app.tapAll('搜索', '岚汀老酒坊酱香')
  await app.tap('扫码')
  await app.scan(printed(two))
  await app.leave()
  await app.reload()
  await app.comeBack()
  expect(app.text()).toMatch(/棠月头曲.*已扫总量:1/s)
})

test('where the phone ends the app after a first save, the form is there again if that was refused, and only then', async () => {
  const app = await filledIn(one)
  await app.control('nextCall', { path: save, state: 402, msg: '仓库盘点中' })
  await app.tap('保存')
  await app.leave()
  await app.reload()
  await app.comeBack()
  expect(app.text()).toMatch(/恒温酒窖.*棠月头曲.*已扫总量:1/s)
  // This save goes through while the app is closed. Bringing the entries back then would make a
  // second record of them.
  await app.control('nextCall', { path: save, slow: 3000 })
  await app.tap('保存')
  await app.leave()
  await app.reload()
  await app.pass(3000)
  await app.comeBack()
  await app.tap('保存')
  // The form is empty and sends nothing: the two saves are the refused one and the slow one.
  expect([app.has('请先扫码或选择商品'), app.sent(save).length]).toEqual([true, 2])
})

test('cases that were scanned before the app has ended are missed by nobody when their record is submitted meanwhile', async () => {
  const app = await filledIn(one)
  await app.tapAll('保存', '扫码')
  await app.scan(printed(two))
  await app.leave()
  const colleague = await signIn('13800000001')
  // The record that the form works on is in stock before the app is back. Its own case went with
  // it; the one scanned later has no record to go to and is freed.
  await colleague('/stockIn/warehousing', { id: app.query()?.id })
  await app.reload()
  await app.comeBack()
  expect(app.has('该记录已提交，刚扫的条码没有保存')).toBe(true)
  await app.tap('确定')
  expect(await Promise.all([one, two].map(stateOf))).toEqual(['在库', '未入库'])
})

test('after an expired session a case that was being scanned still counts; a colleague finds all of them free', async () => {
  const app = await scanning(one)
  // The next request, the hold of the second case, meets the expired session and leads to the
  // sign-in.
  await app.control('expireSession', { phone: '13800000001' })
  await app.scan(printed(two))
  await app.tap('确定')
  expect([app.path(), await stateOf(one)]).toEqual(['/pages/login/account', '入库中'])

  // Signs in past the login form, then leaves the sign-in page the way the app does.
  async function signInAs(phone: string) {
    const { token, user } = await app.control<SignIn>('signIn', { phone })
    storeSignIn(token, user)
    await leaveSignIn()
    await app.pass(4000)
  }
  // The same user gets the form back with both cases, the one scanned during the expiry included.
  await signInAs('13800000001')
  await app.tap('保存')
  await app.pass(1000)
  expect([app.path(), app.has('扫码结果(共2)')]).toEqual([form, true])
  expect(JSON.stringify(app.sent(save))).toContain(two)
  await app.tap('扫码')
  await app.scan(printed(three))

  // Moves the other user into the first outlet, since the phone's notes are kept by outlet and
  // only a colleague may release what they name.
  Object.assign(byPhone('13800000002') ?? {}, { marketId: 1, shopId: 201 })
  await app.control('expireSession', { phone: '13800000001' })
  await app.tapAll('确定', '保存', '确定')
  await signInAs('13800000002')
  // The first case is in a saved record and stays there; the third was only scanned and is freed.
  expect([await stateOf(one), await stateOf(three)]).toEqual(['入库中', '未入库'])
})

test('without a network the user can still leave', async () => {
  const app = await scanning(one)
  // The release fails for want of a network, and the form then offers to leave all the same.
  await app.control('nextCall', { path: release, lost: true })
  await app.tapAll('确定', '取消', '确定', '仍要返回')
  expect(app.path()).toBe(list)
})

test('deleting a case in the scanner frees that one', async () => {
  const app = await scanning(one, two, three)
  await app.tapAll(`删除${two}`, '确定')
  expect([app.has('扫码结果(共2)'), await stateOf(two), await stateOf(three)]).toEqual([
    true,
    '未入库',
    '入库中',
  ])
})

test('submitting checks in order, goes on after a refusal, and ends in the list', async () => {
  const empty = await scanning()
  await empty.tapAll('确定', '保存')
  expect(empty.has('请先扫码或选择商品')).toBe(true)
  await empty.tap('提交')
  expect(empty.has('请选择入库仓库')).toBe(true)
  await empty.tapAll('选择入库仓库', '恒温酒窖', '提交')
  // Once as the empty field and once as the message. The lookahead leaves out the text that asks
  // for a variant.
  expect(empty.text().match(/请选择商品(?!规格)/g)).toHaveLength(2)

  const chosen = await filledIn()
  await chosen.tap('提交')
  // Goods alone may be saved but not submitted: it stops before the save.
  expect([chosen.has('请先扫码'), chosen.sent(save)]).toEqual([true, []])

  const app = await filledIn(one)
  await app.control('nextCall', { path: submit, state: 402, msg: '仓库盘点中' })
  await app.tap('提交')
  expect(app.has('仓库盘点中')).toBe(true)
  // The save before the refused submission went through, so this tap has to go on with that
  // record. The list shows a single one at the end.
  await app.tap('提交')
  await app.pass(1500)
  expect(app.text().match(/RK001\d+\s*\S入库/g)).toEqual([expect.stringContaining('已入库')])
  expect(await stateOf(one)).toBe('在库')
})

test.each([
  [save, { unanswered: true }],
  [save, { slow: 8000 }],
  [submit, { unanswered: true }],
])('a submission whose answer is lost makes one record: %s %o', async (path, fault) => {
  const app = await filledIn(one)
  await app.control('nextCall', { path, ...fault })
  await app.tap('提交')
  // Taps again while the first submission is still waiting, and no second one may come of it.
  await app.tap('提交')
  await app.pass(12_000)
  expect([app.path(), app.sent(save).length, app.sent(submit).length]).toEqual([list, 1, 1])
})

test('a submission that turns up late is told to who submits again', async () => {
  const app = await filledIn(one)
  await app.control('nextCall', { path: submit, slow: 15_000 })
  await app.tap('提交')
  await app.pass(16_000)
  await app.tap('提交')
  // The second tap finds the record already submitted. It neither saves nor submits again, and the
  // form can no longer be changed.
  expect([app.has('该记录已提交'), app.has('保存'), app.sent(save).length]).toEqual([true, false, 1])
})

test('a lost save without cases is not taken for the record that a colleague has begun meanwhile', async () => {
  const app = await filledIn()
  await app.control('nextCall', { path: save, lost: true })
  await app.tap('保存')
  const colleague = await signIn('13800000012')
  // A record without cases has none by which a lost save could be recognised. The newest record is
  // now the colleague's and must not be continued as the user's own.
  await colleague('/stockIn/saveStockInRecord', { totalNumber: 9 })
  await app.pass(6000)
  await app.tap('保存')
  // The filter leaves out the colleague's save, which names no variant. Both of the user's go out
  // without an id, as for a new record.
  expect(app.sent(save).filter(({ skuId }) => skuId)).toMatchObject([{ id: '' }, { id: '' }])
})

test('somebody who works at no outlet cannot hold a case', async () => {
  const app = await openApp(form, { phone: '13800000013' })
  await app.tap('扫码')
  await app.scan(printed(one))
  expect([app.has('该账号还没有开通门店'), await stateOf(one)]).toEqual([true, '未入库'])
})

test('a save that turns up late is continued, with what was scanned since', async () => {
  const app = await scanning(one)
  await app.control('nextCall', { path: save, slow: 15_000 })
  await app.tapAll('确定', '保存')
  await app.pass(16_000)
  await app.tap('扫码')
  await app.scan(printed(two))
  await app.tapAll('确定', '保存')
  // The second save continues the record that the first has made. The case already in it goes
  // along with its own id, the new one without.
  expect(app.sent(save)[1]).toMatchObject({
    id: expect.any(Number),
    detailList: [{ code: two }, { code: one, id: 1 }],
  })
})

test('adding to a record counts what is saved, here and on another phone', async () => {
  const app = await openApp(list)
  const { codes } = await app.control<{ codes: [string, string] }>('makeCases', { goodsId: 25, count: 2 })
  await app.tapAll('继续入库', '扫码')
  await app.scan(printed(codes[0]))
  const colleague = await signIn('13800000001')
  await colleague('/stockIn/addStockInDetail', { id: app.query()?.id, detailList: [{ code: codes[1] }] })
  // An open form reads its record again by itself within these 10 seconds. The colleague's case is
  // in the 3 that are saved; the user's own is still counted apart and makes it 4 after the save.
  await app.pass(10_000)
  expect(app.text()).toMatch(/已保存入库数量：\s*3.*已扫总量:1/s)
  // When such a reading in the background fails, the user is not bothered with it.
  await app.control('nextCall', { path: '/stockIn/stockInDetails.json', lost: true })
  await app.pass(10_000)
  expect(app.has('网络不给力，请稍后重试')).toBe(false)
  await app.tapAll('确定', '保存')
  expect(app.text()).toMatch(/已保存入库数量：\s*4.*已扫总量:0/s)
  await app.tap('已保存入库数量：')
  expect(codes.every(app.has)).toBe(true)
})

test('who adds cases to a record is told that another phone has submitted it', async () => {
  const app = await openApp(list)
  await app.tapAll('继续入库', '扫码')
  await app.scan(printed(one))
  const colleague = await signIn('13800000001')
  await colleague('/stockIn/warehousing', { id: app.query()?.id })
  // The form notices the submission without a tap, and the scanner closes.
  await app.pass(10_000)
  expect(app.text()).toContain('该记录已提交')
  expect(app.text()).not.toContain('扫码结果')
})

test('saving an open form keeps what another phone has added, and nothing that was removed here or there', async () => {
  const app = await scanning(one, two)
  await app.tapAll('确定', '保存')
  const colleague = await signIn('13800000001')
  const { data } = await colleague<{ page: Page<StockInRecord> }>('/stockIn/stockInListPage', firstPage)
  await colleague('/stockIn/addStockInDetail', {
    id: data.page.dataList?.[0]?.id,
    detailList: [{ code: three }],
  })
  // The server now has the second and the third case. The user removes the second and saves with
  // the first still on the screen: only the third may be left, so the save must not simply write
  // back the form's own list.
  await colleague('/stockIn/delScanCodeRecord', { code: one, flag: 1 })
  await app.tapAll(`删除${two}`, '确定', '保存')
  expect(app.has('已扫总量:1')).toBe(true)
  expect(await Promise.all([one, two, three].map(stateOf))).toEqual(['未入库', '未入库', '入库中'])
})

test('what another phone has changed in the record is seen before it is submitted, and stays', async () => {
  const app = await filledIn(one)
  await app.tap('保存')
  const colleague = await signIn('13800000001')
  const { data } = await colleague<{ page: Page<StockInRecord> }>('/stockIn/stockInListPage', firstPage)
  const { list: detailList, ...record } = data.page.dataList?.[0] ?? {}
  // Sends the whole record back with another warehouse and quantity, as a form on the other phone
  // would.
  await colleague('/stockIn/saveStockInRecord', { ...record, detailList, warehouseId: 2010, totalNumber: 7 })
  await app.tap('扫码')
  await app.scan(printed(two))
  await app.tapAll('确定', '提交')
  // The first tap only shows what has changed; the next one submits it.
  expect([app.has('刚在别处修改过'), app.sent(submit)]).toEqual([true, []])
  await app.tapAll('确定', '提交')
  await app.pass(1500)
  // The colleague's warehouse and quantity of 7 are kept, and both scanned cases are in stock.
  expect(app.text()).toMatch(/已入库\s*入库时间.*?门店前仓\s*采购数量7\s*入库数量2/s)
})

test('a record that another phone has submitted takes no more cases, and lets go of the new ones', async () => {
  const app = await filledIn(one)
  await app.tapAll('保存', '扫码')
  await app.scan(printed(two))
  const colleague = await signIn('13800000001')
  const { data } = await colleague<{ page: Page<StockInRecord> }>('/stockIn/stockInListPage', firstPage)
  await colleague('/stockIn/warehousing', { id: data.page.dataList?.[0]?.id })
  await app.tapAll('确定', '提交')
  // The one save is the user's first; the submission found the record closed and sent no other.
  expect([app.has('该记录已提交，刚扫的条码没有保存'), app.sent(save).length]).toEqual([true, 1])
  await app.tap('确定')
  expect([app.has('提交'), await stateOf(one), await stateOf(two)]).toEqual([false, '在库', '未入库'])
})

// In the second case only the save takes effect: the app is gone before it could send the
// submission that follows.
test.each([
  [save, '保存', '入库中'],
  [save, '提交', '入库中'],
  [submit, '提交', '在库'],
])('an app that is closed during %s keeps the record, once, with its cases', async (path, button, state) => {
  const app = await filledIn(one)
  await app.control('nextCall', { path, slow: 3000 })
  await app.tap(button)
  await app.pass(1000)
  // The request has been under way for one second of its three, so the server finishes it without
  // the app.
  await app.reload()
  await app.pass(3000)
  await app.open(list)
  expect(app.text().match(/RK001/g)).toHaveLength(1)
  expect(await stateOf(one)).toBe(state)
})

test('a record that is done only shows, even when it is opened for editing', async () => {
  // The address asks for editing, but the state of the record decides.
  const app = await openApp(`${form}?id=20101&type=edit`)
  expect(app.text()).toMatch(/门店前仓.*OV26/s)
  expect(['提交', '保存', '删除', '是否连续扫码'].filter(app.has)).toEqual([])
})

test.each([
  [list, '/stockIn/stockInListPage.json', '暂无入库记录'],
  [`${form}?id=20101&type=edit`, '/stockIn/stockInDetails.json', '选择入库仓库'],
])(
  'what did not come is not shown as empty, and can be asked for again: %s',
  async (address, path, untrue) => {
    // The fault has to be there before the page opens, since the page reads as it loads.
    const app = await openApp(address, { before: () => control('nextCall', { path, lost: true }) })
    // The second text is what an empty list or a new form would show, which would be untrue here.
    expect([app.has('没有加载成功'), app.has(untrue)]).toEqual([true, false])
    await app.tap('重试')
    expect(app.has('门店前仓')).toBe(true)
  },
)

/*
 * Follows invoices from saved titles through picking an order and applying to the finished
 * document, on a simulated app with a controllable backend. `app.control` and `control` prepare
 * the next answer or change records, so they must come before the tap that they are meant for. In
 * the failure cases "unanswered" means that the backend did the work but its reply is missing, and
 * "lost" that nothing was recorded. The tests for these check that the page tells the two apart by
 * looking the record up.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest'
import { miniProgram } from '@/platform/miniProgram'
import { type App, control, openApp } from '@/testing/openApp'
import { find } from '@/testing/screen'
import { readTitles, titleForm } from './titles'
import { emailTest } from './useApplication'

const phone = '13800000021'
const newcomer = '13800000022'
const firm = '杭州青禾文化传播有限公司'
const titles = '/packagesH/commonlyInvoice/main'
const picking = '/packagesH/invoiceShop/main'
const history = '/packagesH/VBRKHistory/main'
const application = '/fapiao/addFapiaoRecord.json'

const orderCount = (app: App) => app.text().match(/单号：/g)?.length ?? 0

describe('titles', () => {
  test('a title with signs in its name is saved, arrives whole in the form, and takes the default mark', async () => {
    const app = await openApp(titles, { phone })
    // These signs have a meaning in an address, so the name would be cut or altered if it reached
    // the form's query unencoded.
    const name = 'A&B=C?#50% 公司'
    await app.tapAll('添加发票抬头', '保存')
    expect(app.text()).toContain('请填写公司名称')
    await app.fill('请输入公司名称', name)
    await app.tap('保存')
    expect(app.text()).toContain('请填写公司税号')
    await app.fill('请输入纳税人识别号', '913301')
    // Nothing is filled in again before the save, so what was typed has to outlast leaving the
    // app.
    await app.leave()
    await app.comeBack()
    await app.tapAll('设为默认抬头', '保存')
    await app.pass(0)
    // No 默认 stands behind the first two titles: the mark belongs to the new one alone.
    expect(app.text()).toContain(`${firm}个人${name}默认`)

    await app.tap(name)
    expect([app.value('请输入公司名称'), app.value('请输入纳税人识别号')]).toEqual([name, '913301'])
    await app.tapAll('个人/非企业单位', '保存')
    // The number typed while the title was a company's must not go along once it is a person's.
    expect(app.sent('/fapiao/updateFapiaoHead.json')[0]).not.toHaveProperty('billNum')
    expect((await readTitles()).at(-1)).toMatchObject({ title: name, type: 2, status: 1 })
  })

  // The account starts with two titles, one of them already 个人. A lookup by wording alone would
  // find that old one and take a lost request for a saved one. Unanswered gives three titles and
  // returns to the list; lost leaves two and stays on the form.
  test.each([
    ['unanswered', titles, 3],
    ['lost', titleForm, 2],
  ])('a second title of the same wording that is %s', async (fault, path, count) => {
    const app = await openApp(titles, { phone })
    await app.open(titleForm, { type: 2, title: '个人' })
    await app.control('nextCall', { path: '/fapiao/addFapiaoHead.json', [fault]: true })
    await app.tap('保存')
    await app.pass(6000)
    expect([app.path(), (await readTitles()).length]).toEqual([path, count])
  })

  test('a long press deletes and opens nothing; a refusal keeps the title', async () => {
    const app = await openApp(titles, { phone })
    await app.control('nextCall', { path: '/fapiao/delFapiaoHead.json', state: 402, msg: '暂不能删除' })
    // The prepared refusal covers one call only: the first round keeps the card, the second
    // deletes it.
    for (const stays of [true, false]) {
      const card = find(firm, 0)
      card.dispatchEvent(new Event('pointerdown', { bubbles: true }))
      await app.pass(500)
      // A browser sends a click after a long press too. It must not open the title's form, which
      // the unchanged path proves.
      card.dispatchEvent(new MouseEvent('click', { bubbles: true }))
      expect(app.text()).toContain(`是否删除${firm}？`)
      await app.tap('确定')
      expect([app.path(), app.has(firm)]).toEqual([titles, stays])
    }
  })
})

describe('picking an order', () => {
  /** The date sheet opens at today. */
  async function chooseDay(app: App, field: string, day: string) {
    // Moving the clock makes the wanted day "today", so confirming the sheet picks it without
    // scrolling.
    vi.setSystemTime(`${day}T12:00:00`)
    await app.tapAll(field, '确认')
  }

  test('the dates count inclusively and reach later pages, and a hidden choice is none', async () => {
    const app = await openApp<unknown>(picking, {
      phone: newcomer,
      today: '2026-05-20',
      async before() {
        // One order a day from 2026-05-20 back to 2026-05-08, thirteen in all.
        for (let daysAgo = 0; daysAgo < 13; daysAgo++)
          await control('makeOrder', { phone: newcomer, status: 4, daysAgo })
      },
    })
    // This order is chosen first and then hidden by the end date, which is why 下一步 finds no choice
    // further down.
    await app.tap('2026-05-20')
    await chooseDay(app, '终止日期', '2026-05-10')
    // Up to and including the 10th there are the orders of the 8th, 9th and 10th.
    expect(orderCount(app)).toBe(3)
    await chooseDay(app, '起始日期', '2026-05-09')
    // The start date counts as well: the 9th and the 10th remain.
    expect(orderCount(app)).toBe(2)
    await app.tap('下一步')
    expect([app.path(), app.has('请选择需要开发票的订单')]).toEqual([picking, true])
    await app.tap('重置')
    expect(orderCount(app)).toBe(13)
  })

  test('a list that did not come is not called empty', async () => {
    const app = await openApp<unknown>(picking, {
      phone: newcomer,
      before: () => control('nextCall', { path: '/order/getFpOrderList.json', lost: true }),
    })
    // A failed request must offer a retry. Only the real, empty answer after it may be called
    // empty.
    expect(app.has('空空如也哦~')).toBe(false)
    await app.tap('重试')
    expect(app.has('空空如也哦~')).toBe(true)
  })
})

// One separator between word characters is allowed, so "a..b" fails, and a plus sign is no
// separator. The domain needs a dot, and takes no underscore although the part before the @ does.
test.each([
  ['a_1.b-c@mail-1.shop.cn', true],
  ['a+b@shop.cn', false],
  ['a..b@shop.cn', false],
  ['a@shop', false],
  ['a@sh_op.cn', false],
])('the address %s', (address, valid) => expect(emailTest(address)).toBe(valid))

describe('applying', () => {
  // Leaves the app on a form that is ready to send: the ￥15 parking order, the firm as title and a
  // valid address.
  async function filledIn() {
    const app = await openApp<unknown>('/packagesH/invoice/main', { phone })
    await app.tapAll('停车开票', '￥15', '下一步', '选择', firm)
    await app.fill('请输入电子邮箱', 'lin@qinghe.example')
    return app
  }

  test('a parking fee is invoiced to a saved title, followed until it is issued, and not offered again', async () => {
    const app = await filledIn()
    await app.tap('提交')
    // `orderType` 2 stands for a parking order and `type` 1 for a company, which is why the tax
    // number is sent.
    expect(app.sent(application)).toMatchObject([
      { price: '15', orderType: '2', type: '1', title: firm, billNum: '91330100MA0000001X' },
    ])
    expect(app.text()).toMatch(/停车发票 ￥15\.00[\d :-]+申领中/)

    // The record becomes issued while time passes, with no pull-down by the user.
    await app.pass(5000)
    await app.tap('￥15')
    for (const text of ['已开票', '公司税号', '¥15元', '该订单无备注', 'lin@qinghe.example'])
      expect(app.text()).toContain(text)
    await app.tap('包含订单')
    expect(app.text()).toContain('棠溪新天地停车场￥15')
    for (let steps = 0; steps < 4; steps++) await app.back()
    // Back among the parking orders, the invoiced one is gone and the other one is still offered.
    expect([app.has('停车开票'), app.has('￥15'), app.has('￥8')]).toEqual([true, false, true])
  })

  test('an application without an answer is found, and a refused authorisation changes nothing', async () => {
    const app = await filledIn()
    // The application is recorded without a reply, so success can only come from the lookup. The
    // authorisation fails after that and must not take the success back.
    await app.control('nextCall', { path: application, unanswered: true })
    await app.control('nextCall', { path: '/fapiao/getFpAuthurl.json', state: 500 })
    await app.tap('提交')
    expect([app.path(), app.has('发票开具成功')]).toEqual([history, true])
    await app.back()
    await app.tap('提交')
    // The form is spent after its success, so the second tap on 提交 sends nothing.
    expect(app.sent(application)).toHaveLength(1)
  })

  test('a form that was sent shows what was sent, and after a pull-down it is a fresh one', async () => {
    const app = await filledIn()
    await app.tap('提交')
    await app.control('failInvoice')
    await app.back()
    expect([app.value('请输入电子邮箱'), app.has('已提交')]).toEqual(['lin@qinghe.example', true])
    await app.pullDown()
    // Only the pull-down blanks the form and lets it be sent again; going back alone keeps the
    // sent values.
    expect(app.value('请输入电子邮箱')).toBe('')
    await app.fill('请输入电子邮箱', 'lin@shop.example')
    await app.tapAll('选择', firm, '提交')
    expect(app.sent(application)).toHaveLength(2)
  })

  test('an application that was lost is not told as sent because of an earlier one', async () => {
    const app = await filledIn()
    await app.tap('提交')
    await app.back()
    // The first application stays on record for the same order. The page has to remember its id
    // across this pull-down, or the lookup would take it for the second one.
    await app.pullDown()
    await app.fill('请输入电子邮箱', 'lin@shop.example')
    await app.tapAll('选择', firm)
    await app.control('nextCall', { path: application, lost: true })
    // The first success toast lasts 2000 ms and would otherwise still be on the screen when its
    // absence is checked.
    await app.pass(2000)
    await app.tap('提交')
    await app.pass(6000)
    expect([app.has('发票开具成功'), app.has('结果还不确定')]).toEqual([false, true])
  })

  test('a failed invoice of the same order is not taken for an application that was lost', async () => {
    const app = await filledIn()
    await app.tap('提交')
    await app.control('failInvoice')
    // A newly opened form knows of no earlier application, so here the failed status alone keeps
    // the old record from matching.
    await app.open(picking, { method: 'car' })
    await app.tapAll('￥15', '下一步', '个人/非企业单位', '选择', '个人')
    await app.fill('请输入电子邮箱', 'lin@qinghe.example')
    await app.control('nextCall', { path: application, lost: true })
    await app.tap('提交')
    await app.pass(6000)
    expect(app.text()).toContain('结果还不确定')
    await app.tap('提交')
    // After an uncertain result the form can be sent again. The new record stands above the failed
    // one.
    expect(app.text()).toMatch(/申领中.*￥15\.00[\d :-]+失败/)
  })

  test('a host that opens the invoice service has the invoice put into its card holder', async () => {
    // The card holder request is sent only if `open` resolves to true, which the spy arranges.
    const open = vi.spyOn(miniProgram, 'open').mockResolvedValue(true)
    // Restored even if the test fails, so later tests get the real method.
    onTestFinished(() => open.mockRestore())
    const app = await filledIn()
    await app.tap('提交')
    expect(open).toHaveBeenCalledWith({ appId: 'sandbox-invoices', path: expect.stringContaining('auth') })
    expect(app.sent('/fapiao/addWxKabao.json')).toHaveLength(1)
  })

  test('a title that is added on the way is offered at once, and what was typed stays', async () => {
    const app = await openApp<unknown>('/packagesH/writeVBRK/main', { phone: newcomer })
    // The address has no dot in its domain on purpose. The format message at the end proves that
    // the text survived, as an emptied box would be reported as missing instead.
    await app.fill('请输入电子邮箱', 'lin@qinghe')
    await app.tapAll('个人/非企业单位', '选择', '确定')
    await app.fill('请输发票抬头', '林晚')
    await app.tap('保存')
    await app.pass(0)
    await app.tapAll('选择', '林晚', '提交')
    expect([app.has('邮箱格式有误'), app.sent(application)]).toEqual([true, []])
  })
})

test('a document that does not come says so', async () => {
  const app = await openApp('/packagesH/VBRKDetail/main?id=5003', { phone })
  // This title is a person's, so the label is 发票抬头 and no tax number is shown.
  expect([app.has('发票抬头'), app.has('公司税号')]).toEqual([true, false])
  // Replaced only after the page has loaded, so that just the document is refused.
  vi.stubGlobal('fetch', async () => new Response('', { status: 404 }))
  await app.tap('电子发票')
  expect(app.text()).toContain('发票下载失败')
})

/*
 * Checks how a shop registers for campaigns: which goods may be edited and when, how the list
 * changes its tabs, and how the form behaves when an answer is lost or refused. The form looks up
 * what the server holds after a lost answer, so these tests count the requests as well as reading
 * the text. Most open the app on a fixed day, because the campaigns on offer or the right to edit
 * depend on it.
 */
import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'
import { formPage, isPartActiv } from './registration'

const list = '/subShopPages/pages/activityRegistration/index'
const submit = '/api/timeLimitDiscount/submitRegistration.json'
const update = '/timeLimitDiscount/updateTimeLimit.json'

test('goods may be edited until the eve of the campaign', async () => {
  await openApp(list, { today: '2026-12-30T23:50:00' })
  const starts = ['2026-12-31', '2027-01-01', '待定']
  // Ten minutes before midnight on 30 December, the day after tomorrow is 2027-01-01, so the 31st
  // is too early and the 1st is just allowed. The undecided "待定" would sort after any digit, so
  // only the date pattern keeps it out.
  expect(starts.map(start => isPartActiv({ id: 1, timeRange: `${start} 至 2027-01-07` }))).toEqual([
    false,
    true,
    false,
  ])
})

test('a tab asks for its status, by a tap or a swipe; a drag on the pictures is no swipe', async () => {
  const app = await openApp(list)
  const swipeOn = (selector: string) => {
    const touch = (type: string, clientX: number) => {
      const touches = [{ clientX, clientY: 0 }]
      // A plain event with the touch lists attached stands in for a real touch. It has to bubble,
      // so that a listener further up gets it; the finger moves 200 pixels to the left.
      const event = Object.assign(new Event(type, { bubbles: true }), { touches, changedTouches: touches })
      document.querySelector(selector)?.dispatchEvent(event)
    }
    touch('touchstart', 300)
    touch('touchend', 100)
    return app.settle()
  }
  await app.tap('进行中', 0)
  expect(['共3件', '查看全部', '编辑商品'].filter(app.has)).toEqual(['共3件', '查看全部'])
  await swipeOn('.strip')
  await swipeOn('li.card')
  expect(['共2件', '查看全部', '编辑商品'].filter(app.has)).toEqual(['共2件', '编辑商品'])
  // Opening, the tap and the swipe on the card account for these three requests; the swipe on the
  // picture strip has added none.
  expect(app.sent('/timeLimitDiscount/myTimeLimitListPage.json').map(({ status }) => status)).toEqual([
    '',
    '1',
    '2',
  ])
})

test('goods picked in two goes keep their prices; a lost answer registers once, and the list shows it', async () => {
  const app = await openApp(list, { today: '2026-05-01' })
  await app.tap('我要报名')
  await app.tap('提交申请')
  expect(app.text()).toContain('请选择Orvo划算的活动时间!')
  await app.tap('Orvo划算活动:')
  await app.tap('2026-05-13 至 2026-05-19')
  await app.tap('提交申请')
  expect(app.text()).toContain('请选择参加Orvo划算的商品!')

  for (const name of ['溪山小麦白啤', '明前龙井礼盒']) {
    await app.tap('选择商品:')
    expect(app.value('请输入商品名称')).toBe('')
    await app.fill('请输入商品名称', name)
    await app.tap('搜索')
    await app.tap(name)
    await app.tap('确定')
    // The first round finds the price empty and types 99. The second finds that 99 still there and
    // types nothing, so the second item goes out with an empty price.
    if (!app.value('活动价')) await app.fill('活动价', '99')
  }
  await app.control('nextCall', { path: submit, unanswered: true })
  await app.tap('提交申请')
  await app.pass(8000)
  // After the lost answer the form looks for a registration with the same first day instead of
  // sending again, so a single request remains.
  expect(app.sent(submit)).toMatchObject([
    {
      id: 4,
      list: [
        { goodsId: 51101, promotion: '99' },
        { goodsId: 51103, promotion: '' },
      ],
    },
  ])
  expect([app.path(), app.has('2026-05-13 至 2026-05-19')]).toEqual([list, true])
})

test('a price typed after a lost answer is not said to be registered', async () => {
  const app = await openApp(formPage, { today: '2026-05-01' })
  await app.tapAll('Orvo划算活动:', '2026-05-13 至 2026-05-19', '选择商品:', '溪山小麦白啤', '确定')
  await app.fill('活动价', '99')
  await app.control('nextCall', { path: submit, unanswered: true, late: 1000 })
  await app.tap('提交申请')
  // The registration arrives, but three look-ups in a row fail, so the form can tell neither
  // success nor failure.
  await app.control('nextCall', { path: '/timeLimitDiscount/myTimeLimitListPage.json', lost: true, times: 3 })
  await app.pass(6000)
  expect(app.has('结果还不确定')).toBe(true)
  // The request went out with 99. When the registration is found at the next tap, the 88 has not
  // been sent, and the user has to be told so.
  await app.fill('活动价', '88')
  await app.tap('提交申请')
  expect([app.has('之后修改的内容没有提交'), app.sent(submit).length]).toEqual([true, 1])
})

test('an edit outlives a refusal, and only the shop’s own goods can be changed', async () => {
  const app = await openApp(`${formPage}?id=901&type=edit`)
  // The registration holds several goods, but only one of them gets a price field.
  expect(document.querySelectorAll('input')).toHaveLength(1)
  await app.fill('活动价', '-5')
  await app.tap('提交申请')
  expect([app.has('请输入正确的活动价'), app.sent(update).length]).toEqual([true, 0])
  // The form only demands a price above 0, so 999 is sent and the server refuses it; the typed
  // value has to survive that.
  await app.fill('活动价', '999')
  await app.tap('提交申请')
  expect([app.has('低于原价'), app.value('活动价')]).toEqual([true, '999'])

  await app.tap('删除溪山小麦白啤')
  await app.control('nextCall', { path: update, unanswered: true })
  await app.tap('提交申请')
  await app.pass(8000)
  await app.open(formPage, { id: 901, type: 'view' })
  expect(['溪山小麦白啤', '提交申请', '活动价：'].filter(app.has)).toEqual(['活动价：'])
  // The refused 999 and the deletion make two; the -5 never left the form, and the unanswered
  // deletion was not repeated.
  expect(app.sent(update)).toHaveLength(2)
})

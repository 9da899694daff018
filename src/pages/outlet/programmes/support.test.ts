/*
 * Follows applications for marketing support from the form to approval, and tastings to their
 * proof by photos. The tests concentrate on what happens when an answer is refused, late or lost:
 * nothing may be sent twice, and nothing may be reported as done without grounds. `fillInTrip`
 * leaves a complete trip form that only has to be confirmed.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { choosePictures } from '@/testing/chooseFiles'
import { openApp } from '@/testing/openApp'

const records = '/subShopPages/pages/marketingSupport/index?type=2'
const add = '/marketingSupport/addSupport.json'
const verify = '/marketingSupport/verification.json'

afterEach(() => vi.restoreAllMocks())

async function fillInTrip() {
  const app = await openApp()
  await app.tap('去申请')
  await app.fill('请输入人数', '1')
  await app.tap('请选择场次')
  await app.tap('延安')
  return app
}

test('what is missing is named in order, and a change of type drops what was entered', async () => {
  // Only type 2 has a quota in the link, so the trip that shows first is limited to 0 people and
  // the tasting to 5 tables.
  const app = await openApp('/subShopPages/pages/marketing/index?data=[{"type":"2","quota":5}]', {
    today: '2026-12-30',
  })
  // Confirms the form and returns the complaint, or undefined if there is none. The pattern
  // excludes “请” and spaces, so a match cannot start at a placeholder and run on into the next
  // message.
  const complaint = async () => {
    await app.tap('确定')
    return app.text().match(/请选择[^请\s]+!/)?.[0]
  }
  expect(app.text()).toContain('可申请人数上限：0人')
  expect(await complaint()).toBe('请选择人数!')
  await app.fill('请输入人数', '0')
  expect(await complaint()).toBe('请选择场次!')

  await app.tap('品鉴会')
  expect([app.value('请输入桌数'), app.has('可申请桌数上限：5桌')]).toEqual(['', true])
  expect(await complaint()).toBe('请选择时间!')
  await app.tap('时间')
  await app.tap('确认')
  // The suggested day is three days after today: from 30 December it passes into the new year and
  // gives 2 January.
  expect(app.has('2027-01-02')).toBe(true)
  expect(await complaint()).toBe('请选择地址!')
  expect(app.sent(add)).toEqual([])
})

test('a refusal keeps the form, and the home tab counts the trip once it is approved', async () => {
  const app = await fillInTrip()
  await app.control('nextCall', { path: add, state: 402, msg: '场次已满' })
  await app.tap('确定')
  await app.tap('确定')
  await app.tap('确定')
  // Three taps make two calls: the first is refused, the second is accepted, and the third has
  // nothing left to send.
  expect(app.sent(add)).toHaveLength(2)
  expect(app.sent(add)[1]).toMatchObject({
    type: 1,
    numberOfPeople: '1',
    dictionaryValue: '3',
    dictionaryName: '延安',
    location: '',
  })
  await app.control('reviewSupport')
  await app.pass(1000)
  // One person from an earlier trip and one from this application make 2.
  expect(app.text()).toContain('已用：2人')
})

test.each([
  [{ unanswered: true }, '提交成功'],
  // An earlier trip for one person must not pass for this one.
  [{ lost: true }, '结果还不确定'],
])('an application without an answer is looked up: %o', async (fault, said) => {
  const app = await fillInTrip()
  await app.control('nextCall', { path: add, ...fault })
  await app.tap('确定')
  // Goes forward in steps of 500 ms, at most 24 of them, and stops as soon as the message shows,
  // since it need not stay until the end.
  for (let waited = 0; waited < 12_000 && !app.has(said); waited += 500) await app.pass(500)
  expect([app.has(said), app.sent(add).length]).toEqual([true, 1])
})

test('a tasting is proved by the photos that are stored; sending waits for those on their way', async () => {
  const app = await openApp(records)
  await app.tap('核销')
  choosePictures('a.png')
  await app.control('nextCall', { path: '/upload/uploadFile.json', state: 402, msg: '文件太大' })
  await app.tap('0/9')
  // The failed picture has to block a second attempt as well as the first.
  for (let tap = 0; tap < 2; tap++) {
    await app.tap('确定')
    expect(app.text()).toContain('请重试或删除后再提交')
    await app.pass(2000)
  }
  // With the failed picture removed there is none left, so the complaint changes and still nothing
  // is sent.
  await app.tap('×')
  await app.tap('确定')
  expect([app.has('请上传核销照片'), app.sent(verify)]).toEqual([true, []])

  await app.control('nextCall', { path: '/upload/uploadFile.json', slow: 1000 })
  await app.tap('0/9')
  // Tapped while the picture is on its way. The proof goes out without another tap once the upload
  // is done, and carries only the picture that was stored.
  await app.tap('确定')
  await app.pass(1000)
  expect(app.sent(verify)).toMatchObject([{ imgUrl: '/oss/upload/1.png' }])
  expect(app.text()).toContain('提交核销成功！')
  expect([app.has('待核销'), app.text().match(/核销照片/g)?.length]).toEqual([false, 2])
})

test('a proof whose answer was lost is found, and not offered again', async () => {
  const app = await openApp(records)
  await app.tap('核销')
  choosePictures('a.png')
  await app.tap('0/9')
  await app.control('nextCall', { path: verify, unanswered: true })
  await app.tap('确定')
  await app.pass(6000)
  expect([document.querySelector('.side-button'), app.sent(verify).length]).toEqual([null, 1])
})

test('where the phone ends the app behind another, an application that has been sent meanwhile is not there again', async () => {
  const app = await fillInTrip()
  // Holds up the reading of the list, so that the app is left before that answer comes. The 1500
  // ms below outlast the delay of 1000 ms, and the reload then starts the app afresh.
  await app.control('nextCall', { path: '/marketingSupport/list.json', slow: 1000 })
  await app.tap('确定')
  await app.leave()
  await app.pass(1500)
  await app.reload()
  await app.comeBack()
  // An empty field shows that the draft of the sent application was dropped, and the count that it
  // was not sent again.
  expect([app.value('请输入人数'), app.sent(add).length]).toEqual(['', 1])
})

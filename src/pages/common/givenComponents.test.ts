/*
 * Mounts single components through `showPage` with their props given by hand, and drives them by
 * taps and passing time. The tests look at what the page shows and at what the components emit to
 * their parent. Where a parent has to answer an event, the test plays that part with a `ref`.
 */
import { expect, test, vi } from 'vitest'
import { h, ref } from 'vue'
import { couponTypes } from '@/backend/records/common/coupons'
import AppModal from '@/components/compat/AppModal.vue'
import CountDown from '@/components/compat/CountDown.vue'
import ZUpload from '@/components/compat/ZUpload.vue'
import { choosePictures } from '@/testing/chooseFiles'
import { showPage } from '@/testing/showPage'
import AdData from './coupons/AdData.vue'
import AdvPopup from './links/AdvPopup.vue'
import VerificationCode from './signIn/VerificationCode.vue'

test('a countdown reports its end once, a second after 00:00, also when its timer slept', async () => {
  const countTime = ref({ minute: 1, second: '00' })
  const over = vi.fn()
  const app = await showPage(() => h(CountDown, { countTime: countTime.value, onCountdownOver: over }))
  expect(app.has('01:00')).toBe(true)
  await app.pass(1000)
  expect(app.has('00:59')).toBe(true)

  // Moves the clock on without running timers. The second before, these 57 and the one below make
  // 59, so 00:01 must show: the countdown has to go by the clock, not by counting its ticks.
  vi.setSystemTime(Date.now() + 57_000)
  await app.pass(1000)
  expect(app.has('00:01')).toBe(true)
  await app.pass(1000)
  expect([app.has('00:00'), over.mock.calls.length]).toEqual([true, 0])
  await app.pass(1000)
  // A new `countTime` after the end must neither restart the display nor bring a second report
  // within the five seconds below.
  countTime.value = { minute: 5, second: '00' }
  await app.pass(5000)
  expect([app.has('00:00'), over.mock.calls.length]).toEqual([true, 1])
})

test('the code button asks for one code a minute, and rests after a refusal', async () => {
  const app = await showPage(() => h(VerificationCode, { value: '13800000001' }))
  await app.control('nextCall', { path: '/checkcode/sendCheckCode.json', state: 402, msg: '发送太频繁' })
  await app.tap('获取验证码')
  expect(app.text()).toContain('发送太频繁')

  // The refused request is the first of the two counted calls. This tap goes through straight
  // after it and starts the count at 60.
  await app.tap('获取验证码')
  expect(app.sent('/checkcode/sendCheckCode.json')).toHaveLength(2)
  expect(app.has('60')).toBe(true)
  // The count still stands at 0 after 60 seconds, and the button comes back one second later.
  await app.pass(60_000)
  expect([app.has('0'), app.has('获取验证码')]).toEqual([true, false])
  await app.pass(1000)
  expect(app.has('获取验证码')).toBe(true)
})

test('a dialog can be shown again, whichever way it was closed', async () => {
  const shown = ref(true)
  const ways: string[] = []
  // The parent hides the dialog by clearing `shown`, and `ways` keeps the order in which the
  // events came.
  const close = (way: string) => () => {
    shown.value = false
    ways.push(way)
  }
  const app = await showPage(() =>
    h(
      AppModal,
      { show: shown.value, confirmShow: true, onConfirm: close('confirm'), onClickMask: close('clickMask') },
      () => '顺丰速运',
    ),
  )
  // A tap on the content must not count as one on the mask, or `ways` would begin with
  // "clickMask".
  await app.tap('顺丰速运')
  await app.tap('确定')
  await app.pass(500)
  expect(app.has('顺丰速运')).toBe(false)
  shown.value = true
  await app.settle()
  // Going back closes the dialog too, and is reported as `clickMask`.
  await app.back()
  expect(ways).toEqual(['confirm', 'clickMask'])
})

test('coupons say what they are, and only those that are left can be received', async () => {
  const coupon = {
    type: couponTypes.amountOff,
    minusMoney: 20,
    targetMoney: 100,
    rang: 'all',
    rang1: '1',
    getFlag: 'Y',
    remanent: 1,
  }
  // Both have `getFlag` "Y", so it is `remanent` 0 that marks the second one as gone.
  const voucherList = [
    { ...coupon, id: 1 },
    { ...coupon, id: 2, type: couponTypes.rate, minusMoney: 8.5, rang1: '', remanent: 0 },
  ]
  const receive = vi.fn()
  const app = await showPage(() => h(AdData, { isFlag: true, voucherList, onReceiveck: receive }))
  // With `rang1` alone set, the first coupon names catering and the mall.
  for (const text of ['￥20满100可用', '[餐饮|商城] 全部可用', '8.5折满100可用', '抢空'])
    expect(app.text()).toContain(text)
  await app.tap('领取')
  expect(receive).toHaveBeenCalledWith(voucherList[0])
})

test('adverts go round, also after a shorter list has come', async () => {
  const adverts = ref(['1', '2', '3'].map(imgUrl => ({ imgUrl })))
  const app = await showPage(() => h(AdvPopup, { popupData: adverts.value, popupFlag: true }))
  const picture = () => document.querySelector('img')?.getAttribute('src')
  // Going back from the first advert wraps round to the last.
  await app.tap('上一条')
  expect(picture()).toBe('3')
  // The third advert was showing, a position that the new list lacks, so the first must take its
  // place. A single advert has no arrows.
  adverts.value = [{ imgUrl: '1' }]
  await app.settle()
  expect([picture(), app.has('上一条')]).toEqual(['1', false])
})

test('an upload list keeps its pictures without a parent, says what is too many, and tells each change', async () => {
  const chooser = choosePictures('a.png', 'b.png', 'c.png')
  const changed = vi.fn()
  const app = await showPage(() => h(ZUpload, { maxCount: 2, name: 'proof', onOnListChange: changed }))
  await app.tap('0/2')
  expect(app.has('最多只能上传2张，后1张没有添加')).toBe(true)
  chooser.mockRestore()
  // The last call's first argument is the list, and this takes its second picture, the one that
  // should remain once the first is removed.
  const [[, second]] = changed.mock.lastCall ?? []
  await app.tap('×', 0)
  expect(changed).toHaveBeenLastCalledWith([second], 'proof')
  expect(app.has('1/2')).toBe(true)
})

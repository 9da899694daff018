/*
 * Opens the group detail page against a server that the tests steer, and reads what the page says
 * as a group ends, is shared or is unknown. Each test sets the server up with control, lets time
 * run with app.pass and then checks the text. What control changes must be in place before the
 * pass or tap that makes the page ask. The card's path is checked directly, as invitationCard
 * needs no page.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '@/testing/openApp'
import { watchPosters } from '@/testing/watchPosters'
import { invitationCard } from './invitation'

const phone = '13800000021'
const page = '/packagesG/groupBuyDetail/main'
const groupFlag = 'PT20260002'
const groupCall = '/groupBooking/getGroupBooking.json'

/**
 * The group began a minute ago and has 65 seconds left, which the page shows as 00时01分05秒.
 */
const openEnding = () =>
  openApp(`${page}?groupFlag=${groupFlag}&goodsId=522`, {
    phone,
    before: () => control('timeGroupBuy', { groupId: 2, startsIn: -60, endsIn: 65 }),
  })

test.each([
  ['fails', undefined, /拼团失败!.*\?/s],
  ['was filled unseen', 'fillGroup', /恭喜你拼团成功![^?]*$/s],
])(
  'when the clock runs out nobody is invited any more, and the server is asked until it tells of a group that %s',
  async (_, meanwhile, told) => {
    const app = await openEnding()
    expect(app.text()).toMatch(/还差1人.*剩00时01分05秒自动结束/s)
    if (meanwhile) await control(meanwhile, { groupFlag })
    await app.pass(66_000)
    expect(app.has('邀请码')).toBe(false)
    // While the group still counts as open after its end, useGroup asks again 3000 ms after a
    // reading, so 6000 ms leave room for a second try.
    await app.pass(6000)
    expect(app.text()).toMatch(told)
    expect(['邀请码', '自动结束'].map(app.has)).toEqual([false, false])
  },
)

test('without an answer at the end, a group has neither failed nor succeeded', async () => {
  const app = await openEnding()
  // This loses the reading that the clock's end sets off at 65 seconds, not the page's first one.
  await control('nextCall', { path: groupCall, lost: true })
  await app.pass(66_000)
  expect(['没有加载成功', '拼团失败', '已开团', '邀请码'].map(app.has)).toEqual([true, false, false, false])
})

test('a member’s poster has their own code, and a tap saves it', async () => {
  const seen = watchPosters()
  const app = await openApp(`${page}?groupFlag=PT20260021&goodsId=731`, { phone })
  await app.tap('邀请码')
  expect(decodeURIComponent(seen.drawn.join())).toMatch(
    /3人拼团.*itemId=731&groupFlag=PT20260021&superId=2032/,
  )
  await app.tap('保存图片')
  expect(seen.saved).toHaveLength(1)
})

// Without a goodsType the card falls back to the goods path, where the id is named id and not
// itemId.
test.each([
  [2, '/packagesB/foodDetails/main?itemId=7&groupFlag=PT1'],
  [undefined, '/packagesC/conversionDetail/main?id=7&groupFlag=PT1'],
])('the invitation for goods of type %s leads to %s', (goodsType, path) => {
  expect(invitationCard({ groupFlag: 'PT1', goodsType }, { goodsId: '7', groupFlag: 'PT1' }).path).toBe(path)
})

test('a group that the server does not know says so, and goes back', async () => {
  const app = await openApp('/packagesF/myActive/main', { phone })
  await app.open(page, { groupFlag: 'PT1' })
  expect(app.has('拼团不存在或已过期')).toBe(true)
  await app.pass(2000)
  expect(app.path()).toBe('/packagesF/myActive/main')
})

/*
 * Checks the film pages, from the drawn score to coupons, reviews and an actor's films. The first
 * table calls `scoreOfFilm` directly; the other tests open a page through `openApp`, tap what a
 * user would tap, and then look at the text on the page or at the requests that `app.sent` lists
 * for a path.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '@/testing/openApp'
import { scoreOfFilm } from './film'

const start = { phone: '13800000021' }
const film = (id: number, cinemaId = 1) => `/packagesH/videoDetails/main?movieId=${id}&cinemaId=${cinemaId}`

// The threshold is half of `pointsOfStar`, which is 10: a score of 9 falls below it and becomes
// 100, while 10 is kept. A missing score counts as 0 and so becomes 100 too.
test.each([
  [undefined, 100],
  [9, 100],
  [10, 10],
])('a film’s score of %s is drawn as %i', (movieScore, drawn) => {
  expect(scoreOfFilm({ movieScore })).toBe(drawn)
})

test('half a star of a film’s score is rounded up', async () => {
  await openApp(film(4), start)
  expect(document.querySelector('.score [aria-label]')?.getAttribute('aria-label')).toBe('4星')
})

test.each([
  [2, 2],
  [3, 1],
])('film %i offers more of %i sections: the reviews only from the sixth on', async (id, links) => {
  const app = await openApp(film(id), start)
  // Splitting gives one piece more than the text has matches, hence `links + 1`.
  expect(app.text().split('查看更多')).toHaveLength(links + 1)
})

test('a coupon is claimed beside the film, where the cinema shows coupons', async () => {
  const app = await openApp(film(1), start)
  const taken = app.text().split('已领').length
  await app.tap('领取')
  expect(app.text().split('已领')).toHaveLength(taken + 1)
  await app.open(film(1, 2))
  expect(app.has('已领')).toBe(false)
})

test('all reviews are read until an empty page', async () => {
  const app = await openApp('/packagesH/cinemaComment/main?movieId=1&cinemaId=1', start)
  expect(app.text()).toContain('评分92%')
  for (let times = 0; times < 4; times++) await app.reachBottom()
  expect(document.querySelectorAll('article')).toHaveLength(23)
  // Opening the page and four scrolls make five chances to read, yet just four requests go out:
  // reading ends with the empty page.
  expect(app.sent('/yy/getMovieDiscuss.json')).toHaveLength(4)
  expect(app.text()).toContain('暂无更多数据')
})

test('an actor shows the films of the cinema that the user came from', async () => {
  // The actor's path carries no cinema id, so the cinema's home has to be opened first.
  const app = await openApp('/packagesH/cinemaIndex/main?id=2', start)
  await app.open('/packagesH/cinemaDirector/main?actorId=2')
  expect(app.text().split('上映')).toHaveLength(2)
})

test('only who has seen a film reviews it; the text outlives another app and is sent once', async () => {
  const app = await openApp(film(1), start)
  await app.tap('写影评')
  expect(app.text()).toContain('请观影后再进行评论哟~')
  await app.open(film(2))
  await app.tap('写影评')
  expect(app.sent('/yy/getOrderList.json')).toMatchObject([
    { status: '4', assess: '0', keyword: '葡萄成熟时' },
  ])
  await app.tap('去评价')
  await app.fill('请客观填写您的观影感受', '想去看看那片葡萄园')
  await app.leave()
  await app.comeBack()
  // This has to be set before the tap, because it applies to the next call on that path. The
  // review must still be sent just once although no answer comes.
  await control('nextCall', { path: '/yy/addMovieDiscuss.json', unanswered: true })
  await app.tap('提交')
  await app.pass(1000)
  expect(app.sent('/yy/addMovieDiscuss.json')).toMatchObject([{ videoRating: '100' }])
  expect(app.path()).toBe('/packagesH/cinemaOrder/main')
  expect(app.has('去评价')).toBe(false)
  await app.back()
  expect(app.text()).toContain('想去看看那片葡萄园')
})

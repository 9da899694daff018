/*
 * Reads articles as a user would: marks them, comments, and opens previews and closed drafts. Most
 * tests use article 6, which starts with two comments, so the totals expected after sending follow
 * from that number. Faults set with `nextCall` hit the next call to a path, and `pass` then lets
 * enough time go by for the page to look up what became of it.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '@/testing/openApp'

const detail = '/pagesArticle/articleDetail'
const comment = '/dynamic/commentDynamic.json'

/** Whether the first sign with this label is on, and its number. */
function sign(label: string) {
  // Takes the first match, as the tap at index 0 does. If there is no such button, the number is
  // NaN and the comparison fails.
  const button = document.querySelector(`[aria-label="${label}"]`)?.closest('button')
  return [button?.getAttribute('aria-pressed') === 'true', Number(button?.textContent)] as const
}

test.each([
  ['点赞', '/dynamic/upDynamic.json'],
  ['收藏', '/dynamic/collectDynamic.json'],
  ['赞这条评论', '/dynamic/upComment.json'],
])('%s changes only with what the server has taken', async (label, path) => {
  const app = await openApp(`${detail}?id=6`)
  const [, count] = sign(label)
  // The order matters, as each ending starts from the state the last one left: two failures leave
  // the sign off, the unanswered call turns it on, and the plain one turns it off again.
  const endings = [
    [{ state: 402 }, false],
    [{ lost: true }, false],
    [{ unanswered: true }, true],
    [{}, false],
  ] as const
  for (const [fault, on] of endings) {
    await app.control('nextCall', { path, ...fault })
    await app.tap(label, 0)
    await app.pass(8000)
    expect(sign(label)).toEqual([on, count + Number(on)])
  }
  // The third call is looked up rather than repeated, so there are four calls for four taps.
  expect(app.sent(path).map(({ flag }) => flag)).toEqual(['add', 'add', 'add', 'del'])
})

test('of six answers five show, and the rest on request', async () => {
  const app = await openApp(`${detail}?id=1`)
  expect(app.text()).toMatch(/周启航\s*回复：\s*林晓棠\s*楼主/)
  expect(app.has('记得提前申请')).toBe(false)
  await app.tap('查看更多')
  expect([app.has('记得提前申请'), app.has('查看更多')]).toEqual([true, false])
})

test('an answer to an answer names that one, outlives a refusal, and is counted', async () => {
  const app = await openApp(`${detail}?id=6`)
  await app.tap('实际退回来的很少')
  await app.tap('发送')
  expect(app.has('请输入评论内容!')).toBe(true)
  await app.fill('评论内容', '<b>谢谢</b>')
  await app.control('nextCall', { path: comment, state: 402, msg: '评论太频繁' })
  await app.tap('发送')
  expect(app.value('评论内容')).toBe('<b>谢谢</b>')
  await app.tap('发送')
  // The refused call has index 0 and the repeated one index 1, because the empty attempt before
  // them sent nothing.
  expect(app.sent(comment)[1]).toMatchObject({ dynamicId: '6', parentId: 11 })
  expect(app.text()).toMatch(/共3条评论.*<b>谢谢<\/b>\s*刚刚 · 回复.*评论成功！/s)
})

test.each([
  ['unanswered', true],
  ['lost', false],
])('a comment whose call is %s is told from an equal earlier one', async (fault, taken) => {
  // An equal comment is there before the page opens, so finding the same words on the server does
  // not yet prove that the new one arrived.
  const before = () => control('commentArticle', { dynamicId: 6, content: '好' })
  const app = await openApp(`${detail}?id=6`, { before })
  await app.tap('说点什么...')
  await app.fill('评论内容', '好')
  await app.control('nextCall', { path: comment, [fault]: true })
  await app.tap('发送')
  await app.pass(8000)
  // Two comments at first and the equal one make three; a fourth is there if the call was taken.
  expect(app.has('共4条评论')).toBe(taken)
  expect(app.has('发送')).toBe(!taken)
  expect(app.sent(comment)).toHaveLength(1)
})

test('a comment that turns up late does not pass for the next one', async () => {
  const app = await openApp(`${detail}?id=6`)
  await app.tap('说点什么...')
  await app.fill('评论内容', '第一条')
  await app.control('nextCall', { path: comment, lost: true })
  await app.tap('发送')
  await app.pass(8000)
  // The lost comment appears on the server after the page has given up on it, and the text is then
  // changed.
  await app.control('commentArticle', { dynamicId: 6, content: '第一条' })
  await app.fill('评论内容', '第二条')
  await app.tap('发送')
  // The next attempt finds the first comment and says that the later words were not submitted,
  // instead of reporting success for them.
  expect([app.has('评论成功！'), app.has('之后修改的内容没有提交')]).toEqual([false, true])
  await app.tap('确定')
  await app.tap('发送')
  expect(app.text()).toMatch(/共4条评论.*第二条.*第一条/s)
})

test('a preview reads no comments and changes nothing, but its place opens', async () => {
  const app = await openApp(`${detail}?id=1&isPreview=1`)
  await app.tapAll('点赞', '收藏', '说点什么...', '棠溪新天地')
  // Article 1 has answers, so 暂无评论 shows that they were not asked for.
  expect(['暂无评论', '在地图中打开', '发送'].map(app.has)).toEqual([true, true, false])
  for (const call of ['commentListPage', 'upDynamic', 'collectDynamic'])
    expect(app.sent(`/dynamic/${call}.json`)).toEqual([])
})

test('another shop’s draft stays closed, with a way back', async () => {
  const app = await openApp(`${detail}?id=8`)
  expect(['文章不存在', '返回', '热红酒', '说点什么...'].map(app.has)).toEqual([true, true, false, false])
})

/*
 * Covers the author's side of articles: the list by review state, the form with its goods sheet,
 * and the upload of a video. The list starts with five articles of the user, so the expected
 * numbers of cards count from there. Uploads are numbered as they are stored, and faults set with
 * `nextCall` must come right before the call that they are meant for.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest'
import { choosePictures } from '@/testing/chooseFiles'
import { type App, control, openApp } from '@/testing/openApp'

const list = '/pagesArticle/list'
const form = '/pagesArticle/publishArticle'
const add = '/dynamic/addDynamic.json'
const update = '/dynamic/updateDynamic.json'
const upload = '/upload/uploadFile.json'
const titleField = '填写标题会有更多赞哦'

const cards = () => document.querySelectorAll('.waterfall button').length

async function choose(app: App, tile: string, nth = -1) {
  // The picture is made ready before the tap that asks for it.
  choosePictures('a.png')
  await app.tap(tile, nth)
}

/** A new picture article, ready to be sent. */
async function written() {
  // Starts from the list's 草稿 tab, so that a test can go back and see what the list has become.
  const app = await openApp(list)
  await app.tap('草稿', 0)
  await app.tap('发布文章')
  await app.tap('发布图文')
  await choose(app, '0/1')
  await choose(app, '0/9')
  await app.fill(titleField, '今日到货')
  return app
}

describe('the list', () => {
  test('holds the own articles by their state, twenty at a time', async () => {
    // Sixteen more articles make twenty-one, which is one full page and a single card on the
    // second.
    const before = () => Promise.all(Array.from({ length: 16 }, () => control('makeArticle')))
    const app = await openApp(list, { before })
    expect(cards()).toBe(20)
    await app.reachBottom()
    // Reaching the bottom once more must not ask for a third page; the calls compared at the end
    // would show it.
    await app.reachBottom()
    expect(cards()).toBe(21)
    await app.tap('待审核', 0)
    expect(cards()).toBe(1)
    expect(app.sent('/dynamic/getDynamicPage.json').map(({ examined }) => examined)).toEqual(['', '', '0'])
  })

  test.each([
    ['周末品鉴会', '预览详情'],
    ['桂花艾尔', '预览'],
    ['全城最低价', '预览修改'],
    ['中秋礼盒', '预览修改'],
  ])('“%s” offers %s', async (title, offers) => {
    const app = await openApp(list)
    await app.tap(title)
    // Picks the offered words out of the page's text in their order, so a missing, extra or
    // misplaced action changes the joined string.
    expect(
      app
        .text()
        .match(/预览|详情|修改/g)
        ?.join(''),
    ).toBe(offers)
  })

  test('is not called empty while it has not come', async () => {
    // This user has no articles, so the lost load and the true answer both leave the list without
    // cards, and just the text tells them apart.
    const before = () => control('nextCall', { path: '/dynamic/getDynamicPage.json', lost: true })
    const app = await openApp(list, { phone: '13800000004', before })
    expect(app.has('没有加载成功')).toBe(true)
    await app.tap('全部')
    expect(app.has('暂无文章')).toBe(true)
  })
})

describe('the form', () => {
  test('needs media for everything, and a cover for all but the preview', async () => {
    const app = await openApp(`${form}?type=2`)
    await app.control('nextCall', { path: upload, state: 500 })
    await choose(app, '0/9')
    await app.tap('预览')
    expect(app.has('上传失败，请重试或删除后再提交')).toBe(true)
    await app.tap('点此重试')
    // The picture is stored by now, so the check for media passes and the one for a cover is the
    // next to complain.
    await app.tap('存草稿')
    expect(app.has('请上传封面图')).toBe(true)

    await app.fill(titleField, '还没保存')
    await app.tap('预览')
    // Without an `id` in the address, the page shows the article handed over by the form, not one
    // read from the server.
    expect(app.query()).toEqual({ isPreview: '1' })
    expect(app.text()).toMatch(/林晓棠.*还没保存.*暂无评论/s)
    expect(app.sent(add)).toEqual([])
  })

  test('keeps what was typed after a refusal, sends once, and returns to all articles', async () => {
    const app = await written()
    await app.control('nextCall', { path: add, state: 402, msg: '标题含有敏感词' })
    await app.tap('发布')
    expect(app.has('标题含有敏感词')).toBe(true)
    await app.tap('发布')
    expect(app.has('提交成功，请耐心等待审核！')).toBe(true)
    // The article is saved and the form locked, so this tap sends nothing: the two calls are the
    // refused one and the accepted one.
    await app.tap('存草稿')
    expect(app.sent(add)).toHaveLength(2)
    // The form leaves 2500 ms after success. The list then shows the article waiting for review,
    // although it was left on the drafts.
    await app.pass(2500)
    expect(app.text()).toMatch(/待审核\s*今日到货/)
    expect(cards()).toBe(6)
  })

  test.each([
    ['unanswered', 1],
    ['lost', 2],
  ])(
    'a new article whose call is %s is there once, also when the user leaves early',
    async (fault, calls) => {
      const app = await written()
      await app.control('nextCall', { path: add, [fault]: true })
      await app.tap('存草稿')
      if (fault === 'lost') await app.pass(8000)
      // After an unanswered call the article was found by its cover, so this tap does nothing.
      // After a lost one it brings up a question, since sending a new article twice could create
      // two.
      await app.tap('存草稿')
      if (fault === 'lost') await app.tap('再次提交')
      // Leaves before the 2500 ms are over; the list must hear of the article from the unloading
      // form.
      await app.back()
      expect(app.sent(add)).toHaveLength(calls)
      expect(cards()).toBe(6)
    },
  )

  test('sends back all of an edited article, and does not take a lost change for done', async () => {
    const app = await openApp(`${form}?type=1&id=3`)
    // A real change is needed here: the lookup compares the address, and an unchanged article
    // would look saved even though the call was lost.
    await app.tap('清除地点')
    await app.control('nextCall', { path: update, lost: true })
    await app.tap('发布')
    await app.pass(8000)
    expect(app.has('提交成功')).toBe(false)
    await app.control('nextCall', { path: update, unanswered: true })
    await app.tap('发布')
    expect(app.has('提交成功')).toBe(true)
    // The name, which the form does not edit, comes back from the loaded record, the goods go as
    // ids, and the cleared place goes as empty strings.
    expect(app.sent(update)[1]).toMatchObject({
      id: 3,
      dynamicType: 2,
      examined: 0,
      userName: '林晓棠',
      addr: '',
      lat: '',
      goodsList: [51102],
      imgList: Array(3).fill(expect.stringContaining('/oss/')),
    })
  })

  test('links the chosen goods, also when a later search does not show them', async () => {
    const app = await written()
    await app.tap('关联商品')
    await app.tap('选择')
    expect(app.has('请选择关联的商品')).toBe(true)
    await app.tap('溪山小麦白啤')
    await app.fill('请输入商品名称', '龙井')
    await app.tap('搜索')
    expect(app.has('溪山小麦白啤')).toBe(false)
    // The search has replaced the rows, but the goods picked before it are still the choice.
    await app.tap('选择')
    await app.tap('发布')
    expect(app.sent(add)).toMatchObject([{ goodsList: [51101] }])
  })

  test('its goods sheet opens again with its search, but without its choice', async () => {
    const app = await openApp(form)
    await app.tap('关联商品')
    await app.fill('请输入商品名称', '龙井')
    await app.tap('搜索')
    await app.tap('明前龙井礼盒')
    await app.tap('取消')
    await app.tap('关联商品')
    await app.tap('选择')
    expect([app.value('请输入商品名称'), app.has('请选择关联的商品')]).toEqual(['龙井', true])
    // Two searches in all: opening the sheet again shows the earlier result without asking for it
    // anew.
    expect(app.sent('/dynamic/getGoodsListPage.json').map(({ name }) => name)).toEqual(['', '龙井'])
  })
})

describe('a video', () => {
  // The cover is stored first and the fault set after it, so that the fault hits the video. 发布 is
  // tapped while the upload may still run.
  async function uploading(fault: object) {
    const app = await openApp(form)
    await choose(app, '0/1')
    await app.control('nextCall', { path: upload, ...fault })
    await choose(app, '上传视频')
    await app.tap('发布')
    return app
  }

  test('shows how far it is, and the article waits for it', async () => {
    const app = await uploading({ slow: 90_000 })
    expect(app.has('视频正在上传... 50%')).toBe(true)
    expect(app.sent(add)).toEqual([])
    await app.pass(90_000)
    expect(app.sent(add)).toMatchObject([{ dynamicType: 1, imgList: ['/oss/upload/2.png'] }])
  })

  test.each([
    ['given up', { slow: 5000 }],
    ['refused', { state: 413 }],
    ['lost', { lost: true }],
  ])('does not count when it is %s', async (how, fault) => {
    const app = await uploading(fault)
    if (how === 'given up') await app.tap('取消上传')
    await app.pass(5000)
    // The first 发布 was dropped when the upload ended without a video, so it takes a second tap to
    // see the complaint.
    await app.tap('发布')
    expect(app.has('请上传视频')).toBe(true)
    expect(app.sent(add)).toEqual([])
  })

  // Each row gives the part of two bytes reported before the error, the size of the file, and how
  // many articles are sent in the end.
  test.each([
    ['turns the web view away, the phone sends it', 0, 1, 1],
    ['turns the web view away, one that fills the memory is not sent', 0, 60_000_000, 0],
    ['breaks off halfway, it has failed', 1, 1, 0],
  ])('in the installed app, where the server %s', async (_, loaded, size, articles) => {
    // Each blob reports this size, so no file of 60 million bytes has to be made.
    vi.spyOn(Blob.prototype, 'size', 'get').mockReturnValue(size)
    vi.stubGlobal('CapacitorWebXMLHttpRequest', {
      open() {},
      send(this: XMLHttpRequest) {
        // Progress before the error is what sets an upload that broke off apart from one that was
        // turned away at once.
        if (loaded) this.upload.dispatchEvent(Object.assign(new Event('progress'), { loaded, total: 2 }))
        this.dispatchEvent(new Event('error'))
      },
    })
    // Runs even if the test fails, so that later uploads do not go through this failing request.
    onTestFinished(() => void vi.stubGlobal('CapacitorWebXMLHttpRequest', undefined))
    const app = await uploading({})
    expect(app.sent(add)).toHaveLength(articles)
  })

  test('is previewed with its goods rather than its place, and rests while its page is out of sight', async () => {
    const app = await openApp(list)
    await app.tap('一分钟学会醒酒')
    await app.tap('预览')
    // The same element is checked throughout: it pauses when the goods page covers it and plays
    // again after the return.
    const video = document.querySelector('video')
    expect(video?.paused).toBe(false)
    expect(app.has('云麓广场')).toBe(false)
    await app.tap('查看全文')
    expect(app.has('收起')).toBe(true)
    await app.tap('溪山桂花艾尔')
    expect([app.query(), video?.paused]).toEqual([{ id: '51102' }, true])
    await app.back()
    expect(video?.paused).toBe(false)
  })
})

/*
 * Follows an application for goods from the form through preview, sending and review, with the
 * rich text editor and its uploads as part of the form. `openForm` starts from the list, and
 * `fillIn` adds what a new application needs, the proof included. What was sent is read from the
 * recorded calls. Slow, refused and unanswered calls are planted just before the tap that causes
 * them.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { stored } from '@/platform/storage'
import { choosePictures } from '@/testing/chooseFiles'
import { type App, control, openApp } from '@/testing/openApp'

const list = '/subShopPages/pages/commodityList/allGoods'
const apply = '/goods/applyNewGoods.json'

afterEach(() => vi.restoreAllMocks())

async function openForm(button: string) {
  // The file choice is replaced before any upload is tapped, and the day is fixed because 插入日期
  // writes it into the content.
  choosePictures('a.png')
  const app = await openApp(list, { today: '2024-03-05' })
  await app.tap(button, 0)
  return app
}

async function addVariant(app: App, row: Record<string, string>) {
  await app.tap('+ 添加规格')
  // The -1 picks the last field of that name, which belongs to the row just added; earlier rows
  // have the same fields.
  for (const [field, value] of Object.entries(row)) await app.fill(field, value, -1)
}

async function addLabel(app: App, label: string) {
  await app.tap('+ 添加商品标签')
  await app.fill('商品标签', label)
  await app.enter('商品标签')
}

async function fillIn(app: App) {
  await app.fill('请输入商品名称', '桂花米酒')
  await app.tap('分类')
  await app.tap('确认')
  await addVariant(app, { 规格值: '六瓶装', 价格: '168', 划线价: '198', 转换数量: '6' })
  // The two counters are the upload buttons: the first for pictures of the goods, the second for
  // the single proof.
  await app.tap('/12')
  await app.tap('0/1')
}

test('an application waits for the review, and approved goods for the shelf', async () => {
  const app = await openForm('申请新商品')
  await app.tap('提交表单')
  expect(app.text()).toContain('请上传权渠道证明')
  // With the proof in place the missing name is the next complaint, and still nothing may be sent.
  await app.tapAll('0/1', '提交表单')
  expect([app.has('请输入商品名称'), app.sent(apply)]).toEqual([true, []])
  // Takes the proof out again, since `fillIn` looks for the counter at 0/1.
  await app.tap('×')
  await fillIn(app)
  // The empty label is not kept, so three remain, and at three the button for more goes away.
  // Removing 低度 then leaves 手工|新酿.
  for (const label of ['手工', '', '低度', '新酿']) await addLabel(app, label)
  expect(app.has('+ 添加商品标签')).toBe(false)
  await app.tap('删除标签 低度')
  await app.tap('插入日期')
  await app.tap('提交表单')
  expect(app.sent(apply)).toMatchObject([
    { catalogId: 71, goodsLables: '手工|新酿', content: '<p>2024/3/5</p>', showType: '3' },
  ])
  await app.pass(10)
  expect(app.text()).toContain('提交成功')
  expect(app.text()).toContain('待审核精酿啤酒 桂花米酒¥168六瓶装')

  await control('reviewGoods')
  await app.open('/subShopPages/pages/commodityList/index', { type: 2 })
  expect(app.text()).toContain('桂花米酒')
})

test('the preview shows the form as a goods page, and leaves it as it was', async () => {
  const app = await openForm('申请新商品')
  await app.tap('商品预览')
  expect(app.text()).toContain('请先添加规格')
  await fillIn(app)
  await app.fill('请输入库存', '12')
  await addVariant(app, { 转换数量: '5' })
  await addVariant(app, { 转换数量: '' })
  // This deletion is cancelled, so all three variants must reach the preview.
  await app.tap('删除规格 1')
  await app.tap('取消')
  await app.tap('插入日期')
  await app.tap('商品预览')
  for (const text of ['桂花米酒', '168', '198', '2024/3/5']) expect(app.text()).toContain(text)
  // The stock of 12 is divided by each conversion: 12 / 6 = 2, 12 / 5 = 2.4, and an empty
  // conversion counts as 1, which leaves 12.
  expect(stored('goods_preview_data')).toMatchObject({
    skuList: [2, 2.4, 12].map((stock, index) => ({ id: `2024${index}`, stock })),
  })
  await app.back()
  await app.tap('删除规格 1')
  await app.tap('确定')
  // With the first variant gone, the one with conversion 5 has moved up to its place.
  expect(app.value('转换数量')).toBe('5')
})

test.each([
  ['untouched', []],
  ['left with a mere divider', ['清空', '确定', '分割线']],
])('rejected goods are submitted again with their pictures and text, the editor %s', async (_, taps) => {
  const app = await openForm('重新提交')
  expect(app.text()).toContain('古法桂花糕，门店现货。')
  // The proof is added each time because a draft starts without one, even for stored goods. A lone
  // divider has neither text nor picture, so `markupOf` gives nothing for it, and the stored text
  // is expected to stand.
  for (const text of [...taps, '0/1']) await app.tap(text, 0)
  await app.tap('商品预览')
  expect(app.text()).toContain('古法桂花糕，门店现货。')
  await app.back()
  await app.tap('提交表单')
  expect(app.sent(apply)).toMatchObject([
    {
      id: 51106,
      goodsLables: '正品保障|门店直供',
      headImgList: ['/oss/art/goods/moon-cake_blossom/5-.png'],
      content:
        '<p>古法桂花糕，门店现货。</p><p><img src="/oss/art/goods/moon-cake_blossom/5-.png" alt=""></p>',
    },
  ])
  await app.pass(10)
  expect(app.text()).toContain('待审核地方特产 古法桂花糕')
})

test.each(['申请新商品', '修改申请'])(
  '%s: after a refusal it goes on, and without an answer it counts once',
  async button => {
    const app = await openForm(button)
    await fillIn(app)
    await control('nextCall', { path: apply, state: 402, msg: '名称含有禁用词' })
    await app.tap('提交表单')
    expect(app.text()).toContain('名称含有禁用词')
    // The refusal before this must leave the form usable. Now the answer stays out, and the goods
    // may still be listed only once.
    await control('nextCall', { path: apply, unanswered: true })
    await app.tap('提交表单')
    await app.pass(8000)
    expect(app.path()).toBe(list)
    expect(app.text().match(/桂花米酒/g)).toHaveLength(1)
  },
)

test('the form waits for a picture that is on its way into the detail', async () => {
  const app = await openForm('申请新商品')
  await fillIn(app)
  await control('nextCall', { path: '/upload/uploadFile.json', slow: 2000 })
  await app.tap('插入图片')
  // Tapped while the upload still has 2 seconds to go; the call is looked for only after that
  // time.
  await app.tap('提交表单')
  await app.pass(2500)
  expect(app.sent(apply)[0]?.content).toMatch(/<img src="[^"]+" alt="图像">/)
})

test('a picture that was undone while it was on its way is sent along when it is brought back', async () => {
  const app = await openForm('申请新商品')
  await fillIn(app)
  await control('nextCall', { path: '/upload/uploadFile.json', slow: 2000 })
  // `movePicture` reaches only pictures that are in the document, and this one is out of it when
  // its upload ends. `markupOf` drops `blob:` addresses, so the redone picture must have got its
  // stored address in some other way.
  await app.tapAll('插入图片', '撤销')
  await app.pass(2500)
  await app.tapAll('重做', '提交表单')
  expect(app.sent(apply)[0]?.content).toMatch(/<img src="\/oss/)
})

test('pictures in the detail stand where they were put, whichever is stored first', async () => {
  const app = await openForm('申请新商品')
  await fillIn(app)
  await control('nextCall', { path: '/upload/uploadFile.json', state: 402 })
  await app.tap('插入图片')
  expect([app.has('图片上传失败，请重新添加'), document.querySelector('.sheet img')]).toEqual([true, null])
  await control('nextCall', { path: '/upload/uploadFile.json', slow: 2000 })
  await app.tap('插入图片')
  // Until it is stored, the picture shows from a local `blob:` address.
  expect(document.querySelectorAll('.sheet img[src^="blob:"]')).toHaveLength(1)
  await app.tap('插入日期')
  await app.pass(2500)
  await app.tap('提交表单')
  // The date was typed after the picture while that was still uploading. The year right behind the
  // tag shows that the new address went in at the old place.
  expect(app.sent(apply)[0]?.content).toMatch(/<img src="\/oss[^"]+" alt="图像">\d{4}/)
})

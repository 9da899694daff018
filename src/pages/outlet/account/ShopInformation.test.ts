/*
 * Edits a shop's details through the whole app and checks what reaches the server and what the
 * page claims about it. A submitted change is only an application: the old details stay on show
 * until it is approved. The later tests delay or lose the server's answer, where the page must not
 * report a change as submitted that it cannot vouch for.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { openPage } from '@/host'
import { choosePictures } from '@/testing/chooseFiles'
import { openApp } from '@/testing/openApp'

const page = '/subShopPages/pages/shopInfor/index'

// Puts back whatever a test has spied on, so that nothing carries over to the next one.
afterEach(() => vi.restoreAllMocks())

test('a change goes to the chain with all that it belongs to, and shows once it is approved', async () => {
  const app = await openApp(page)
  await app.tap('编辑')
  await app.fill('请输入店铺简称', '棠溪新窖')
  await app.control('nextCall', { path: '/shop/upShopInfo.json', state: 402, msg: '名称已被使用' })
  await app.tap('提交申请')
  expect(app.text()).toContain('名称已被使用')

  // The refused form keeps what was typed, so a second tap is enough to send it again.
  await app.tap('提交申请')
  // Index 1 is the second request, after the refused one. Only the short name was edited, yet the
  // other details have to go along.
  expect(app.sent('/shop/upShopInfo.json')[1]).toMatchObject({
    id: 1,
    shopName: '棠溪新窖',
    shopAllName: '杭州棠溪酒业有限公司',
    shopLog: '/oss/static/shops/1.png',
  })
  expect(app.text()).toContain('提交成功，请耐心等待审核')
  expect(app.has('棠溪酒窖')).toBe(true)

  await app.control('reviewShopInfo')
  // The page is left and opened anew so that it reads the approved details from the server.
  await app.back()
  openPage(page)
  await app.settle()
  expect(app.has('棠溪新窖')).toBe(true)
})

test('a dash in the stored number stays until the user edits it', async () => {
  const app = await openApp(page, { phone: '13800000002' })
  await app.tap('编辑')
  expect(app.value('请输入客服电话')).toBe('0571-88000102')
  await app.fill('请输入客服电话', '0571-8800010x')
  // Editing filters the whole value: the dash goes along with the x, and the eleven digits remain.
  expect(app.value('请输入客服电话')).toBe('05718800010')
})

test('what is missing is named, and “取消” brings back the details as they were', async () => {
  const app = await openApp(page)
  await app.tap('编辑')
  for (const hint of ['请输入店铺全称', '请输入店铺简称', '请输入客服电话']) await app.fill(hint, '')
  await app.tap('提交申请')
  expect(app.has('请输入客服电话')).toBe(true)
  await app.tap('×')
  await app.tap('提交申请')
  // The three fields are still empty, but with the picture removed it is the logo that gets named.
  expect(app.has('请上传店铺LOGO')).toBe(true)
  expect(app.sent('/shop/upShopInfo.json')).toEqual([])

  // The file has to be ready before the tap on the upload field asks for one.
  choosePictures('new.png')
  await app.control('nextCall', { path: '/upload/uploadFile.json', slow: 500 })
  await app.tap('0/1')
  await app.tap('取消')
  // The upload ends after “取消”; its picture must not join the one that was brought back.
  await app.pass(500)
  expect(app.has('棠溪酒窖')).toBe(true)
  expect(document.querySelectorAll('.photos img')).toHaveLength(1)
})

test('a change without an answer is looked up, and an earlier one does not pass for it', async () => {
  const app = await openApp(page)
  async function apply(shopName: string, fault: object) {
    await app.tap('编辑')
    await app.fill('请输入店铺简称', shopName)
    await app.control('nextCall', { path: '/shop/upShopInfo.json', ...fault })
    await app.tap('提交申请')
  }
  await apply('棠溪新窖', { unanswered: true })
  expect(app.text()).toContain('提交成功')
  // The lookup can still find the first application here, but its name differs from the one just
  // sent, so the outcome has to stay open.
  await apply('棠溪老窖', { lost: true })
  await app.pass(5000)
  expect(app.text()).toContain('结果还不确定')
})

test('a change that turns up late is not called the one that was typed since', async () => {
  const app = await openApp(page)
  await app.tap('编辑')
  await app.control('nextCall', { path: '/shop/upShopInfo.json', slow: 15_000 })
  await app.tap('提交申请')
  await app.pass(16_000)
  await app.fill('请输入店铺简称', '棠溪老窖')
  await app.tap('提交申请')
  // The second tap sends nothing new: it settles the first application and says that the name
  // typed since was not part of it.
  expect(app.text()).toContain('之后修改的内容没有提交')
  expect(app.sent('/shop/upShopInfo.json')).toHaveLength(1)
})

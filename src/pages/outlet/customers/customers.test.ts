/*
 * Checks the customer book from the list through the form to deletion, with the stress on answers
 * that fail or get lost. After a lost answer the app has to find out whether the change took
 * effect, so the tests compare the requests sent with what the list shows afterwards. The accounts
 * of a colleague change data behind the open form, to prove that an edit sends on nothing stale.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { choosePictures } from '@/testing/chooseFiles'
import { control, openApp } from '@/testing/openApp'
import { signIn } from '../../../../sandbox/testing'
import { customerPage } from './clients'

const list = '/subShopPages/pages/customerInfor/index'
const read = '/client/clientList.json'
const add = '/client/addClient.json'
const update = '/client/updateClient.json'

afterEach(() => vi.restoreAllMocks())

test('customers come by pages, are searched for, and all return with a reset', async () => {
  const app = await openApp(list)
  // The name and the hint belong to what comes after the first page, so both are missing until the
  // bottom is reached.
  expect(['客户管理(23)', '轻轻上拉', '叶疏桐'].filter(app.has)).toEqual(['客户管理(23)'])
  await app.reachBottom()
  expect(['轻轻上拉', '叶疏桐'].every(app.has)).toBe(true)
  await app.tap('搜索客户')
  await app.fill('请输入姓名', '念安')
  await app.tap('搜索')
  expect(app.text()).toMatch(/客户管理\(1\)\s*苏念安\s*暂无手机号码/)
  expect(app.has('致电苏念安')).toBe(false)
  await app.tapAll('搜索客户', '重置')
  expect(app.has('客户管理(23)')).toBe(true)
})

test('a lost load is not taken for an empty book', async () => {
  // This account really has no customers, so the failed load and the empty book can be told apart:
  // first the error, then, after a refresh, the empty text.
  const app = await openApp(list, {
    phone: '13800000003',
    before: () => control('nextCall', { path: read, lost: true }),
  })
  expect(app.text()).toContain('没有加载成功')
  await app.pullDown()
  expect(['客户管理', '还没有客户'].every(app.has)).toBe(true)
})

test('a new customer is checked at the fields, and added once although the answer is lost', async () => {
  const app = await openApp(list)
  await app.tap('新增客户')
  await app.fill('输入手机号码', '139')
  // The number is checked as soon as it is typed, while the name, still untouched, is not
  // complained about until the form is confirmed.
  expect(['请输入姓名', '手机号码不正确'].filter(app.has)).toEqual(['手机号码不正确'])
  await app.tap('确认')
  expect(app.has('请输入姓名')).toBe(true)
  await app.fill('输入客户名称', '苏念安')
  await app.fill('输入手机号码', '')
  await app.control('nextCall', { path: add, unanswered: true })
  await app.tap('确认')
  await app.tap('确认')
  await app.pass(8000)
  // `toEqual` demands exactly one request, although there were two taps and no answer. The emptied
  // number is allowed and goes out as an empty string.
  expect(app.sent(add)).toEqual([
    { token: expect.anything(), name: '苏念安', phone: '', birthday: '', remarks: '', imgUrl: '' },
  ])
  expect(app.text()).toMatch(/客户管理\(24\)\s*苏念安/)
})

test('a number that is pasted as it stands in a chat is kept, and found', async () => {
  const app = await openApp(list)
  await app.tap('新增客户')
  await app.fill('输入客户名称', '沈总')
  // The country code, hyphens and spaces are dropped both when saving and when searching, so both
  // spellings meet at 13912345678.
  await app.fill('输入手机号码', '+86 139-1234-5678')
  await app.tap('确认')
  await app.pass(1500)
  await app.tap('搜索客户')
  await app.fill('请输入手机号码', '139 1234 5678')
  await app.tap('搜索')
  expect(app.text()).toMatch(/客户管理\(1\)\s*沈总\s*13912345678/)
})

test('a namesake is not taken for the customer who never arrived', async () => {
  const app = await openApp(customerPage)
  // The book already holds a 苏念安 without a number, just like the new one. Finding that name after
  // the loss proves nothing unless its id is new.
  await app.fill('输入客户名称', '苏念安')
  await app.control('nextCall', { path: add, lost: true })
  await app.tap('确认')
  await app.pass(6000)
  expect([app.path(), app.has('新增成功')]).toEqual([customerPage, false])
})

test('an edit keeps what was not touched, and changes its row without a reload', async () => {
  const app = await openApp(list)
  await app.tap('编辑沈知遥')
  choosePictures('a.png')
  await app.tap('照片头像')
  // The first upload succeeded and the second is refused; the picture from the first has to stay,
  // which the address sent below confirms.
  await app.control('nextCall', { path: '/upload/uploadFile.json', state: 402 })
  await app.tap('照片头像')
  expect(app.text()).toContain('头像上传失败')
  await app.fill('输入客户名称', '沈总')
  await app.control('nextCall', { path: update, unanswered: true })
  await app.tap('确认')
  await app.pass(8000)
  expect(app.sent(update)).toMatchObject([
    { id: 100, imgUrl: '/oss/upload/1.png', remarks: expect.stringContaining('酱香') },
  ])
  expect(app.text()).toMatch(/沈总\s*13900012100.*顾南舟/s)
  // The single read is the one from opening the list: the row is changed in place and keeps its
  // position before 顾南舟.
  expect(app.sent(read)).toHaveLength(1)
})

test('an edit undoes nothing that another phone has changed meanwhile', async () => {
  const app = await openApp(list)
  await app.tap('编辑沈知遥')
  const colleague = await signIn('13800000001')
  // The form has already been opened, so the number that it loaded is out of date from here on.
  await colleague('/client/updateClient', { id: 100, name: '沈知遥', phone: '13911112222' })
  await app.fill('输入客户名称', '沈总')
  await app.control('nextCall', { path: update, state: 402, msg: '系统繁忙' })
  await app.tap('确认')
  // The number changes again between the refusal and the second try. A retry that repeated the
  // first body would bring back 13911112222.
  await colleague('/client/updateClient', { id: 100, name: '沈知遥', phone: '13933334444' })
  await app.tap('确认')
  await app.pass(1500)
  expect(app.text()).toMatch(/沈总\s*13933334444/)
})

test('a customer is shown with dashes for what is not known, and nothing to send', async () => {
  const app = await openApp(list)
  await app.tap('苏念安')
  // The pattern covers the whole text from start to end, so an extra button such as the one for
  // confirming would make it fail.
  expect(app.text()).toMatch(/^\s*苏念安.*上传头像.*手机号码--出生日期--备注暂无备注信息\s*$/s)
})

// A refused or lost deletion has not happened, so the row stays. An unanswered one has taken
// effect, and the row has to go although no answer said so.
test.each([
  [{ state: 402 }, true],
  [{ lost: true }, true],
  [{ unanswered: true }, false],
])('deleting with %o leaves the row: %s', async (fault, stays) => {
  const app = await openApp(list)
  await app.control('nextCall', { path: '/client/delClient.json', ...fault })
  await app.tap('删除', 0)
  await app.tap('确定')
  await app.pass(6000)
  expect(app.has('沈知遥')).toBe(stays)
})

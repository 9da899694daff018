/*
 * Checks the address book, the forms for adding and editing, and the search for a region's code.
 * Most tests work through the pages and compare the requests sent; `codeOf` is called directly
 * with a small tree. Address 7 is the second in the list, hence the index 1 in many taps.
 */
import { expect, test } from 'vitest'
import { deletAdress } from '@/backend/mall'
import { openPage } from '@/host'
import { asUser } from '@/session'
import { control, openApp } from '@/testing/openApp'
import { codeOf } from './regions'

const list = '/packagesC/addressList/main'

test('an address outside the delivery area cannot be chosen; another one leads back', async () => {
  const app = await openApp()
  // Opened on top of the start page, so that choosing an address has somewhere to return to.
  openPage(list, { type: 2, shopId: 201 })
  await app.settle()
  await app.tap('石门渡')
  expect(app.text()).toContain('超出配送范围')
  // Twice the time that the valid choice below needs to lead back, so a delayed return would be
  // noticed here.
  await app.pass(1000)
  expect(app.path()).toBe(list)
  await app.tap('枫岚里')
  await app.pass(500)
  expect(app.path()).toBe('/pages/index/workbench')
})

test('another address becomes the default one; the present one stays it', async () => {
  const app = await openApp(list)
  await app.tap('设置为默认地址', 0)
  expect(app.sent('/userAddr/setDefUserAddr.json')).toHaveLength(0)
  await app.tap('设置为默认地址', 1)
  expect(app.sent('/userAddr/setDefUserAddr.json')).toMatchObject([{ id: '7', def: '1', type: '1' }])
  // One reading on opening and one after the change; the tap on the present default adds none.
  expect(app.sent('/userAddr/getUserAddrList.json')).toHaveLength(2)
})

test('why an address does not become the default one is told also just after something else was', async () => {
  const app = await openApp(list)
  await app.tapAll('删除', '确定')
  expect(app.text()).toContain('删除成功')
  // The message of the deletion is still fresh, and the failure must be told all the same.
  await control('nextCall', { path: '/userAddr/setDefUserAddr.json', lost: true })
  await app.tap('设置为默认地址', 1)
  expect(app.text()).toContain('网络不给力')
})

test('an address is edited, and deleted', async () => {
  const app = await openApp(list)
  await app.tap('编辑', 1)
  expect(app.text()).toContain('收货地址编辑')
  await app.tap('所在地区')
  await app.tap('虎丘区')
  await app.fill('手机号码', '')
  await app.tap('确定')
  expect(app.text()).toContain('请填写正确手机号')
  // A landline number with a hyphen passes, since the form only checks that the number is not
  // blank.
  await app.fill('手机号码', '0512-66660000')
  await app.tap('确定')
  // A region chosen by name also travels as one text in `addr`, here with no gap between the three
  // names.
  expect(app.sent('/userAddr/updateUserAddr.json')).toMatchObject([
    { id: '7', addr: '江苏省苏州市虎丘区', country: '虎丘区', phone: '0512-66660000', def: '0' },
  ])
  await app.pass(2000)
  await app.tap('删除', 1)
  await app.tap('确定')
  expect(app.text()).toContain('删除成功')
  expect(app.text()).not.toContain('虎丘区')
})

test('an address that another phone has deleted goes from the list', async () => {
  const app = await openApp(list)
  // Deletes behind the page's back, so the list still offers the address when its button is
  // tapped.
  await asUser(deletAdress, { ids: 7 })
  await app.tap('删除', 1)
  await app.tap('确定')
  expect([app.has('平江河沿'), app.has('雪域路')]).toEqual([false, true])
})

test('a place on the map is part of the address, and a pasted number keeps its end', async () => {
  const app = await openApp('/packagesC/addAddress/main?type=2')
  await app.fill('姓名', ' ')
  // Without prefix and spaces these are the 11 digits expected below; cutting the raw text to 11
  // characters first would lose the end.
  await app.fill('手机号码', '+86 139 0000 0012')
  await app.fill('详细地址需填写楼栋层及房间号', '后门 ')
  await app.tap('确定')
  expect(app.text()).toContain('请填写收货人姓名')
  await app.fill('姓名', ' 苏婉清')
  await app.tap('确定')
  // The name now passes, and the missing place is the next check to fail.
  expect(app.text()).toMatch(/确定\s*请选择地址/)
  await app.tap('所在地区')
  await app.pass(200)
  await app.tap('云麓广场')
  await app.tap('确定')
  expect(app.sent('/userAddr/saveUserAddr.json')).toMatchObject([
    {
      type: '2',
      name: '苏婉清',
      addrDetail: '后门',
      phone: '13900000012',
      addr: '杭州市西湖区云麓街 126 号',
      latitude: '30.2803',
      longitude: '120.1214',
      def: '0',
    },
  ])
})

test('a district is found by the whole way to it, since several have its name', () => {
  const level = (value: string, label: string, ...children: { value: string; label: string }[]) => ({
    value,
    label,
    children,
  })
  const regions = [
    level('1', '北京市', level('11', '北京市', { value: '111', label: '朝阳区' })),
    level('2', '吉林省', level('21', '长春市', { value: '211', label: '朝阳区' })),
  ]
  // Both trees end in the same district name; only the way through province and city picks 211
  // over 111.
  expect(codeOf(['吉林省', '长春市', '朝阳区'], regions)).toBe('211')
  // Names not yet known match no label, and the missing children count as an empty list, so the
  // search ends without an error.
  expect(codeOf([undefined, undefined, undefined], regions)).toBeUndefined()
})

test('the default mark moves at once, and back when that is refused', async () => {
  const app = await openApp(list)
  const marked = () =>
    [...document.querySelectorAll('[role=checkbox]')].findIndex(mark => mark.matches('[aria-checked=true]'))
  // The first 500 is a delay in milliseconds, the second the state of the refusal. The delay
  // leaves time to see the mark moved before it goes back.
  await app.control('nextCall', { path: '/userAddr/setDefUserAddr.json', slow: 500, state: 500 })
  await app.tap('设置为默认地址', 1)
  expect(marked()).toBe(1)
  await app.pass(500)
  expect(marked()).toBe(0)
})

test('an address that has not come is no empty form, and an edit without answer is looked up', async () => {
  const app = await openApp('/packagesC/editAddress/main?id=7', {
    // Only the first reading fails, so the retry below brings the form.
    before: () => control('nextCall', { path: '/userAddr/getUserAddrById.json', state: 500 }),
  })
  expect(app.has('确定')).toBe(false)
  await app.tap('重试')
  await app.fill('姓名', '苏婉清')
  await app.control('nextCall', { path: '/userAddr/updateUserAddr.json', unanswered: true })
  await app.tap('确定')
  await app.pass(500)
  expect(app.text()).toContain('编辑成功')
})

/*
 * Tries what a manager does with staff, money and vouchers, in three journeys that each open their
 * page as that manager. The control calls supply what a test cannot read off the screen, here the
 * SMS code. Figures are checked against a value read or seen before the action, so a journey
 * depends on the order of its own steps.
 */
import { expect, test } from 'vitest'
import { control, pickUpPhone } from './phone'

const manager = '13800000001'
const customer = '13800000022'
const staffPage = '/packagesA/myWorker/main?shopId=201&navs=5'

test('a member of staff is added, promoted, found and removed; an employee sees no such buttons', async () => {
  const { screen, openAs, tap, fill, putAway } = await pickUpPhone()
  // A locator is looked up afresh at each use, so this one serves for the new entry, its changed
  // role and its removal.
  const newcomer = screen.locator('article').filter({ hasText: '方以南(A200)' })
  await openAs(manager, staffPage)
  await tap('员工管理')
  await screen.getByLabel('添加员工').click()
  await fill('输入已授权登录并绑定手机的员工手机号', customer)
  await fill('输入员工姓名', '方以南')
  await fill('输入员工工号', 'A200')
  await tap('确定')
  await newcomer.getByText('员工').waitFor()

  // The look through the employee's eyes has to come before the promotion below, while the
  // newcomer still has the plain role. The manager's phone stays open where it was.
  const own = await pickUpPhone({ another: true })
  await own.openAs(customer, staffPage)
  await own.tap('员工管理')
  await own.sees('退出', '棠溪小馆', '林晓棠(A101)')
  expect(await own.screen.getByRole('button', { name: /添加员工|修改|移除|余额/ }).count()).toBe(0)
  await own.putAway()

  await newcomer.getByText('修改').click()
  await tap('类型')
  await screen.getByRole('radio', { name: '财务' }).click()
  await screen.getByRole('dialog', { name: '类型' }).getByText('确定').click()
  // The form underneath has a button with the same word as this dialog. Only once the dialog is
  // detached does the next tap surely reach the form.
  await screen.getByRole('dialog', { name: '类型' }).waitFor({ state: 'detached' })
  await tap('确定')
  await newcomer.getByText('财务').waitFor()

  await fill('输入手机号/姓名搜索', '以南')
  await tap('搜索')
  // Removal is tapped by its word alone, so the search must first leave a single entry in the
  // list.
  await expect.poll(() => screen.locator('article').count()).toBe(1)
  await tap('移除')
  await tap('确认')
  await newcomer.waitFor({ state: 'detached' })
  await putAway()
})

test('a first payout: the password is set by SMS code, mistyped, typed, and the bill follows', async () => {
  const { screen, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  await openAs(manager, staffPage)
  const box = screen.getByRole('button', { name: /余额.*\.\d\d/ })
  // Takes the first run of digits and points, so a balance of 1000.00 is read as 1000 and should
  // stand at ￥799.50 after the payout.
  const before = Number((await box.textContent())?.match(/[\d.]+/)?.[0])
  await box.click()
  await screen.getByRole('button', { name: '提现', exact: true }).click()
  await sees('请先设置交易密码')
  await tap('确定')

  await tap('获取验证码')
  await sees('秒后重新获取')
  // The countdown is awaited above, so a code has been requested by the time control is asked for
  // it.
  await fill('请输入验证码', (await control('smsCode', { phone: manager })).code)
  await fill('请输入新密码(6位数)', '135790')
  await fill('请再次输入密码(6位数)', '135790')
  await tap('提交')

  // Typed key by key, as a user would, so that the field can react to each character. The third
  // decimal is dropped: 200.509 is paid out as 200.50.
  await screen.getByPlaceholder('请输入提现金额').pressSequentially('200.509')
  await tap('提交')
  await fill('交易密码', '111111')
  await tap('确认')
  await sees('交易密码错误')
  // The wrong password leaves the dialog open, so the right one goes into the same field without a
  // new start.
  await fill('交易密码', '135790')
  await tap('确认')
  await sees(`￥${(before - 200.5).toFixed(2)}`)
  await tap('-200.50元')
  await sees('到账金额', '处理中')
  await putAway()
})

test('two vouchers are given to a phone number: the count falls, and the records show them', async () => {
  const { screen, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  const openSheet = () => screen.locator('article').filter({ hasText: '九折券' }).getByText('赠送').click()
  await openAs(manager, '/packagesA/supplyForGive/main?shopId=401&navs=4')
  await openSheet()
  await sees('剩余8份')
  // One tap raises the number from one to two, so 8 left become 6, and the records list the
  // customer's number twice.
  await screen.getByLabel('增加一件').click()
  await fill('用户电话号码', customer)
  await tap('确定')
  await sees('确定赠送优惠券？')
  await tap('确定')
  await sees('赠送成功')

  await openSheet()
  await sees('剩余6份')
  await tap('取消')
  await tap('赠送记录')
  await sees('满200打9折')
  expect(await screen.getByText(customer).count()).toBe(2)
  await putAway()
})

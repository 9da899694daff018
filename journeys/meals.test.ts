/*
 * Orders meals for delivery and for pick-up and takes them through payment, the restaurant's work,
 * review and refund. Each test begins with `openMenu`, which fills the wallet and puts a soup into
 * the cart, and uses two phones: the guest's and, through `showToStaff`, the restaurant's. What
 * one side does must then show on the other. Both phones are put away at the end.
 */
import { expect, test } from 'vitest'
import { addPhoto, control, type Phone, pickUpPhone } from './phone'

const guestPhone = '13800000021'
const staffPhone = '13800000013'

async function openMenu(mode: '外卖' | '自取') {
  const guest = await pickUpPhone()
  // Sets fixed amounts, so that the sums expected later do not depend on earlier tests.
  await control('setWallet', { phone: guestPhone, balance: 20, points: 500 })
  await control('giveVoucher', { phone: guestPhone, vId: 23 })
  await guest.openAs(guestPhone, '/packagesB/diningroom-take/main?id=301&orderType=2')
  await guest.tap(mode)
  await guest.tap('汤羹')
  await guest.screen
    .locator('article')
    .filter({ hasText: '莼菜鱼圆汤' })
    .last()
    .getByLabel('增加一件')
    .click()
  return guest
}

/**
 * The clicks toggle, so both switches must be off before the call.
 */
async function spendPointsAndBalance({ screen }: Phone) {
  await screen.getByRole('switch', { name: '积分' }).click()
  await screen.getByRole('switch', { name: '余额' }).click()
}

/** The restaurant's own page of the order that the guest is looking at. */
async function showToStaff({ page }: Phone) {
  await page.waitForURL(/tekeOrderInfor/)
  // The pattern is case-sensitive, so a parameter such as `shopId=` is not taken for the order's
  // id.
  const [, id] = /id=(\d+)/.exec(page.url()) ?? []
  // The guest's phone stays in use, and the caller has to put this one away.
  const staff = await pickUpPhone({ another: true })
  await staff.openAs(staffPhone, `/packagesH/orderDetailByTS/main?id=${id}`)
  return { staff, id }
}

async function confirm({ tap }: Phone, action: string) {
  await tap(action)
  await tap('确认')
}

test('a delivery is paid with a coupon, points and balance, and its rider is followed to the door', async () => {
  const guest = await openMenu('外卖')
  const { page, screen, tap, sees } = guest
  // The soup alone does not reach the minimum for a delivery, hence the second dish.
  await sees(/差.*18.*起送/)
  await tap('热菜')
  await screen.locator('article').filter({ hasText: '糖醋小排' }).last().getByText('选规格').click()
  await tap('大份')
  await tap('加入购物车')
  await tap('去结算')
  await tap('请选择优惠券')
  await confirm(guest, '听雨楼外卖满60减8')
  await spendPointsAndBalance(guest)
  await tap('去支付')
  await tap('确认支付')
  await sees('已付款', '-500积分', '-¥8.00', '-¥20.00', '¥103.00')

  const { staff, id } = await showToStaff(guest)
  await confirm(staff, '接单')
  await confirm(staff, '出菜')
  await staff.sees('出菜时间')
  // Two steps bring the rider to the state expected below: the meal fetched and on its way.
  await control('moveRider', { id })
  await control('moveRider', { id })

  await page.reload()
  await tap('查看骑手状态')
  await sees('骑手已取餐', '配送中')
  const place = () => screen.locator('.marker').filter({ hasText: '配送中' }).boundingBox()
  const before = await place()
  // No step is made here; the marker has to move by itself while the page stays open.
  await expect.poll(place, { timeout: 15_000 }).not.toEqual(before)
  await control('moveRider', { id })
  await sees('已送达')
  await staff.putAway()
  await guest.putAway()
})

test('a pick-up is paid at the second try, verified and reviewed', async () => {
  const guest = await openMenu('自取')
  const { page, tap, fill, sees } = guest
  await tap('去结算')
  await tap('去支付')
  await tap('取消支付')
  // Giving up the payment keeps the order open, with 10 to 19 minutes left to pay.
  await sees('待付款', /支付剩余1\d分/)
  await tap('去支付')
  await tap('确认支付')
  await sees('已付款')
  // Must come before the code is shown, because the id is read from the address of the order page.
  const { staff } = await showToStaff(guest)
  await tap('出示核销码')
  await sees('核销码：')

  await confirm(staff, '接单')
  await confirm(staff, '核销')
  await staff.sees('已完成')

  // The order page was left before the restaurant acted, so it has to catch up on return.
  await page.goBack()
  await sees('已完成')
  await tap('去评价')
  await fill('请客观写出您的评价', '鱼圆很嫩，到店就能取走。')
  await tap('提交')
  await page.waitForURL(/tekeOrderInfor/)
  await guest.open('/packagesB/diningroom-take/main?id=301')
  await tap('评价')
  await sees('鱼圆很嫩，到店就能取走。')
  await staff.putAway()
  await guest.putAway()
})

test('a refund is asked with a photo, withdrawn, asked again and agreed; points and balance are back', async () => {
  const guest = await openMenu('自取')
  const { page, tap, sees } = guest
  await tap('去结算')
  await spendPointsAndBalance(guest)
  await tap('去支付')
  await tap('确认支付')

  await tap('申请退款')
  await tap('退款原因', '下错单', '关闭')
  await addPhoto(page, () => tap('添加图片'))
  await tap('提交')
  await tap('退款详情')
  await sees('商家正在处理退款申请', '下错单', '上传的凭证')
  await page.goBack()
  await confirm(guest, '取消退款')
  await sees('我的店铺订单')
  await page.goBack()
  await tap('申请退款')
  // The second request is sent without choosing a reason or a photo again.
  await tap('提交')
  await sees('退款中')

  const { staff } = await showToStaff(guest)
  await confirm(staff, '同意退款')
  await staff.tap('退款详情')
  await staff.sees('退款完成', '500积分')

  // `openMenu` gave 500 points and 20.00; with the cinemas' 350.00 the page shows 370.00. The
  // anchors in `/^500$/` keep out longer numbers that contain 500.
  await guest.open('/pages/me/main')
  // The balance is shown together with the 350 at the cinemas.
  await sees(/^500$/, '370.00')
  await staff.putAway()
  await guest.putAway()
})

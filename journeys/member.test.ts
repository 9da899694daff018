/*
 * Covers what members do with their own account: topping up, changing phone and password, and
 * sending pictures with feedback. The first two tests read their results from the screen, the
 * second also by signing in on another phone. The picture tests build their files in memory and
 * look at the uploads themselves, for size, order and content.
 */
import { expect, test } from 'vitest'
import { addFiles, control, pickUpPhone } from './phone'

const customer = '13800000021'

test('a top-up is abandoned, then paid: balance, "me" page and records agree', async () => {
  const { openAs, tap, thing, sees, putAway } = await pickUpPhone()
  await control('bookingTime', { ms: 0 })
  await openAs(customer, '/pages/me/main')
  await tap('1350.00')

  // The second round begins by seeing 1000.00 again, which shows that the abandoned payment has
  // added nothing.
  for (const answer of ['取消支付', '确认支付']) {
    await sees('1000.00')
    await thing('充值').first().click()
    await tap('充300元', '立即充值', '确定', answer)
  }
  // 1000.00 + 300.00 paid + 20.00 as a gift = 1320.00; the records below list both parts.
  await sees('充值成功', '1320.00')

  await thing('充值/消费记录 >').first().click()
  await sees('300.00元', '20.00元')
  await tap('返回')
  await sees('平台余额')
  await tap('返回')
  // The total on this page was 1350.00 at the start and has grown by the same 320.00.
  await sees('1670.00', '3300')
  await putAway()
})

test('the phone is changed, then the password, and both sign in', async () => {
  const { openAs, tap, fill, sees, putAway } = await pickUpPhone()
  const newPhone = '13900000088'
  // Waits for the sign that the code was sent before asking for it; asked too early, there might
  // be none yet, or an older one.
  async function enterCode(phone: string, sent: string | RegExp) {
    await tap('获取验证码')
    await sees(sent)
    await fill('短信验证码', (await control('smsCode', { phone })).code)
  }

  await openAs(customer, '/packagesD/changeMobile/main')
  await enterCode(customer, /s后重试/)
  await tap('下一步')
  await fill('请输入新手机号', newPhone)
  await enterCode(newPhone, /s后重试/)
  await tap('提交')
  await sees('个人信息', newPhone)

  await tap('修改密码')
  await fill('旧密码', 'orvessa')
  await fill('5到16位', 'autumn88')
  await fill('与新密码一致', 'autumn88')
  await enterCode(newPhone, '验证码已发送')
  await tap('确定')
  await sees('修改成功', '个人信息')
  await putAway()

  // A fresh phone has no session, so signing in depends on the new number and the new password
  // together.
  const other = await pickUpPhone({ another: true })
  await other.open('/pages/me/main')
  await other.thing('去登录').first().click()
  await other.tap('密码登录')
  await other.fill('请输入手机号', newPhone)
  await other.fill('请输入密码', 'autumn88')
  await other.screen.getByRole('checkbox').check()
  await other.tap('登录')
  await other.sees('叶知秋', newPhone)
  await other.putAway()
})

/** A picture as large as a camera's, in a kind that other phones may not show. */
function cameraPicture(name: string) {
  // 2600 pixels of three bytes make rows of 7800 bytes. BMP rows must be a multiple of four, so
  // another width may need padding that is not written here.
  const [width, height] = [2600, 800]
  // 54 bytes of headers (14 + 40) and 2600 × 800 × 3 bytes of pixels give 6,240,054 bytes.
  const buffer = Buffer.alloc(54 + width * height * 3)
  buffer.write('BM')
  buffer.writeUInt32LE(buffer.length, 2)
  buffer.writeUInt32LE(54, 10)
  buffer.writeUInt32LE(40, 14)
  buffer.writeInt32LE(width, 18)
  buffer.writeInt32LE(height, 22)
  buffer.writeUInt16LE(1, 26)
  buffer.writeUInt16LE(24, 28)
  // The shift works on 32 bits and the buffer keeps the lowest eight, so the bytes vary and the
  // picture does not shrink to almost nothing when compressed.
  for (let at = 54; at < buffer.length; at++) buffer[at] = (at * at) >> 7
  return { name, buffer }
}

test('a camera’s pictures leave small, one after the other; what is no picture is turned away', async () => {
  const { page, openAs, thing, sees, putAway } = await pickUpPhone()
  await openAs(customer, '/packagesD/feedBack/main')
  const add = () => thing('添加图片').click()
  await addFiles(page, { name: 'a.pdf', buffer: Buffer.from('%PDF') }, add)
  await sees('这个文件不是可以读取的图片')

  const uploads: Promise<{ bytes: number; from: number; to: number }>[] = []
  // Listens from here on, before the pictures are added. A request enters the list when it starts,
  // and its promise is fulfilled when the reply has come.
  page.on('request', request => {
    if (!request.url().includes('uploadFile')) return
    const from = Date.now()
    const ended = request.response().then(() => ({ from, to: Date.now() }))
    uploads.push(ended.then(times => ({ bytes: request.postDataBuffer()?.length ?? 0, ...times })))
  })
  await addFiles(page, ['a.bmp', 'b.bmp'].map(cameraPicture), add)
  await expect.poll(() => uploads.length).toBe(2)
  const [first, second] = await Promise.all(uploads)
  // Each file had over 6 MB, so they must have been made smaller before they left.
  expect(Math.max(first?.bytes ?? 0, second?.bytes ?? 0)).toBeLessThan(1_500_000)
  // The second upload may not start before the first has its reply.
  expect(second?.from).toBeGreaterThanOrEqual(first?.to ?? 0)
  await putAway()
})

/** What a camera writes into its photos. This one was held upright: the photo is to be turned by a quarter. */
const cameraData = Buffer.from(
  'ffe100224578696600004d4d002a00000008000101120003000000010006000000000000',
  'hex',
)

test('a small photo leaves upright and without the data of its camera; an empty one is turned away', async () => {
  const { page, openAs, thing, sees, putAway } = await pickUpPhone()
  await openAs(customer, '/packagesD/feedBack/main')
  const photo = await page.screenshot({ type: 'jpeg' })
  const add = (buffer: Buffer) => addFiles(page, { name: 'a.jpg', buffer }, () => thing('添加图片').click())
  await add(Buffer.alloc(0))
  await sees('这个文件不是可以读取的图片')

  const reply = page.waitForResponse(/uploadFile/)
  // A JPEG opens with a two-byte mark, and its data segments follow; the camera's data is
  // therefore put in right behind it.
  await add(Buffer.concat([photo.subarray(0, 2), cameraData, photo.subarray(2)]))
  const { src } = (await (await reply).json()).data
  const stored = await page.request.get(new URL(src, page.url()).href)
  expect((await stored.body()).includes('Exif')).toBe(false)
  // Browsers turn a picture by its camera data when they give its size. As that data was just
  // shown to be gone, the size measured here must come from the pixels themselves.
  const size = await page.evaluate(async src => {
    const picture = Object.assign(new Image(), { src })
    await picture.decode()
    return [picture.naturalWidth, picture.naturalHeight]
  }, src)
  expect(size).toEqual([844, 390])
  await putAway()
})

/*
 * Takes a company's invoice from the saved title to the downloaded PDF. Control makes the order
 * beforehand and later moves the clock on, so that the invoice is issued without a real wait.
 */
import { readFile } from 'node:fs/promises'
import { expect, test } from 'vitest'
import { control, pickUpPhone } from './phone'

const customer = '13800000022'
/**
 * In an address, & would end a value and # the whole query if they were not escaped, so the name
 * shows whether it arrives whole.
 */
const firm = 'R&B #1 酒业'

test('a company’s title is saved, an order picked, and its invoice applied for, opened and downloaded', async () => {
  const { page, thing, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  await control('makeOrder', { phone: customer, status: 4, lines: [{ goodsId: 502 }] })
  await openAs(customer, '/packagesH/invoice/main')
  await tap('常用发票抬头')
  await tap('添加发票抬头')
  await fill('请输入公司名称', firm)
  await fill('请输入纳税人识别号', '91330100MA0000002Y')
  await tap('保存')
  await sees('长按抬头可删除')
  // Holding the button for 700 ms makes this a long press, which asks about deletion instead of
  // choosing.
  await thing(firm).click({ delay: 700 })
  await sees(`是否删除${firm}？`)
  await tap('取消')
  await tap('返回')

  await tap('商城开票', '山岚茶事', '下一步', '选择', firm)
  await fill('请输入电子邮箱', 'lin@rb.example')
  await tap('提交')
  await sees('商城发票')
  await control('setClock', { to: new Date(Date.now() + 60_000).toISOString() })
  await tap('申领中')
  await sees('已开票', firm, '91330100MA0000002Y', '¥268元')

  const [download] = await Promise.all([page.waitForEvent('download'), tap('电子发票')])
  // Latin-1 turns each byte into one character, so the file's binary parts do no harm to the
  // search.
  const file = await readFile(await download.path(), 'latin1')
  expect(download.suggestedFilename()).toMatch(/\.pdf$/)
  expect(file).toMatch(/^%PDF/)
  // The PDF holds the name as big-endian UTF-16 in hex digits. Node writes only the little-endian
  // kind, hence the swap: R becomes 0052.
  expect(file).toContain(Buffer.from(firm, 'utf16le').swap16().toString('hex'))
  await putAway()
})

/** The file of an issued invoice: one page of PDF, in the Chinese typeface that viewers bring along. */
import type { Served } from '../../../core'
import { kindOf } from '../../common/orders/kind'
import { folder, type Invoice, invoices, invoiceView } from './records'

/**
 * UniGB-UTF16-H reads text as big-endian UTF-16, which is why write swaps the bytes of Node's
 * little-endian buffer.
 */
const font = `<</Type/Font/Subtype/Type0/BaseFont/STSong-Light/Encoding/UniGB-UTF16-H/DescendantFonts[
<</Type/Font/Subtype/CIDFontType0/BaseFont/STSong-Light/W[1 33 560 34 59 780 60 95 600]
/CIDSystemInfo<</Registry(Adobe)/Ordering(GB1)/Supplement 4>>
/FontDescriptor<</Type/FontDescriptor/FontName/STSong-Light/Flags 6/FontBBox[-25 -254 1000 880]
/ItalicAngle 0/Ascent 880/Descent -120/CapHeight 880/StemV 93>>>>]>>`

/** Words go in as hex digits, so that nothing in them can end the text. */
const write = (words: string, x: number, y: number, size = 12) =>
  `BT /F ${size} Tf ${x} ${y} Td <${Buffer.from(words, 'utf16le').swap16().toString('hex')}> Tj ET`

/**
 * Offsets and the stream's Length are counted in characters, which equal bytes only while
 * everything is ASCII. The hex digits of write keep it so; a raw Chinese character would make the
 * numbers wrong.
 */
function pdf(drawing: string) {
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 420]/Resources<</Font<</F 4 0 R>>>>/Contents 5 0 R>>',
    font,
    `<</Length ${drawing.length}>>\nstream\n${drawing}\nendstream`,
  ]
  let body = '%PDF-1.5\n'
  // Entry 0 heads the list of free objects, so five objects make a table of 6.
  let index = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n`
  for (const [place, object] of objects.entries()) {
    // The offset must be noted before its object is appended; the first is 9, the length of the
    // header line.
    index += `${String(body.length).padStart(10, '0')} 00000 n \n`
    body += `${place + 1} 0 obj\n${object}\nendobj\n`
  }
  return `${body}${index}trailer\n<</Size ${objects.length + 1}/Root 1 0 R>>\nstartxref\n${body.length}\n%%EOF\n`
}

function drawingOf(invoice: Invoice) {
  const { id, createTime = '', title, billNum = '', orderNum, price, remarks = '' } = invoiceView(invoice)
  const rows = Object.entries({
    发票号码: String(id).padStart(12, '0'),
    申请时间: createTime,
    购买方: title,
    纳税人识别号: billNum,
    销售方: kindOf(invoice.order).seller(invoice.order).shopName,
    订单号: orderNum,
    价税合计: `￥${Number(price).toFixed(2)}`,
    备注: remarks,
  })
  // Row 2 starts at height 254, and its second line, after 32 characters, at 236. The u flag keeps
  // surrogate pairs whole; an empty value draws only its name.
  const lines = rows.flatMap(([name, value], place) => [
    write(name, 56, 310 - place * 28),
    ...(value.match(/.{1,32}/gu) ?? []).map((words, line) => write(words, 150, 310 - place * 28 - line * 18)),
  ])
  // The rg colour also fills the title and the note below, until '0 g' turns the rows black.
  const frame = `0.61 0.11 0.21 RG 0.61 0.11 0.21 rg 40 56 515 280 re S`
  return [
    frame,
    write('电子发票', 250, 360, 24),
    write('样张，不作报销凭证', 40, 34, 10),
    '0 g',
    ...lines,
  ].join('\n')
}

export const served: Served = {
  [folder](file) {
    // invoiceView gives a url only to issued invoices, so others are not found here.
    const invoice = invoices().find(one => invoiceView(one).url === folder + file)
    return invoice && { type: 'application/pdf', bytes: new TextEncoder().encode(pdf(drawingOf(invoice))) }
  },
}

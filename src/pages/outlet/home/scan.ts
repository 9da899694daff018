import { openPage, toast } from '@/host'
import { openWebDocument } from '@/pages/common/documents/openWebDocument'
import { readScanned } from '@/pages/common/links/readScanned'
import { openTableCode } from '@/pages/common/meals/openTable'
import { scanCode } from '@/platform/scanner'

/** The code on a case leads to where the case comes from, a table's to its table, and a web address to its page. */
export async function scan() {
  const text = await scanCode()
  if (!text) return
  const scanned = readScanned(text)
  if (scanned.kind === 'case')
    openPage('/subShopPages/pages/traceability/index', { logisticsCode: scanned.code })
  else if (scanned.kind === 'table') openTableCode(scanned.id)
  // The codes of goods may be web addresses too.
  else if (/^https?:\/\//i.test(text)) openWebDocument({ url: text })
  else toast(text)
}

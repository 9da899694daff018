import { openPage, toast } from '@/host'
import { openWebDocument } from '@/pages/common/documents/openWebDocument'
import { readScanned } from '@/pages/common/links/readScanned'
import { scanCode } from '@/platform/scanner'

/** The code on a case leads to where the case comes from, and a web address to its page. */
export async function scan() {
  const text = await scanCode()
  if (!text) return
  const scanned = readScanned(text)
  if (scanned.kind === 'case')
    openPage('/subShopPages/pages/traceability/index', { logisticsCode: scanned.code })
  // The codes of goods and tables may be web addresses too.
  else if (/^https?:\/\//i.test(text)) openWebDocument({ url: text })
  else toast(text)
}

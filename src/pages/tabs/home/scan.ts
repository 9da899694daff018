import { openPage, toast } from '@/host'
import { scanCode } from '@/platform/scanner'
import { queryURLParams } from '@/utils/text'

export async function scan() {
  const text = await scanCode()
  if (text) openScanned(text)
}

/** The code on a case leads to where the case comes from, and a web address to its page. */
export function openScanned(text: string) {
  if (text.includes('logisticsCode')) {
    const { logisticsCode = '' } = queryURLParams(text)
    openPage('/subShopPages/pages/traceability/index', { logisticsCode })
  } else if (/^https?:\/\//i.test(text)) openPage('/subShopPages/pages/index/readWebView', { url: text })
  else toast(text)
}

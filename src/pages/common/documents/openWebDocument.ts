import { openPage } from '@/host'

/** Opens one of the chain's documents by its `type`, or any web page by its `url`. */
export const openWebDocument = (which: { type: number } | { url: string }) =>
  openPage('/subShopPages/pages/index/readWebView', which)

/** The server keeps no receipts yet: their list and their detail page show this one. */
export const sampleReceipt = {
  shop: '江畔小馆',
  mall: '滨江广场',
  number: '202605060018',
  amount: 199,
  time: '2026-05-06 12:30',
  points: 199,
}

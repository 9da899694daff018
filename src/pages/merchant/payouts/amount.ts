const hasForm = (amount: string) => /^\d*(\.\d{0,2})?$/.test(amount)

/** Takes back the key that has spoilt an amount. */
export const afterTyping = (amount: string) => (hasForm(amount) ? amount : amount.slice(0, -1))

/** Pasting, or typing in the middle, can leave any text in the field, so it is tested as a whole. */
export function complaintAbout(amount: string) {
  if (!hasForm(amount)) return '请输入正确的提现金额'
  return Number(amount) >= 0.01 ? undefined : '请输入提现金额'
}

/** The `vType` of a coupon for parking. */
export const parkingCoupon = 4

export const threshold = (least: number, off: number) => `停车满${least}减${off}`

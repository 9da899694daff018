/** Of nothing, nothing is done. */
export const percentOf = (done = 0, whole = 0) => (whole > 0 ? Math.min(100, (done / whole) * 100) : 0)

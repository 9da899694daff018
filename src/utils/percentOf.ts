/** How much of the whole is done, at most 100; 0 where there is nothing to do. */
export const percentOf = (done = 0, whole = 0) => (whole > 0 ? Math.min(100, (done / whole) * 100) : 0)

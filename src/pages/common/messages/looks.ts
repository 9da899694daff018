interface Look {
  /** Tells of an order, with its picture and number. */
  order?: boolean
  /** Tells of points, with this sign before them. */
  points?: '+' | ''
  /** Keeps a long title to one line. */
  shortTitle?: boolean
}

const order: Look = { order: true }
const gain: Look = { points: '+' }
const text: Look = {}
const headline: Look = { shortTitle: true }

/** How each type of message is drawn. Other types are not shown. */
export const looks: Record<number, Look | undefined> = {
  1: order,
  2: order,
  3: order,
  5: order,
  6: order,
  8: gain,
  9: { points: '' },
  10: text,
  11: headline,
  16: text,
  17: text,
  18: text,
  20: gain,
  22: headline,
  25: gain,
}

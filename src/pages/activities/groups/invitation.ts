/*
 * Makes the two invitations to a group: a share card whose path carries the group's flag, and a
 * poster with a code to scan. The poster is a list of layers on a canvas of fixed size, the goods'
 * picture above, the texts and the code below it. Their places are derived from the canvas size
 * and the picture's end, so a change to one constant moves several layers.
 */
import { goodsSources } from '@/backend/records/common/goodsCodes'
import type { GroupDetails } from '@/backend/records/common/groupBuys'
import type { Poster } from '@/components/poster/poster'
import { type Query, queryText, type ShareCard } from '@/host'
import { goodsPath } from '@/pages/common/goods/openGoods'
import { dishPath } from '@/pages/common/meals/openDish'

/**
 * A group without an offeredNumber is named as one of 2.
 */
export const sizeOf = ({ offeredNumber = 2 }: GroupDetails) => `${offeredNumber}人拼团`

/** Whoever follows it comes to the goods or the dish, and is offered this group. */
export const invitationCard = (
  { goodsName = '', goodsType }: GroupDetails,
  { goodsId, groupFlag }: Query,
): ShareCard => ({
  title: goodsName,
  path:
    goodsType === goodsSources.dish
      ? `${dishPath}?${queryText({ itemId: goodsId, groupFlag })}`
      : `${goodsPath}?${queryText({ id: goodsId, groupFlag })}`,
})

const width = 345
const height = 510
/**
 * The picture takes 690/960 of the height, 510 * 690 / 960 = 366.5625, and the layers below it are
 * placed from there.
 */
const pictureEnd = (height * 690) / 960
const codeLeft = width - 115
/**
 * The name and the single price start at 20 and may be 189.75 wide, so they end at 209.75, before
 * the code at 345 - 115 = 230.
 */
const textWidth = 0.55 * width
/** No font draws a figure of the price wider. */
const figureWidth = 15
const wine = '#9b1c35'
const grey = '#6f6463'

/**
 * A whole price has no decimals, another has two: 68 gives "68", 39.9 gives "39.90". A missing
 * price gives "0".
 */
const figureOf = (yuan = 0) => yuan.toFixed(Number.isInteger(yuan) ? 0 : 2)

export function invitationPoster(group: GroupDetails, groupCode?: string): Poster {
  const price = figureOf(group.price)
  // The group's size follows the price: "39.90" has 5 signs, so it starts at 42 + 5 * 15 = 117 and
  // may take 230 - 117 = 113 before it would meet the code.
  const sizeLeft = 42 + price.length * figureWidth
  return {
    width,
    height,
    layers: [
      { fill: '#fff', at: [0, 0, width, height] },
      { picture: group.goodsImg, at: [0, 0, width, pictureEnd] },
      { text: group.goodsName ?? '', at: [20, pictureEnd + 30], size: 18, limit: textWidth, lines: 2 },
      { text: '￥', at: [20, pictureEnd + 90], size: 14, color: wine },
      { text: price, at: [34, pictureEnd + 90], size: 24, color: wine },
      {
        text: sizeOf(group),
        at: [sizeLeft, pictureEnd + 90],
        size: 16,
        color: wine,
        limit: codeLeft - sizeLeft,
      },
      {
        text: `单买价：￥${figureOf(group.drawPrice)}`,
        at: [20, pictureEnd + 120],
        size: 16,
        color: grey,
        limit: textWidth,
      },
      { picture: groupCode, at: [codeLeft, pictureEnd + 8, 95, 95] },
      { text: '长按识别二维码', at: [codeLeft, pictureEnd + 120], size: 14, color: grey },
    ],
  }
}

import { getStoreMessage } from '@/backend/mall'
import type { ShopRecord } from '@/backend/records/common/shops'
import { needed } from '@/backend/reply'
import type { Layer, Poster } from '@/components/poster/poster'
import { asUser } from '@/session'

export const readShop = async (id: string) => needed((await asUser(getStoreMessage, { id })).shop)

export const nameLine = ({ name = '', marketName = '' }: ShopRecord) => `${name}(${marketName})`

interface Card {
  code?: string
  picture?: string
  lines: [name?: string, place?: string, address?: string, mainGoods?: string]
}

const width = 245
const height = 350
const margin = 10

/** A line's baseline is counted from the code's lower edge, and its limit is a part of the card's width. */
type Line = [size: number, color: string, below: number, limit: number]

const layouts: Record<'shop' | 'staff', { radius: number; lines: Line[] }> = {
  shop: {
    radius: 0,
    lines: [
      [16, '#000', 20, 0.63],
      [14, '#999', 45, 0.63],
      [12, '#999', 70, 0.85],
      [12, '#333', 95, 0.92],
    ],
  },
  staff: {
    radius: 25,
    lines: [
      [15, '#000', 20, 0.6],
      [12, '#999', 45, 0.6],
      [12, '#999', 65, 0.9],
      [12, '#333', 85, 0.92],
    ],
  },
}

/** A logo or a portrait. Whoever has none still has a card. */
export const smallPicture = (
  picture: string | undefined,
  [left, top]: [number, number],
  radius: number,
): Layer[] => (picture ? [{ picture, at: [left, top, 50, 50], radius }] : [])

/** The card of a shop or of a member of its staff: a large code, four lines and a small picture. */
export function cardPoster({ code, picture, lines }: Card, kind: keyof typeof layouts): Poster {
  const { radius, lines: styles } = layouts[kind]
  return {
    width,
    height,
    layers: [
      { fill: '#fff', at: [0, 0, width, height], radius: 8 },
      { picture: code, at: [5, margin, width - margin, width - margin], missing: '二维码获取失败' },
      ...styles.map(
        ([size, color, below, limit], nth): Layer => ({
          text: lines[nth] ?? '',
          size,
          color,
          at: [margin, width + below],
          limit: limit * width,
        }),
      ),
      ...smallPicture(picture, [0.75 * width, width], radius),
    ],
  }
}

export const shopCard = ({ extqrUrl, logoUrl, name, marketName, addr, keyWord = '' }: ShopRecord) =>
  cardPoster(
    { code: extqrUrl, picture: logoUrl, lines: [name, marketName, addr, `主营：${keyWord}`] },
    'shop',
  )

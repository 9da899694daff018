/*
 * Lays out a coupon's poster as text and picture layers on an area of 300 by 400, without drawing
 * it. Places are parts of that size, so the layout follows when `width` or `height` changes, while
 * text sizes stay fixed.
 */
import type { VoucherOffer } from '@/backend/records/common/coupons'
import type { ShopRecord } from '@/backend/records/common/shops'
import type { Area, Layer, Poster } from '@/components/poster/poster'
import { couponWords } from '@/pages/common/coupons/couponWords'
import { couponPosterBackground } from '@/settings'
import { nameLine, smallPicture } from '../shared/shopCard'

const width = 300
const height = 400

/**
 * Both sides derive from `width` to keep it square: 105 by 105 at (97.5, 228), with 97.5 left free
 * on either side.
 */
export const codeArea: Area = [0.325 * width, 0.57 * height, 0.35 * width, 0.35 * width]

/** A centred line; its `baseline` is a part of the poster's height. */
const line = (text: string, baseline: number, size: number, color = '#000'): Layer => ({
  text,
  size,
  color,
  centred: true,
  limit: 0.92 * width,
  at: [width / 2, baseline * height],
})

/**
 * Without a figure both lines are left out, and the lines below keep their places.
 */
const worth = ({ figure, isRate, rule }: ReturnType<typeof couponWords>) =>
  figure ? [line(isRate ? `${figure}折` : `￥${figure}`, 0.4, 26), line(rule, 0.47, 18)] : []

export function couponPoster(coupon: VoucherOffer, shop: ShopRecord): Poster {
  const words = couponWords(coupon, { until: '至' })
  return {
    width,
    height,
    layers: [
      { picture: couponPosterBackground, at: [0, 0, width, height] },
      ...smallPicture(shop.logoUrl, [width / 2 - 25, 0.05 * height], 25),
      line(nameLine(shop), 0.23, 15),
      line(`主营：${shop.keyWord ?? ''}`, 0.28, 12, '#666'),
      ...worth(words),
      line(`使用日期${words.validity}`, 0.54, 15, '#999'),
      { picture: shop.extqrUrl, at: codeArea, missing: '二维码获取失败' },
      line('扫码领取', 0.9, 15),
    ],
  }
}

import type { VoucherOffer } from '@/backend/records/common/coupons'
import type { ShopRecord } from '@/backend/records/common/shops'
import type { Area, Layer, Poster } from '@/components/poster/poster'
import { couponWords } from '@/pages/common/coupons/couponWords'
import { couponPosterBackground } from '@/settings'
import { nameLine } from '../shared/shopCard'

const width = 300
const height = 400

export const codeArea: Area = [0.32 * width, 0.57 * height, 0.35 * width, 0.35 * width]

/** Its place and its limit are parts of the poster's sides; by default it ends before the right margin. */
const line = (
  text: string,
  left: number,
  baseline: number,
  size: number,
  color = '#000',
  limit = 0.96 - left,
): Layer => ({
  text,
  size,
  color,
  limit: limit * width,
  at: [left * width, baseline * height],
})

function worth({ figure, isRate, rule }: ReturnType<typeof couponWords>) {
  if (!figure) return []
  if (isRate) return [line(`${figure}折`, 0.4, 0.4, 26), line(rule, 0.35, 0.47, 18)]
  return [line('￥', 0.38, 0.4, 15), line(figure, 0.43, 0.4, 26, '#000', 0.3), line(rule, 0.33, 0.47, 18)]
}

export function couponPoster(coupon: VoucherOffer, shop: ShopRecord): Poster {
  const words = couponWords(coupon, { until: '至' })
  return {
    width,
    height,
    layers: [
      { picture: couponPosterBackground, at: [0, 0, width, height] },
      { picture: shop.logoUrl, at: [0.4 * width, 0.05 * height, 50, 50], radius: 25 },
      line(nameLine(shop), 0.2, 0.23, 15),
      line(`主营：${shop.keyWord ?? ''}`, 0.35, 0.28, 12, '#666'),
      ...worth(words),
      line(`使用日期${words.validity}`, 0.1, 0.54, 15, '#999'),
      { picture: shop.extqrUrl, at: codeArea, missing: '二维码获取失败' },
      line('扫码领取', 0.38, 0.9, 15),
    ],
  }
}

/*
 * Answers with the same two banners each time, each pairing a picture with the path of an app
 * page.
 */
import type { Handlers } from '../../../core'
import { picture } from '../../../picture'

const banners = [
  {
    imgUrl: picture.banner('ticket wrapped-gift', '商家消费券', '每天上新，先到先得', 0),
    wechatUrl: '/pages/coupon/main',
  },
  {
    imgUrl: picture.banner('money-bag coin', '充值有礼', '充 500 送 40', 2),
    wechatUrl: '/packagesA/myBlance/main',
  },
]

export const handlers: Handlers = {
  '/index/getVoucherIndexImgList.json': () => ({ indexList: banners }),
}

/*
 * Draws the banner for the receipt page when its image address is requested, and lists that page
 * as a sample.
 */
import type { Samples, Served } from '../../../core'
import { drawArt, picture } from '../../../picture'
import { customerPhone as phone } from '../../common/people/accounts'

export const served: Served = {
  '/oss/mall/selfHelpPoints.png': () =>
    drawArt(picture.banner('receipt camera coin', '拍小票 得积分', '在商场的每一笔消费都算数', 0)),
}

export const samples: Samples = () => [{ address: '/packagesG/selfHelpPoints/main', phone }]

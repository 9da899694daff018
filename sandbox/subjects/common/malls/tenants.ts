/** The shops that sell over the counter only. Each is a chain with a branch in several malls. */

import { dice } from '../../../core'
import { picture } from '../../../picture'
import { mallRows, newMall } from './mallRows'

export const shopTags = [
  { id: 1, name: '餐饮美食' },
  { id: 2, name: '服饰鞋包' },
  { id: 3, name: '生活家居' },
  { id: 4, name: '亲子娱乐' },
  { id: 5, name: '数码文创' },
]

type Chain = [name: string, look: string, tagId: number, floor: string, mainGoods: string, feature: string]

const chains: Chain[] = [
  ['麦田烘焙', 'croissant', 1, 'B1', '面包、蛋糕', '每日现烤'],
  ['半盏咖啡', 'hot-beverage', 1, 'F1', '咖啡、轻食', '自家烘豆'],
  ['棉时', 't-shirt', 2, 'F2', '男装、女装', '冬季新品上市'],
  ['步云鞋履', 'running-shoe', 2, 'F2', '运动鞋、休闲鞋', '免费足型测量'],
  ['花间集', 'bouquet', 3, 'F1', '鲜花、绿植', '同城两小时送达'],
  ['小象乐园', 'carousel-horse', 4, 'F3', '游乐、生日会', '周末亲子课堂'],
  ['纸鸢书店', 'books', 5, 'F4', '图书、文具', '每周读书会'],
  ['橙光影像', 'camera', 5, 'F4', '相机、冲印', '证件照立等可取'],
  ['茶语时光', 'bubble-tea', 1, 'B1', '奶茶、果茶', '第二杯半价'],
  ['明眸眼镜', 'glasses', 2, 'F1', '眼镜、验光', '终身免费清洗'],
  ['木作家', 'couch-and-lamp', 3, 'F3', '家具、灯具', '免费上门量房'],
  ['毛球宠物', 'dog-face', 3, 'B1', '宠物用品、洗护', '洗护可预约'],
  ['跃动游戏厅', 'joystick', 4, 'F4', '电玩、抓娃娃', '新会员送游戏币'],
  ['素颜美妆集合店', 'lipstick', 3, 'F1', '护肤、彩妆', '免费试妆'],
]

/** These have every chain, the others some. */
const largeMalls = [1, 54, 62]

function hasBranch(marketId: number, nth: number) {
  if (marketId === newMall) return nth < 2
  return largeMalls.includes(marketId) || dice(`${marketId} ${nth}`)(3) > 0
}

/** A branch's id is 10000 + mall × 100 + the chain's number: 15401 is the first in mall 54. */
export const tenants = mallRows.flatMap(({ id: marketId }) =>
  chains.flatMap(([name, look, tagId, floor, mainGoods, feature], nth) => {
    if (!hasBranch(marketId, nth)) return []
    const id = 10_000 + marketId * 100 + nth + 1
    return {
      id,
      marketId,
      name,
      tagId,
      floor,
      mainGoods,
      feature,
      phone: `40088${id}`,
      logoUrl: picture.logo(look, name, nth),
      indexImg: picture.banner(look, '', '', nth),
    }
  }),
)

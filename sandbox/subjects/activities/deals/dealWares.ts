/*
 * Two tables of goods supply both exports. A shared mapper turns a row of either table into a ware
 * and drops the last column, because that number means a different thing in each table. Flash-sale
 * rows get it back as a discount, while for group buys it goes into a separate list of offers that
 * points to the wares by goods id.
 */
import type { WareRow } from '../../mall/goods/wares'

/** `part` is what is left of the price. */
type Row = [
  id: number,
  shopId: number,
  look: string,
  name: string,
  goodsDesc: string,
  price: number,
  part: number,
]

const flashSales: Row[] = [
  [601, 404, 'cherries', '车厘子 1kg', '果径 28mm 以上', 128, 0.5],
  [602, 406, 'speaker-high-volume', '便携蓝牙音箱', '防水，续航 20 小时', 199, 0.6],
  [603, 405, 'lipstick', '丝绒哑光口红', '显白豆沙色', 120, 0.65],
  [604, 404, 'peach', '阳山水蜜桃八只', '软糯多汁', 78, 0.5],
  [605, 406, 'video-game', '无线游戏手柄', '手机、电脑通用', 160, 0.55],
  [606, 405, 'gloves', '羊绒触屏手套', '加绒保暖', 60, 0.65],
  [607, 404, 'blueberries', '云南蓝莓四盒', '脆甜大果', 70, 0.7],
  [608, 405, 'sunglasses', '偏光太阳镜', '轻至 18 克', 180, 0.5],
  [609, 406, 'alarm-clock', '复古静音闹钟', '带夜灯', 50, 0.6],
  [610, 404, 'kiwi-fruit', '金果猕猴桃十二枚', '到手即食', 56, 0.75],
  [611, 405, 'backpack', '轻量通勤双肩包', '防泼水面料', 240, 0.6],
  [612, 406, 'keyboard', '迷你机械键盘', '三模连接', 300, 0.7],
]

const groupBuys: Row[] = [
  [621, 404, 'red-apple', '冰糖心苹果 5kg', '脆甜多汁', 60, 0.65],
  [622, 404, 'watermelon', '麒麟西瓜一只', '皮薄少籽', 40, 0.7],
  [623, 404, 'melon', '网纹蜜瓜两只', '奶香浓郁', 56, 0.75],
  [624, 404, 'lemon', '安岳柠檬 2kg', '泡水好搭档', 24, 0.75],
  [625, 405, 't-shirt', '重磅纯棉 T 恤', '不透不变形', 90, 0.7],
  [626, 405, 'running-shoe', '轻便健步鞋', '软底回弹', 260, 0.65],
  [627, 405, 'potted-plant', '桌面绿植三盆', '好养耐阴', 45, 0.8],
  [628, 406, 'robot', '编程积木机器人', '六岁以上', 320, 0.75],
  [629, 406, 'skateboard', '双翘滑板', '新手入门', 180, 0.6],
  [630, 406, 'telescope', '儿童天文望远镜', '看得清月面', 280, 0.7],
]

const ware = ([id, shopId, look, name, goodsDesc, price]: Row) => ({
  id,
  shopId,
  look,
  name,
  goodsDesc,
  price,
})

/** Goods that only flash sales and group buys lead to. */
export const dealWares: WareRow[] = [
  ...flashSales.map(
    (row): WareRow => ({ ...ware(row), deal: 'flashSale', discount: { part: row[6], hours: 0 } }),
  ),
  ...groupBuys.map((row): WareRow => ({ ...ware(row), deal: 'groupBuy' })),
]

/**
 * The group takes the id of its goods, so there is one group for each row. The size follows from
 * that id and lies between 2 and 5: 621 leaves 1 when divided by 4 and gives 3 people, 624 leaves
 * 0 and gives 2.
 */
export const dealGroupOffers = groupBuys.map(([goodsId, , , , , , share]) => ({
  groupId: goodsId,
  goodsId,
  share,
  size: 2 + (goodsId % 4),
  startsIn: -24,
}))

import { goodsKinds } from '../../../../src/backend/records/common/goodsCodes'
import type { Variants } from '../../common/goods/variants'

/** One row for each goods of the mall's suppliers; prices are yuan. */
export interface WareRow {
  id: number
  shopId: number
  name: string
  goodsDesc: string
  /** The motifs of its picture. */
  look: string
  price: number
  /** Points to be paid on top, for each unit. */
  point?: number
  variants?: Variants
  /** Of each variant in turn; the others have 100. */
  stocks?: number[]
  /** One of `goodsKinds`; by default it is posted. */
  goodsKind?: number
  /** "1" by post, "2" picked up; both unless it is said. */
  emsType?: string
  /** A part of the price, for some hours from now. */
  discount?: { part: number; hours: number }
  /** The most that one user may buy. */
  buyNum?: number
  /** What those who share it earn, in percent. */
  retailRatio?: number
  service?: boolean
  offSale?: boolean
  /** It is in no list but that of its deal. A flash sale's discount lasts until the running slot ends. */
  deal?: 'flashSale' | 'groupBuy'
}

type Row = [id: number, look: string, name: string, goodsDesc: string, price: number, more?: Partial<WareRow>]

const weights = { 净含量: { '100g': 1, '250g': 2.25 } }

const shelves: Record<number, Row[]> = {
  401: [
    [
      501,
      'teacup-without-handle leaf-fluttering-in-wind',
      '明前龙井',
      '头采嫩芽，豆香清甜',
      120,
      { variants: { ...weights, 包装: { 罐装: 1, 礼盒: 1.25 } }, stocks: [100, 100, 3, 0] },
    ],
    [
      502,
      'teapot',
      '青瓷西施壶',
      '手工拉坯，容量 220ml',
      268,
      { variants: { 釉色: { 粉青: 1, 梅子青: 1 } }, retailRatio: 8 },
    ],
    [503, 'teacup-without-handle', '白瓷品茗杯', '薄胎透光，一手可握', 39.9],
    [
      504,
      'hot-beverage blossom',
      '桂花九曲红梅',
      '金桂窨制，蜜香温润',
      80,
      { variants: weights, discount: { part: 0.8, hours: 30 } },
    ],
    [505, 'hot-beverage sparkles', '会员纪念杯', '积分加钱换购，每人限两只', 9.9, { point: 300, buyNum: 2 }],
    [
      506,
      'teapot teacup-without-handle',
      '双人茶席体验',
      '到店出示服务码，约 90 分钟',
      158,
      { goodsKind: goodsKinds.atShop, emsType: '2', service: true },
    ],
    [
      507,
      'ticket ribbon',
      '山岚电子礼品卡',
      '付款后发放兑换码',
      100,
      { goodsKind: goodsKinds.neither, emsType: '3' },
    ],
    [508, 'fallen-leaf', '去年的秋茶', '已售完，来年再见', 60, { offSale: true }],
  ],
  402: [
    [
      511,
      'chestnut',
      '手剥山核桃',
      '当季新果，壳薄易剥',
      45,
      { variants: { 口味: { 椒盐: 1, 奶香: 1, 原味: 1 } } },
    ],
    [512, 'honey-pot honeybee', '枇杷花蜜 500g', '冬日蜜源，自然成熟', 68, { emsType: '1' }],
    [513, 'moon-cake blossom', '桂花定胜糕六枚装', '当天现做，松软微甜', 25.8],
    [
      514,
      'wrapped-gift moon-cake',
      '江南四季糕点坚果蜜饯十二味团圆分享装礼盒（附手提袋与贺卡）',
      '一盒尝遍十二味',
      198,
      { stocks: [5] },
    ],
    [515, 'jar blossom', '桂花糖小罐', '只用积分即可兑换', 0, { point: 200 }],
    [516, 'wine-glass grapes', '栖云庄园赤霞珠干红 750ml', '黑加仑与雪松香，单宁柔顺', 328],
    [517, 'wine-glass cheese-wedge', '鹿野珍藏西拉干红 750ml', '橡木桶陈酿十八个月', 428],
  ],
  403: [
    [
      521,
      'candle evergreen-tree',
      '雪松香薰蜡烛',
      '大豆蜡，可燃约 40 小时',
      89,
      { variants: { 香型: { 雪松: 1, 白茶: 1 } } },
    ],
    [
      522,
      'bathtub bubbles',
      '长绒棉毛巾',
      '厚实吸水，久洗不硬',
      29,
      { variants: { 颜色: { 米白: 1, 雾蓝: 1 }, 尺寸: { 面巾: 1, 浴巾: 3 } } },
    ],
    [523, 'hot-beverage', '粗陶马克杯', '每只釉色都不一样', 56],
  ],
  404: [
    [531, 'tangerine', '四会砂糖橘 2.5kg', '皮薄无渣，当天采摘', 39.8],
    [532, 'strawberry', '红颜草莓礼盒', '九分熟采摘，冷链到家', 68, { discount: { part: 0.85, hours: 48 } }],
    [533, 'mango', '树上熟芒果', '核薄肉厚', 45, { variants: { 规格: { 五斤装: 1, 十斤装: 1.8 } } }],
    [534, 'grapes', '阳光玫瑰葡萄', '脆甜无籽，带玫瑰香', 59],
    [535, 'pineapple', '金钻凤梨两只装', '不用泡盐水', 32.8],
    [536, 'avocado', '即食牛油果六枚', '到手即熟', 49.9],
    [537, 'tropical-drink', '鲜榨百香果汁', '不加一滴水', 6.9, { point: 100 }],
    [538, 'coconut', '椰青四只装', '附开椰器与吸管', 42],
  ],
  405: [
    [541, 'scarf', '羊毛格纹围巾', '软糯不扎', 139, { variants: { 颜色: { 酒红: 1, 驼色: 1 } } }],
    [542, 'handbag', '头层牛皮托特包', '装得下十四寸电脑', 459],
    [543, 'socks', '精梳棉中筒袜五双', '四季可穿', 35],
    [544, 'billed-cap', '水洗棉棒球帽', '深帽身，显脸小', 79, { discount: { part: 0.7, hours: 72 } }],
    [545, 'lotion-bottle', '白茶身体乳', '清爽好吸收', 88],
    [546, 'soap', '手工橄榄皂', '只用积分即可兑换', 0, { point: 500 }],
    [547, 'umbrella', '晴雨两用折叠伞', '仅重 180 克', 69],
  ],
  406: [
    [551, 'headphone', '头戴式降噪耳机', '续航 60 小时', 399],
    [552, 'watch', '轻薄运动手表', '心率、睡眠全天记录', 599],
    [553, 'camera', '迷你拍立得', '附相纸十张', 329],
    [554, 'teddy-bear', '抱抱熊 45cm', '可机洗，不掉毛', 99],
    [555, 'puzzle-piece', '城市夜景拼图 1000 片', '夜光涂层', 58],
    [556, 'kite', '沙燕风筝', '微风即起', 19.9, { point: 200 }],
    [591, 'video-game', '无线游戏手柄', '手机、电脑都能连', 169],
    [592, 'keyboard', '静音机械键盘', '八十四键，三模连接', 259],
    [593, 'radio', '复古蓝牙音箱', '胡桃木外壳', 189],
    [594, 'yo-yo', '合金悠悠球', '新手也能空转一分钟', 36],
    [595, 'locomotive', '木质轨道小火车', '六十八件，水性漆', 128],
  ],
}

export const wareRows = Object.entries(shelves).flatMap(([shopId, rows]) =>
  rows.map(
    ([id, look, name, goodsDesc, price, more]): WareRow => ({
      id,
      shopId: Number(shopId),
      look,
      name,
      goodsDesc,
      price,
      ...more,
    }),
  ),
)

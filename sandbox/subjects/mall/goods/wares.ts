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
  /** 1 posted or picked up, 2 taken at the shop, 3 sent as a code. */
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
      { goodsKind: 2, emsType: '2', service: true },
    ],
    [507, 'ticket ribbon', '山岚电子礼品卡', '付款后发放兑换码', 100, { goodsKind: 3, emsType: '3' }],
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

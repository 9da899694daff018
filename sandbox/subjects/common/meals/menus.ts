/** What the restaurants cook. Prices are yuan. */
import type { Variants } from '../goods/variants'

export interface Terms {
  variants?: Variants
  /** Promotions that leave the price as it is. */
  labels?: string[]
  /** The most that one user may buy, and the least. */
  purchase?: number
  minPurchase?: number
  stock?: number
  /** Only its variants have prices and stocks. */
  byVariant?: boolean
  /** For so many hours it costs this part of its price. */
  discount?: { part: number; hours: number }
  /** Members pay nine tenths. */
  forMembers?: boolean
  commission?: number
}

export type Row = [
  id: number,
  category: string,
  look: string,
  name: string,
  summary: string,
  price: number,
  terms?: Terms,
]

const portions = { 份量: { 例份: 1, 大份: 1.5 } }
const heat = { 辣度: { 不辣: 1, 微辣: 1 } }

/** What the seeded orders are made of. */
export const regulars: Record<number, Row[]> = {
  201: [
    [701, '招牌', 'pot-of-food', '东坡肉', '黄酒慢煨三小时', 48, { variants: portions }],
    [
      702,
      '招牌',
      'shrimp leaf-fluttering-in-wind',
      '龙井虾仁',
      '手剥河虾仁',
      88,
      { labels: ['时令特供', '赠桂花糕'] },
    ],
    [703, '小食', 'pea-pod', '盐水毛豆', '佐酒小碟', 12],
    [704, '小食', 'dumpling', '鲜肉小笼', '一笼六只', 22],
    [705, '主食', 'steaming-bowl', '片儿川', '雪菜、笋片、瘦肉', 26, { variants: heat }],
    [706, '主食', 'cooked-rice', '米饭', '', 2],
    [707, '饮品', 'bowl-with-spoon blossom', '桂花酒酿', '温热供应', 15.8],
  ],
  301: [
    [711, '热菜', 'meat-on-bone', '糖醋小排', '酸甜酥软', 58, { variants: portions, labels: ['赠例汤'] }],
    [712, '热菜', 'green-salad', '油焖春笋', '时令鲜笋', 36],
    [713, '汤羹', 'pot-of-food', '莼菜鱼圆汤', '清鲜滑嫩', 42],
    [714, '点心', 'dumpling crab', '蟹粉汤包', '一笼四只', 38],
  ],
  302: [
    [721, '汤面', 'steaming-bowl shrimp', '虾爆鳝面', '现爆现烧', 46, { variants: portions }],
    [722, '汤面', 'spaghetti', '葱油拌面', '小葱慢熬', 16],
    [723, '点心', 'dumpling chopsticks', '笋丁烧卖', '一笼四只', 18],
  ],
}

/** Dishes on terms of their own, which no seeded order has touched. */
export const specials: Record<number, Row[]> = {
  301: [
    [
      731,
      '招牌',
      'poultry-leg herb',
      '荷叶叫花鸡',
      '荷叶包裹，泥封慢烤',
      88,
      { variants: { 份量: { 半只: 1, 整只: 1.8 }, ...heat } },
    ],
    [732, '招牌', 'fish', '西湖醋鱼', '现杀现做，酸甜适口', 78, { discount: { part: 0.75, hours: 30 } }],
    [
      733,
      '招牌',
      'crab',
      '花雕醉蟹',
      '十年花雕浸足两天',
      68,
      { purchase: 2, forMembers: true, commission: 5 },
    ],
    [734, '热菜', 'fried-shrimp', '油爆河虾', '壳脆肉嫩', 62, { stock: 5 }],
    [735, '热菜', 'shallow-pan-of-food', '笋干老鸭煲', '每日限量，售完即止', 128, { stock: 0 }],
    [736, '点心', 'moon-cake', '桂花定胜糕', '按只点，三只起', 4, { minPurchase: 3 }],
    [
      737,
      '饮品',
      'teacup-without-handle',
      '明前龙井',
      '一壶，可续水',
      28,
      { variants: { 冲泡: { 热泡: 1, 冷萃: 1.25 } }, byVariant: true },
    ],
    [738, '饮品', 'sake', '青梅酒', '自酿，一壶二两', 32],
  ],
}

/** For a restaurant without a menu of its own; the ids count from the restaurant's. */
export const houseMenu = (shopId: number): Row[] => [
  [shopId * 10 + 5001, '招牌', 'shallow-pan-of-food', '黑椒牛柳', '现点现炒', 56, { variants: portions }],
  [shopId * 10 + 5002, '招牌', 'poultry-leg', '香酥鸡腿', '外酥里嫩', 32],
  [shopId * 10 + 5003, '小食', 'green-salad', '时蔬沙拉', '配油醋汁', 22],
  [shopId * 10 + 5004, '主食', 'curry-rice', '什锦炒饭', '粒粒分明', 24],
  [shopId * 10 + 5005, '饮品', 'cup-with-straw lemon', '柠檬红茶', '手打柠檬', 14],
]

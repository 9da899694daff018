import { number, part, refuse } from '../../../core'
import { picture } from '../../../picture'
import { skuIn, type Variants, variantsOf } from '../goods/variants'
import type { Wish } from '../orders/making'
import type { Item } from '../orders/record'

type Row = [
  id: number,
  category: string,
  look: string,
  name: string,
  summary: string,
  price: number,
  variants?: Variants,
]

const portions = { 份量: { 例份: 1, 大份: 1.5 } }

/** Each restaurant's menu; prices are yuan. */
const menus: Record<number, Row[]> = {
  201: [
    [701, '招牌', 'cut-of-meat', '东坡肉', '黄酒慢煨三小时', 48, portions],
    [702, '招牌', 'shrimp leaf-fluttering-in-wind', '龙井虾仁', '手剥河虾仁', 88],
    [703, '小食', 'pea-pod', '盐水毛豆', '佐酒小碟', 12],
    [704, '小食', 'dumpling', '鲜肉小笼', '一笼六只', 22],
    [705, '主食', 'steaming-bowl', '片儿川', '雪菜、笋片、瘦肉', 26, { 辣度: { 不辣: 1, 微辣: 1 } }],
    [706, '主食', 'cooked-rice', '米饭', '', 2],
    [707, '饮品', 'bowl-with-spoon blossom', '桂花酒酿', '温热供应', 15.8],
  ],
  301: [
    [711, '热菜', 'meat-on-bone', '糖醋小排', '酸甜酥软', 58, portions],
    [712, '热菜', 'green-salad', '油焖春笋', '时令鲜笋', 36],
    [713, '汤羹', 'pot-of-food', '莼菜鱼圆汤', '清鲜滑嫩', 42],
    [714, '点心', 'dumpling crab', '蟹粉汤包', '一笼四只', 38],
  ],
  302: [
    [721, '汤面', 'steaming-bowl shrimp', '虾爆鳝面', '现爆现烧', 46, portions],
    [722, '汤面', 'spaghetti', '葱油拌面', '小葱慢熬', 16],
    [723, '点心', 'dumpling chopsticks', '笋丁烧卖', '一笼四只', 18],
  ],
}

/** Promotions that leave the price as it is. */
const labels: Record<number, string[]> = { 702: ['时令特供', '赠桂花糕'], 711: ['赠例汤'] }

export const dishes = part(() =>
  Object.entries(menus).flatMap(([shopId, rows]) =>
    rows.map(([id, category, look, name, summary, price, variants]) => ({
      id,
      shopId: number(shopId),
      category,
      name,
      summary,
      ...variantsOf({ id, price, variants }, () => 200),
      fullMinusFlag: labels[id] ?? [],
      headImgUrl: picture.dish(look, id),
    })),
  ),
)

export const dishesOf = (shopId: number) => dishes().filter(dish => dish.shopId === shopId)

export function findDish(goodsId: unknown, skuId?: unknown) {
  const dish = dishes().find(({ id }) => id === number(goodsId)) ?? refuse('菜品不存在')
  return { dish, sku: skuIn(dish, skuId) }
}

export function dishLine({ goodsId, skuId, stock }: Wish): Item {
  const { dish, sku } = findDish(goodsId, skuId)
  return {
    goodsId,
    goodsName: dish.name,
    goodsImg: dish.headImgUrl,
    point: 0,
    skuId: sku.id,
    skuVal: sku.attrVal,
    price: sku.price,
    stock,
  }
}

const vintages = Array.from({ length: 8 }, (_, nth) => `${2016 + nth}年飞天牌茅台酒`)
const zodiac = [...'马羊猴鸡狗猪鼠牛虎兔龙'].map((animal, nth) => `${2014 + nth}年生肖${animal}茅台酒`)

/** What can be appraised: each series by the bottle, then by the case. */
export const products = [vintages, ['2023年香溢五洲茅台酒'], zodiac].flatMap(series => [
  ...series,
  ...series.map(name => `${name}（整箱）`),
])

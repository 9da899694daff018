/** No server keeps a queue: both pages show these samples. */
export const restaurant = { name: '听雨楼·江南菜（棠溪新天地）', address: '杭州市拱墅区棠溪路 88 号 F3' }

/**
 * The one sample with `isOver` false, which is to say the only ticket still waiting.
 */
export const ticket = {
  number: 'QH20260318012',
  status: '已取号',
  diners: 4,
  takenAt: '2026-03-18 18:05:42',
  tableType: '中桌',
  tableCode: 'B12',
  isOver: false,
}

/**
 * The first entry is the `ticket` object itself and not a copy, so a change to it would show in
 * both places.
 */
export const tickets = [
  ticket,
  {
    number: 'QH20260307031',
    status: '已就餐',
    diners: 2,
    takenAt: '2026-03-07 12:10:05',
    tableType: '小桌',
    tableCode: 'A31',
    isOver: true,
  },
  {
    number: 'QH20260214006',
    status: '已过期',
    diners: 8,
    takenAt: '2026-02-14 17:48:20',
    tableType: '大桌',
    tableCode: 'C06',
    isOver: true,
  },
]

export const callingRule = '听到叫号请到迎宾台，过号不作废，到迎宾台登记后延同桌型三桌安排'

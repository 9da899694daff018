/*
 * Holds a fixed list of places in one city, joins the malls of other cities to it, and reckons
 * distances between spots. A search without coordinates looks through the first city alone, while
 * one with coordinates ranks the joined list by distance. Putting the phone somewhere keeps one
 * entry in shared state, and the position control reads it back from there.
 */
import { type Controls, number, part, refuse, text } from '../../../core'
import { mallRows } from '../malls/mallRows'

const city = '杭州市'

/** The outlets stand at the first seven, in the order of their ids. */
const rows: [name: string, address: string, latitude: number, longitude: number][] = [
  ['棠溪新天地', '拱墅区棠溪路 88 号', 30.2968, 120.1589],
  ['云麓广场', '西湖区云麓街 126 号', 30.2803, 120.1214],
  ['青梧里生活街区', '上城区青梧巷 17 号', 30.2489, 120.1702],
  ['半山公园南门', '拱墅区半山支路 5 号', 30.3421, 120.1866],
  ['望潮社区服务中心', '滨江区望潮路 302 号', 30.2012, 120.2098],
  ['江东商贸城', '萧山区江东一路 600 号', 30.2204, 120.3355],
  ['望潮国际金融中心', '滨江区澄江大道 1 号', 30.2087, 120.2183],
  ['枫岚里小区', '西湖区枫岚路 45 号', 30.2718, 120.1065],
  ['鹿鸣书院', '西湖区鹿鸣坡 3 号', 30.2337, 120.1269],
  ['澄江花园', '滨江区澄江大道 219 号', 30.1956, 120.1981],
  ['白榆科技园 A 座', '余杭区白榆路 1000 号', 30.2891, 120.0127],
  ['白榆科技园 B 座', '余杭区白榆路 1002 号', 30.2896, 120.0139],
  ['知夏酒店', '上城区知夏街 66 号', 30.2554, 120.1793],
  ['南塘农贸市场', '上城区南塘河沿 12 号', 30.2395, 120.1876],
  ['听雨楼茶馆', '西湖区听雨弄 9 号', 30.2512, 120.1391],
  ['松间医院', '拱墅区松间路 150 号', 30.3107, 120.1473],
  ['星桥北地铁站', '临平区星桥北路', 30.4015, 120.2571],
  ['梨洲大学东校区', '钱塘区梨洲路 2 号', 30.3162, 120.3508],
  ['银杏湾二期', '钱塘区银杏湾路 77 号', 30.3049, 120.3627],
  ['石门渡码头', '富阳区石门渡 1 号', 30.0523, 119.9604],
]

export const places = rows.map(([name, address, latitude, longitude]) => ({
  name,
  address: city + address,
  latitude,
  longitude,
  city,
}))

type Spot = Partial<Record<'latitude' | 'longitude', unknown>>

/**
 * Treats the map as flat: a degree of latitude is 111 km, and a degree of longitude 0.86 of that,
 * about right near 30° north. From 30.27 to 30.28 on one meridian is 0.01 × 111 = 1.11 km.
 */
export function kilometres(from: Spot, to: Spot) {
  const north = number(from.latitude) - number(to.latitude)
  const east = number(from.longitude) - number(to.longitude)
  return Math.hypot(north, east * 0.86) * 111
}

/** With the malls of the other cities. */
const everywhere = places.concat(
  mallRows
    .filter(mall => mall.city !== city)
    .map(({ name, city, country, street, lat, lon }) => ({
      name,
      city,
      address: city + country + street,
      latitude: lat,
      longitude: lon,
    })),
)

/**
 * Without a place here, the phone's position is answered as undefined.
 */
const phone = part((): { place?: (typeof places)[number] } => ({}))

/**
 * Sorts a copy, since placePhone takes the first match and so depends on the list's own order.
 */
const nearestTo = (spot: Spot) =>
  everywhere.toSorted((one, other) => kilometres(spot, one) - kilometres(spot, other))

export const controls: Controls = {
  places: {
    label: '搜索地点',
    about: '在地图上搜索地点；给出 latitude、longitude 时由近到远',
    example: { keyword: '酒店' },
    run({ params: { keyword, latitude, longitude } }) {
      // A latitude that is missing, empty or 0 counts as not given, and the result then keeps the
      // order of the list.
      const found = latitude ? nearestTo({ latitude, longitude }) : places
      return { list: found.filter(({ name, address }) => (name + address).includes(text(keyword))) }
    },
  },
  placePhone: {
    label: '把手机放到这里',
    about: '让手机位于某个地点或城市（如 木棉天地、深圳市）；留空则使用设备自己的定位',
    example: { place: '木棉天地' },
    run({ params }) {
      const words = text(params.place)
      // Empty words match the very first entry, so the next line must test the words before it
      // uses what was found.
      const found = everywhere.find(({ name, address }) => (name + address).includes(words))
      phone().place = words ? (found ?? refuse('没有这个地点')) : undefined
    },
  },
  phonePosition: {
    label: '查看手机位置',
    about: '手机被放到的位置',
    run() {
      const { place } = phone()
      // At the door, some 300 m away.
      return { position: place && { latitude: place.latitude + 0.002, longitude: place.longitude + 0.002 } }
    },
  },
  placeAt: {
    label: '查找最近地点',
    about: '离这个坐标最近的地点',
    example: { latitude: 30.27, longitude: 120.15 },
    run: ({ params: { latitude, longitude } }) => nearestTo({ latitude, longitude })[0],
  },
}

/** Giving parking time is not built yet: its two pages show this one order. */
export const sampleOrder = {
  orderNum: 'DH201902120141',
  carPark: '滨江广场地下停车场',
  state: '待付款',
  times: [
    { name: '08:00-20:00 （2份）', value: '￥6.00' },
    { name: '20:00-次日08:00（1份）', value: '￥2.00' },
  ],
  quantity: '共3份',
  total: '￥8.00',
  createTime: '2019-09-05 23:59:59',
}

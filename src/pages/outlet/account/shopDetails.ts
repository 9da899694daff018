/**
 * Pairs three keys of a shop's details with their Chinese labels.
 */
export const titles = { shopAllName: '店铺全称', shopName: '店铺简称', servicePhone: '客服电话' }

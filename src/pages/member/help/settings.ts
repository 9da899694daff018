/**
 * Provides the company's name and profile.
 */
const env = import.meta.env

const usualProfile = `Orvessa 是一家酒类连锁企业，在多个城市经营社区酒行，并运营购物中心的线上服务。
我们与酒庄、酒厂直接合作，统一采购、统一仓配，每一箱酒都可以扫码查到来处。
门店的店主经过系统培训，能为一顿家宴、一份礼物或一次收藏给出合适的建议。
在商场里，我们把购物、点餐、观影和停车连在一起，让积分、余额和优惠券处处可用。
我们相信好生意来自长久的信任，愿与顾客、商户和合作伙伴一起慢慢把它做好。`

/**
 * `??` falls back only where the variable is missing; one set to empty text stays empty.
 */
export const companyName: string = env.VITE_COMPANY_NAME ?? 'Orvessa酒业连锁有限公司'

/** One paragraph a line. */
export const companyProfile: string[] = (env.VITE_COMPANY_PROFILE ?? usualProfile).split('\n')

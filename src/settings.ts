/** Everything that a deployment sets, each with a value that works with the sandbox. */
import { ossPath } from './startSettings'

export * from './startSettings'

const env = import.meta.env

/** The account that shops transfer to when they top up their equity funds. */
export const payee = {
  company: env.VITE_PAYEE_COMPANY ?? 'Orvessa酒业连锁有限公司',
  bank: env.VITE_PAYEE_BANK ?? '江岸银行滨江支行',
  account: env.VITE_PAYEE_ACCOUNT ?? '6200 0000 0000 0000 001',
}

const listIn = (joined: string) => joined.split(',')

// The templates of the messages that a mini-program host sends to those who allow it.
/** The two that remind of a group buy's start. */
export const groupBuyTemplates = listIn(env.VITE_GROUP_BUY_TEMPLATES ?? 'group-buy-soon,group-buy-started')
/** The two that tell how a sign-up stands. */
export const activityTemplates = listIn(env.VITE_ACTIVITY_TEMPLATES ?? 'sign-up-reviewed,activity-soon')
/** The one that tells of a bought ticket. */
export const ticketTemplate: string = env.VITE_TICKET_TEMPLATE ?? 'cinema-ticket'
/** The one that tells of a paid bill or table. */
export const mealTemplate: string = env.VITE_MEAL_TEMPLATE ?? 'meal-paid'
export const pickUpTemplates = listIn(env.VITE_PICK_UP_TEMPLATES ?? 'meal-paid,meal-ready')
export const deliveryTemplates = listIn(
  env.VITE_DELIVERY_TEMPLATES ?? 'meal-paid,meal-on-its-way,meal-delivered',
)
/** Those with a switch of their own in the subscription settings, in the order of their switches. */
export const subscriptionTemplates = listIn(
  env.VITE_SUBSCRIPTION_TEMPLATES ??
    'card-level,withdrawal-paid,points-changed,payment-received,reward-credited,voucher-expiring',
)

/** What the mall's own vouchers are called when a restaurant writes one off, in each edition of its home. */
export const mallVoucherTitles: Record<'mall' | 'console', string> = {
  mall: env.VITE_MALL_VOUCHER_TITLE ?? 'Brantor广场优惠券',
  console: env.VITE_CONSOLE_VOUCHER_TITLE ?? 'Orvessa商城优惠券',
}

/** The number that the "me" page offers to call. */
export const servicePhone: string = env.VITE_SERVICE_PHONE ?? '4008800000'

/** The merchants' own mini program, which a mini-program host opens for "工作台". */
export const merchantProgramId: string = env.VITE_MERCHANT_PROGRAM_ID ?? 'orvessa-merchants'

export const couponPosterBackground: string = env.VITE_COUPON_POSTER ?? `${ossPath}/static/posters/coupon.png`

/** Where the mall pages are while neither the user nor the phone has said so. */
export const fallbackCity: string = env.VITE_FALLBACK_CITY ?? '广州市'
export const fallbackMallId: string = env.VITE_FALLBACK_MALL ?? '54'

const [longitude, latitude] = (env.VITE_MAP_CENTRE ?? '113.28453,23.11792').split(',')
export const mapCentre = { latitude: Number(latitude), longitude: Number(longitude) }
/** With "{z}", "{x}" and "{y}" in it; empty for a map without tiles. */
export const mapTiles: string = env.VITE_MAP_TILES ?? `${ossPath}/tiles/{z}/{x}/{y}.svg`

/** The title under which a cinema's home is shared. */
export const cinemaShareTitle: string = env.VITE_CINEMA_SHARE_TITLE ?? 'Brantor电影院'

export const appraisalStandard: string =
  env.VITE_APPRAISAL_STANDARD ??
  '依据T/ZGSC]XH1-2021《陈年白酒收藏鉴定技术规程》团体标准和T/ZGSCIXH1-2019《陈年白酒收藏评价指标体系》团体标准组织专家对送检样品进行外观防伪鉴定备案评级工作。'

/** The company whose forensic office keeps the records' data. */
export const appraisalCompany: string = env.VITE_APPRAISAL_COMPANY ?? '江岸标准技术有限公司'

export const receiptBanner: string = env.VITE_RECEIPT_BANNER ?? `${ossPath}/mall/selfHelpPoints.png`

const usualProfile = `Orvessa 是一家酒类连锁企业，在多个城市经营社区酒行，并运营购物中心的线上服务。
我们与酒庄、酒厂直接合作，统一采购、统一仓配，每一箱酒都可以扫码查到来处。
门店的店主经过系统培训，能为一顿家宴、一份礼物或一次收藏给出合适的建议。
在商场里，我们把购物、点餐、观影和停车连在一起，让积分、余额和优惠券处处可用。
我们相信好生意来自长久的信任，愿与顾客、商户和合作伙伴一起慢慢把它做好。`

export const companyName: string = env.VITE_COMPANY_NAME ?? 'Orvessa酒业连锁有限公司'

/** One paragraph a line. */
export const companyProfile: string[] = (env.VITE_COMPANY_PROFILE ?? usualProfile).split('\n')

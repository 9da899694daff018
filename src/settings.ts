const env = import.meta.env

/** Everything that a deployment sets, each with a value that works with the sandbox. */
export const appName = 'Orvessa'
/** The backend, ending in "/wine/api". */
export const serverRoot: string = env.VITE_SERVER_ROOT ?? '/wine/api'
/** No backend is named, so the sandbox answers. */
export const usesSandbox = !env.VITE_SERVER_ROOT
/** The object storage: pictures lie below its "/static". */
export const ossPath: string = env.VITE_OSS_PATH ?? '/oss'
export const documentRoot: string = env.VITE_DOCUMENT_ROOT ?? '/documents'
/** Where people open the app in a browser: shared pages lie below it. */
export const publicAddress: string = env.VITE_PUBLIC_ADDRESS ?? location.origin + location.pathname

/** The chain's two gift packs: the name of the first in fixed texts, and the bar codes that tell their goods. */
export const giftPacks = {
  firstName: env.VITE_GIFT_PACK_NAME ?? 'Orvessa臻享礼包',
  barCodes: (env.VITE_GIFT_PACK_BAR_CODES ?? '6900000000014,6900000000021').split(','),
}

/** The account that shops transfer to when they top up their equity funds. */
export const payee = {
  company: env.VITE_PAYEE_COMPANY ?? 'Orvessa酒业连锁有限公司',
  bank: env.VITE_PAYEE_BANK ?? '江岸银行滨江支行',
  account: env.VITE_PAYEE_ACCOUNT ?? '6200 0000 0000 0000 001',
}

/** The templates of the two messages that remind of a group buy's start, where the host sends such messages. */
export const groupBuyTemplates: string[] = (
  env.VITE_GROUP_BUY_TEMPLATES ?? 'group-buy-soon,group-buy-started'
).split(',')

/** The templates of the two messages that tell how a sign-up stands, where the host sends such messages. */
export const activityTemplates: string[] = (
  env.VITE_ACTIVITY_TEMPLATES ?? 'sign-up-reviewed,activity-soon'
).split(',')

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

/** The template of the message that tells of a bought ticket, where the host sends such messages. */
export const ticketTemplate: string = env.VITE_TICKET_TEMPLATE ?? 'cinema-ticket'

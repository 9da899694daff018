/** The settings that the first load holds. All others are in `settings.ts`, which passes these on. */
const env = import.meta.env

export const appName = 'Orvessa'
/** The backend, ending in "/wine/api". */
export const serverRoot: string = env.VITE_SERVER_ROOT ?? '/wine/api'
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

import type { UserInfo } from '@/backend/records/common/accounts'

/** Drops what comes with a number that was pasted in groups, or filled in by the phone with its country code. */
export const plainPhone = (typed: string) =>
  typed
    .replace(/\D/g, '')
    .replace(/^86(?=1\d{10}$)/, '')
    .slice(0, 11)

/** Puts together the numbers in a text that were pasted in groups or with their country code. */
export const joinPhones = (typed: string) =>
  typed.replace(/(?:\+86[ -]?)?(1\d\d)[ -]?(\d{4})[ -]?(\d{4})/g, '$1$2$3')

/** Only these numbers receive SMS codes. */
export const isMobileNumber = (phone: string) => /^1[3-9]\d{9}$/.test(phone)

export const desensitizePhoneNumber = (phone: unknown) =>
  typeof phone === 'string' ? phone.replace(/^(\d{3})\d{4}(\d{4})$/, '$1****$2') : ''

export const updatePhoneState = ({ phone }: UserInfo) => phone !== undefined && phone !== null

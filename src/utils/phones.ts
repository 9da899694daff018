import type { UserInfo } from '@/backend/records/common/accounts'

/**
 * Drops what comes with a number that was pasted in groups, or filled in by the phone with its country code, and what
 * is typed after a mobile number's end. Any other number stays whole, so that its user sees what is wrong with it.
 */
export const plainPhone = (typed: string) =>
  typed
    .replace(/\D/g, '')
    .replace(/^(?:00)?86(?=1\d{10}$)/, '')
    .replace(/^(1\d{10}).+/, '$1')

/** Puts together the numbers in a text that were pasted in groups, with their country code or with unseen marks. */
export const joinPhones = (typed: string) =>
  typed
    .replace(/\p{Cf}/gu, '')
    .replace(/(?:(?:\+|\b00)86[\s\p{Pd}]?)?(1[3-9]\d)[\s\p{Pd}]?(\d{4})[\s\p{Pd}]?(\d{4})(?!\d)/gu, '$1$2$3')

/** Only these numbers receive SMS codes. */
export const isMobileNumber = (phone: string) => /^1[3-9]\d{9}$/.test(phone)

export const desensitizePhoneNumber = (phone: unknown) =>
  typeof phone === 'string' ? phone.replace(/^(\d{3})\d{4}(\d{4})$/, '$1****$2') : ''

export const updatePhoneState = ({ phone }: UserInfo) => phone !== undefined && phone !== null

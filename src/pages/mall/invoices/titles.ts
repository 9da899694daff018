/*
 * Reads the saved invoice titles and holds the rules by which a title is labelled, checked and
 * made ready to send. The checks run on the same tidied values that are sent, so both agree on
 * what counts as empty.
 */
import { getFapiaoHeadList } from '@/backend/mall'
import type { Paging } from '@/backend/records/basics'
import type { Addressee } from '@/backend/records/mall/invoices'
import { asUser } from '@/session'

export const company = 1
const person = 2

export const titleForm = '/packagesH/setVBRK/main'

/**
 * The type may arrive as text, as from a query: '2' is a person. Anything else, even a missing
 * type, counts as a company.
 */
export const isCompany = ({ type }: Pick<Addressee, 'type'>) => Number(type) !== person

export const titleLabel = (addressee: Addressee) => (isCompany(addressee) ? '公司名称' : '发票抬头')

/** As it is sent: a tax number that was typed before the kind changed stays behind. */
export const tidied = ({ type, title, billNum }: Addressee): Addressee => ({
  type,
  title: title.trim(),
  billNum: isCompany({ type }) ? billNum?.trim() : undefined,
})

/**
 * A name of blanks only is trimmed to '' and reported. Entries that pass are false, and the name
 * comes before the tax number.
 */
export function titleChecks(typed: Addressee) {
  const { title, billNum } = tidied(typed)
  return [!title && `请填写${titleLabel(typed)}`, isCompany(typed) && !billNum && '请填写公司税号']
}

export const readTitles = async (paging: Paging = {}) =>
  (await asUser(getFapiaoHeadList, paging)).fapiaoHeadList ?? []

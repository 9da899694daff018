/*
 * Turns an invitation award into words, and leads to the page that holds what was won. The table
 * `kinds` has the name, amount and action for each award type, and the exported helpers reach it
 * through `kindOf`.
 */
import { awardTypes, type InviteAward } from '@/backend/records/member/invitations'
import { openPage } from '@/host'
import { couponWords } from '@/pages/common/coupons/couponWords'
import { openVoucher } from '@/pages/common/coupons/openVoucher'
import { refreshUser } from '@/session'
import { formatTime, readTime } from '@/utils/dates'
import { openPoints } from '../points/openPoints'

interface AwardKind {
  name: string
  amount(award: InviteAward): string
  /** Opens the page on which it has arrived. */
  open(award: InviteAward): unknown
}

const kinds: Record<number, AwardKind> = {
  [awardTypes.points]: {
    name: '积分',
    amount: ({ reward }) => `${reward}积分`,
    // The record that was read before the gift was opened lacks these points.
    open: async () => openPoints((await refreshUser()).jifen),
  },
  [awardTypes.cash]: {
    name: '现金',
    amount: ({ reward }) => `${reward}现金`,
    open: () => openPage('/packagesA/myBlance/main'),
  },
  [awardTypes.voucher]: {
    name: '优惠券',
    // A voucher priced 15 that is no rate reads 15元优惠券. Without its voucher the award keeps the
    // bare word, and opening it does nothing.
    amount: ({ voucher }) =>
      voucher ? `${voucher.price}${couponWords(voucher).isRate ? '折' : '元'}优惠券` : '优惠券',
    open: ({ voucher }) => voucher && openVoucher(voucher.id),
  },
}

/**
 * An award without a type is looked up as 0. The `?.` in the helpers keeps a type that the table
 * lacks from throwing.
 */
const kindOf = ({ awardType = 0 }: InviteAward) => kinds[awardType]

export const kindWord = (award: InviteAward) => kindOf(award)?.name ?? ''
export const amountText = (award: InviteAward) => kindOf(award)?.amount(award) ?? ''
export const openAward = async (award: InviteAward) => kindOf(award)?.open(award)

export const timeText = ({ createTime }: InviteAward) =>
  createTime ? formatTime(readTime(createTime), 'MM-dd hh:mm') : ''

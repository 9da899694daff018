import { getMyGiveVoucherRecord, sendUserVoucher } from '@/backend/mall'
import type { Giver } from '@/backend/records/merchant/gifts'
import { useWrite } from '@/composables/useWrite'
import { asUser } from '@/session'

export type Giving = ReturnType<typeof useGiving>

/** It belongs to the page, so that closing the sheet does not forget a gift whose answer was lost. */
export const useGiving = (giver: Giver) =>
  useWrite({
    question: { text: '确定赠送优惠券？', cancelText: '再想想' },
    send: (vId: number, phone: string, surplusNum: number) =>
      asUser(sendUserVoucher, { ...giver, vId, phone, surplusNum }),
    // What is left also falls by a colleague's gift; the records of the first customer tell this one apart.
    async newest(vId, phones) {
      const [phone = ''] = phones.match(/\d+/) ?? []
      const { voucherList = [] } = await asUser(getMyGiveVoucherRecord, { ...giver, phone })
      const given = voucherList.filter(record => (record.vId ?? vId) === vId)
      return given[0]?.id ?? given.length
    },
    doneText: '赠送成功',
  })

import { getMyGiveVoucherRecord, sendUserVoucher } from '@/backend/mall'
import type { Giver } from '@/backend/records/merchant/gifts'
import { useWrite } from '@/composables/useWrite'
import { asUser } from '@/session'
import { isSameId } from '@/utils/ids'

export type Giving = ReturnType<typeof useGiving>

/** A colleague's gift lowers what is left too, so the gifts to the first customer are counted. */
async function countGifts(giver: Giver, target: string) {
  const [vId, phone] = target.split(' ')
  const { voucherList = [] } = await asUser(getMyGiveVoucherRecord, { ...giver, phone })
  return voucherList.filter(record => isSameId(record.vId ?? vId, vId)).length
}

/** Gives a voucher to the customers whose phone numbers are listed. */
export const useGiving = (giver: Giver, records: string) =>
  useWrite({
    key: (vId: number, phones: string, _count: number) => `${vId} ${phones.match(/\d+/) ?? ''}`,
    question: { text: '确定赠送优惠券？', cancelText: '再想想' },
    send: (vId, phone, surplusNum) => asUser(sendUserVoucher, { ...giver, vId, phone, surplusNum }),
    countsTwice: {
      kind: `gift ${Object.values(giver)}`,
      name: '赠送',
      records: { name: '赠送记录', path: records },
      newest: ({ target }) => countGifts(giver, target),
    },
    doneText: '赠送成功',
  })

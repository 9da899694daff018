import { canParticipateTimeLimitList, submitRegistration, updateTimeLimit } from '@/backend/backOffice'
import type { Campaign, CampaignGoods, CampaignRegistration } from '@/backend/records/outlet/campaigns'
import { useForm } from '@/composables/useForm'
import { useLoaded } from '@/composables/useLoaded'
import { usePage } from '@/host'
import { asUser } from '@/session'
import { readRegistration, readRegistrations, registrationSaved } from './registration'

type Draft = Required<Pick<CampaignRegistration, 'id' | 'timeRange' | 'discountGoods'>>

const body = ({ id, discountGoods }: Draft) => ({
  id,
  list: discountGoods.map(({ goodsId, promotion = '' }) => ({ goodsId, promotion })),
})

const prices = (goods: CampaignGoods[] = []) =>
  String(goods.map(({ goodsId, promotion }) => `${goodsId}:${Number(promotion) || 0}`).sort())

const isSaved = async ({ id, discountGoods }: Draft) =>
  prices((await readRegistration(id)).discountGoods) === prices(discountGoods)

/** The shop prices its own goods, and may leave that to the chain. */
const isMispriced = ({ directSalesFlag, promotion }: CampaignGoods) =>
  directSalesFlag === 2 && promotion && !(Number(promotion) > 0)

/** A shop takes part in a campaign once. `timeRange` begins with the first day; the rest may be worded anew. */
async function newestLike({ timeRange }: Draft) {
  const { rows = [] } = await readRegistrations(1)
  return rows.find(row => row.timeRange?.slice(0, 10) === timeRange.slice(0, 10))?.id
}

/** A new registration, or the one that the page's query names. */
export function useRegistrationForm() {
  const { id, type } = usePage().query
  const mode = id ? type : 'add'
  const edits = mode === 'edit'

  const values: Draft = { id: '', timeRange: '', discountGoods: [] }
  const form = useForm<Draft, unknown, unknown>({
    values,
    checks: ({ id, discountGoods }) => [
      !id && '请选择Orvo划算的活动时间!',
      !discountGoods.length && '请选择参加Orvo划算的商品!',
      discountGoods.some(isMispriced) && '请输入正确的活动价',
    ],
    send: draft => asUser(edits ? updateTimeLimit : submitRegistration, body(draft)),
    ...(edits ? { lookUp: isSaved } : { lookUp: newestLike, countsTwice: true }),
    doneText: edits ? '编辑成功' : '提交成功',
    leaveAfter: 1500,
    done: () => void registrationSaved.emit(),
  })

  /** The campaigns to choose from; a registration that exists stays with its own. */
  const campaigns = useLoaded(async (): Promise<Campaign[]> => {
    if (!id) return (await asUser(canParticipateTimeLimitList)).list ?? []
    form.fill(await readRegistration(id))
    return []
  })

  return { form, campaigns, isNew: !id, readonly: mode === 'view' }
}

/*
 * Lets a shop ask for new details and the head office decide on them. A request is stored with
 * status waiting and leaves the outlet untouched; the control then settles it, and only approval
 * copies the details onto the shared outlet record, where the other views read them.
 */
import { assign } from '../../../../src/utils/assign'
import { type Controls, type Handlers, isTicked, moment, now, part, refuse, text } from '../../../core'
import { signedIn } from '../../common/people/accounts'
import { outletOf } from './outlets'

const status = { waiting: 1, approved: 2, refused: 3 }

/**
 * These fields are both required and the only ones copied, so a caller can't change an outlet's
 * id, type or policyFlag.
 */
const editable = ['shopAllName', 'shopName', 'servicePhone', 'shopLog'] as const

interface ChangeRequest {
  id: number
  marketId: number
  status: number
  createTime: string
  details: Record<string, string>
}

/** The newest request comes first. */
const requests = part((): ChangeRequest[] => [])

export const handlers: Handlers = {
  '/shop/getShopInfo.json': call => outletOf(signedIn(call).marketId),
  '/shop/upShopInfo.json'(call) {
    const { id: marketId } = outletOf(signedIn(call).marketId)
    const details = Object.fromEntries(
      editable.map(field => [field, text(call.params[field]) || refuse('请填写完整的店铺资料')]),
    )
    // Requests are never removed, so the length gives the next free id: 1, then 2.
    const id = requests().length + 1
    requests().unshift({ id, marketId, status: status.waiting, createTime: moment(now()), details })
  },
  '/shop/getUpShopAuditingList.json'(call) {
    const { marketId } = signedIn(call)
    const own = requests().filter(request => request.marketId === marketId)
    // The details are spread flat beside the status, so each row reads like a shop record.
    return { list: own.map(({ details, ...request }) => ({ ...request, ...details })) }
  },
}

export const controls: Controls = {
  reviewShopInfo: {
    label: '审核店铺资料',
    about: '审核最新的店铺资料变更；不勾“通过”即拒绝',
    example: { approve: true },
    run({ params }) {
      // The list is newest first, so with two requests waiting the later one is settled and the
      // earlier one stays waiting.
      const request = requests().find(one => one.status === status.waiting) ?? refuse('没有待审核的申请')
      request.status = isTicked(params.approve) ? status.approved : status.refused
      if (request.status === status.approved) assign(outletOf(request.marketId), request.details)
    },
  },
}

/** What the chain's programmes have in common: who takes part, and how an application is decided. */
import { type Call, chosenIn, isTicked, number, page, refuse, text } from '../../../core'
import { accounts } from '../../common/people/accounts'
import { outlets } from '../account/outlets'

export const panelTitle = '总部政策与活动'

export const outletKinds = { beginner: 4, dealer: 6 }

export const kindOfUser = ({ marketId }: { marketId: unknown }) =>
  outlets().find(({ id }) => id === marketId)?.type ?? 0

/** Beginners have not applied for anything yet. */
export const applicants = () =>
  accounts().filter(user => ![0, outletKinds.beginner].includes(kindOfUser(user)))

export const stateNames = {
  waiting: '待审核',
  approved: '已通过',
  refused: '已拒绝',
  toVerify: '待核销',
  verified: '已核销',
}

export interface Application {
  id: number
  userId: number
  type: number
  state: keyof typeof stateNames
}

export const isGranted = ({ state }: Application) => state !== 'waiting' && state !== 'refused'

export const ownOf = <Row extends Application>(rows: Row[], userId: number, type: unknown) =>
  rows.filter(row => row.userId === userId && row.type === number(type))

/** These lists spell the page's number `curpage`. */
export const pageOf = <Row>(rows: Row[], { params }: Call) =>
  page(rows, { ...params, curPage: params.curpage })

/** Decides on the application with this id, or on the newest that waits. */
export function decide<Row extends Application>(rows: Row[], { params: { id, approve } }: Call) {
  const waiting = rows.filter(({ state }) => state === 'waiting')
  const chosen = chosenIn(waiting, id) ?? refuse('没有待审核的申请')
  chosen.state = isTicked(approve) ? 'approved' : 'refused'
  return chosen
}

export const countIn = (value: unknown, complaint: string) =>
  (/^\d+$/.test(text(value)) && number(value)) || refuse(complaint)

export const photos = (folder: string, count: number, first = 1) =>
  Array.from({ length: count }, (_, nth) => `/oss/static/${folder}/${first + nth}.png`)

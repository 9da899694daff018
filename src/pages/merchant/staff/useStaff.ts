import { delShopUser } from '@/backend/mall'
import type { StaffMember } from '@/backend/records/merchant/staff'
import { ignoreFailed } from '@/backend/reply'
import { useTabbedList } from '@/composables/useTabbedList'
import { useWrite } from '@/composables/useWrite'
import { thinkTwice } from '@/pages/common/orders/thinkTwice'
import { asUser, refreshUser } from '@/session'
import { joinPhones } from '@/utils/phones'
import { roleIds } from '../shared/roles'
import { readStaff, type Workplace } from './workplace'

export type StaffRow = StaffMember & { own?: boolean }

const endMembership = ({ id }: StaffMember) => asUser(delShopUser, { id })

/** A shop's staff with the viewer first, and the two ways out of it. */
export function useStaff(workplace: Workplace) {
  const list = useTabbedList<StaffRow, 'all'>({
    tab: 'all',
    searchTab: 'all',
    async load(page, { words }) {
      const { user, list: others = [] } = await readStaff(workplace, joinPhones(words), page)
      return user && page === 1 && !words ? [{ ...user, own: true }, ...others] : others
    },
    // The console shows the first page only.
    untilEmpty: workplace.isMallPage,
    ends: () => true,
  })

  /** A member as they are now; nothing where they have left. */
  const readMember = async ({ id, phone, realName = '' }: StaffMember) =>
    (await readStaff(workplace, phone || realName)).list?.find(member => member.id === id)

  const { act: removeEmployees } = useWrite({
    key: ({ id }: StaffMember) => id,
    question: thinkTwice('移除后会清理数据，不可恢复，确定要将其移出该店铺吗？'),
    send: endMembership,
    lookUp: async member => !(await readMember(member)),
    doneText: '移除成功',
    done: (_, member) => list.remove(({ id }) => id === member.id),
    // A colleague may have removed the member already.
    failed: list.refresh,
  })

  const { act: exitEmployees } = useWrite({
    question: thinkTwice('退出后会清理数据，不可恢复，确定要退出该店铺管理吗？'),
    send: endMembership,
    lookUp: () => refreshUser().then(() => roleIds()[workplace.side] !== workplace.shopId),
    doneText: '退出成功',
    done() {
      workplace.leave()
      // The stored record still names the shop.
      return refreshUser().catch(ignoreFailed)
    },
  })

  return { list, readMember, removeEmployees, exitEmployees }
}

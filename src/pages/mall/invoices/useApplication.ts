/*
 * Builds the form that applies for an order's invoice: it checks the input, sends it, and opens
 * the history once the application is known to be recorded. If the reply is missing, the record is
 * searched for in the user's invoices instead. The id of the last application is kept outside the
 * form's values, so that blanking the form doesn't lose it.
 */
import { addFapiaoRecord, addWxKabao, getFpAuthurl } from '@/backend/mall'
import { ignoreFailed } from '@/backend/reply'
import { useForm } from '@/composables/useForm'
import { onPullDown, openPage, type Query, toast, whileSending } from '@/host'
import { miniProgram } from '@/platform/miniProgram'
import { asUser } from '@/session'
import { assign } from '@/utils/assign'
import { isSameId } from '@/utils/ids'
import { failed, mallOrder, readInvoices } from './invoiceRecord'
import { company, tidied, titleChecks } from './titles'

/**
 * Each dot or hyphen must stand between other characters, and the last part after a dot is
 * required: "a@shop" fails, "a@mail-1.shop.cn" passes.
 */
export const emailTest = (text: string) => /^\w+([-.]\w+)*@[a-z\d]+([-.][a-z\d]+)*\.[a-z\d]+$/i.test(text)

/**
 * Made anew for each use, because the form changes its values in place.
 */
const blank = () => ({ type: company, title: '', billNum: '', remarks: '', eMail: '' })

/** Where the host can open the invoice service, the user gives consent there; nobody waits for that. */
async function authorise(fapiaoId: number, price: string) {
  const { appid, auth_url } = await asUser(getFpAuthurl, { fapiaoId, price })
  if (!appid || !auth_url) return
  // Not returned, so the caller goes on while the other service is open. The chain therefore needs
  // its own catch, as the caller's would not see its failures.
  miniProgram
    .open({ appId: appid, path: auth_url })
    .then(opened => opened && asUser(addWxKabao, { fapiaoId }))
    .catch(ignoreFailed)
}

/** The form that applies for the invoice of one order. */
export function useApplication({ orderNum = '0', price = '0', orderType }: Query) {
  /** What this page has applied for already, before it was pulled down. */
  let earlierId: number | undefined

  const form = useForm({
    values: blank(),
    // For an empty address both e-mail checks fail, so the one for a missing address has to stand
    // first.
    checks: (values): unknown[] => [
      ...titleChecks(values),
      !values.eMail && '请填写邮箱',
      !emailTest(values.eMail.trim()) && '邮箱格式有误',
    ],
    loadingText: '正在提交',
    // An absent or unreadable `orderType` becomes NaN or 0 and falls back to a mall order; '2'
    // stays 2.
    send: ({ eMail, remarks, ...addressee }) =>
      asUser(addFapiaoRecord, {
        orderNum,
        price,
        orderType: Number(orderType) || mallOrder,
        ...tidied(addressee),
        eMail: eMail.trim(),
        remarks,
      }),
    // Searches the first page of records for this order. Failed invoices and the one this page
    // applied for earlier are left out, since either would make a lost application look recorded.
    async lookUp() {
      const found = (await readInvoices(1))?.find(
        one => one.orderNum === orderNum && one.status !== failed && !isSameId(one.id, earlierId),
      )
      return found && { fapiaoId: found.id }
    },
    leaveAfter: false,
    isKept: true,
    async done({ fapiaoId }) {
      // Noted before anything that can fail, so a later lookup can leave this record out.
      earlierId = fapiaoId
      // The application is recorded, however this ends.
      if (fapiaoId) await whileSending(authorise(fapiaoId, price), '正在提交').catch(ignoreFailed)
      toast('发票开具成功', { icon: 'success', duration: 2000, outcome: true })
      openPage('/packagesH/VBRKHistory/main')
    },
  })

  // `earlierId` stays as it is: the old record still exists and must not be mistaken for the next
  // application.
  onPullDown(() => {
    assign(form.values, blank())
    form.spent.value = false
  })
  return { form, price }
}

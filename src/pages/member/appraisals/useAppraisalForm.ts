import { reactive, watch } from 'vue'
import { addThingCode, updateThingCode } from '@/backend/backOffice'
import type { Id } from '@/backend/records/basics'
import { useForm } from '@/composables/useForm'
import { whileSending } from '@/host'
import { asUser } from '@/session'
import { type Draft, readAppraisals, readDraft } from './appraisal'

type Key = Exclude<keyof Draft, 'customId'>

/** What must be filled in, and what is said at the field while it is not. */
const required = new Map<Key, string>([
  ['customName', '请选择客户列表'],
  ['orderName', '请选择产品名称'],
  ['productCode', '请扫码获取产品编码'],
  ['produceDate', '请选择生产日期'],
  ['wineGrade', '收藏等级'],
  ['caseCode', '请扫码获取产品箱码'],
  ['imgList', '请上传海报'],
  ['notice', '请输入鉴定须知'],
])

function save(draft: Draft, id?: Id) {
  const record = { ...draft, imgList: draft.imgList.join() }
  return id ? asUser(updateThingCode, { ...record, id }) : asUser(addThingCode, record)
}

async function isStored(draft: Draft, id: Id) {
  const stored = new Map(Object.entries(await readDraft(id)))
  return Object.entries(draft).every(([key, value]) => `${stored.get(key)}` === `${value}`)
}

const newestLike = async ({ productCode, caseCode }: Draft) =>
  (await readAppraisals()).find(one => one.productCode === productCode && one.caseCode === caseCode)?.id

/** The form of the record `id`, or of a new one. A field complains once it was changed or left, or all were checked. */
export function useAppraisalForm(draft: Draft, id?: Id) {
  const checked = reactive(new Set<Key>())
  const check = (key: Key) => checked.add(key)
  const checkAll = () => [...required.keys()].forEach(check)

  const form = useForm({
    values: { ...draft },
    checks() {
      checkAll()
      return [...required.keys()].map(complaint)
    },
    send: values => save(values, id),
    lookUp: async values => (id ? isStored(values, id) : newestLike(values)),
    countsTwice: !id,
    doneText: '保存成功',
  })

  function complaint(key: Key): string | undefined {
    return checked.has(key) && !`${form.values[key]}`.trim() ? required.get(key) : undefined
  }

  for (const key of required.keys())
    watch(
      () => `${form.values[key]}`,
      () => check(key),
    )

  /** Another phone may have changed the record since it was read. */
  async function submit() {
    if (id) form.fill(await whileSending(readDraft(id)))
    await form.submit()
  }

  return { form: { ...form, submit }, complaint, check, checkAll }
}

import type { FieldType } from 'vant'
import type { SignUpField } from '@/backend/records/activities/signUps'
import { chooseDate } from '@/components/chooseDate'
import { chooseOne } from '@/components/chooseOne'
import { parseJson } from '@/utils/json'
import { plainPhone } from '@/utils/phones'

type FieldKind =
  | { control: 'typed'; type: FieldType; formatter?: (typed: string) => string }
  | { control: 'picked'; hint: string; pick(answer: string, options: string[]): Promise<string | undefined> }
  | { control: 'chips' }

/** How each kind of field is answered. One that is not listed here shows its label alone. */
export const fieldKinds: Record<string, FieldKind> = {
  input: { control: 'typed', type: 'text' },
  phone: { control: 'typed', type: 'digit', formatter: plainPhone },
  select: {
    control: 'picked',
    hint: '请选择选项',
    pick: (_, options) => chooseOne(options),
  },
  date: {
    control: 'picked',
    hint: '请选择日期',
    pick: answer => chooseDate(answer, { from: new Date(1949, 0, 1), to: new Date(2100, 0, 1) }),
  },
  checkbox: { control: 'chips' },
}

export const isRequired = ({ nullFlag }: SignUpField) => nullFlag === 'true'

export function optionsOf({ options }: SignUpField) {
  const list = parseJson(options)
  return Array.isArray(list) ? list.map(String) : []
}

/** Returns the chips that are chosen after a tap on one, in the order of the options. */
export function afterTap(field: SignUpField, chosen: string[], tapped: string) {
  if (field.isRadio === 'true') return [tapped]
  if (field.isRadio !== 'false') return chosen
  return optionsOf(field).filter(option => chosen.includes(option) !== (option === tapped))
}

import type { StaffMember, StaffProfile, StaffRole } from '@/backend/records/merchant/staff'

export const roleCodes: Record<string, StaffRole> = { 员工: '0', 财务: '1', 副店长: '2' }

interface Rights {
  /** The roles that they may give; who has some may add staff. */
  grants?: string[]
  /** The roles of those whom they may edit and remove. */
  manages?: string[] | 'all'
  seesMoney?: boolean
  setsPassword?: boolean
}

const rights: Record<string, Rights> = {
  店长: { grants: ['员工', '财务', '副店长'], manages: 'all', seesMoney: true, setsPassword: true },
  副店长: { grants: ['员工', '财务'], manages: ['员工', '财务'] },
  财务: { seesMoney: true },
}

/** Until the viewer's profile has come, they have none. */
export const rightsOf = (viewer?: StaffProfile): Rights => rights[viewer?.userTypeName ?? ''] ?? {}

export function typeNameShow(viewer: StaffProfile | undefined, { userTypeName = '' }: StaffMember) {
  const { manages = [] } = rightsOf(viewer)
  return manages === 'all' || manages.includes(userTypeName)
}

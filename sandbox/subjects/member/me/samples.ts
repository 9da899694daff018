/*
 * Lists sample pages around a member's own account, all opened with the same customer's phone. Two
 * of the addresses also carry that phone in their query.
 */
import type { Samples } from '../../../core'
import { customerPhone as phone } from '../../common/people/accounts'

export const samples: Samples = () => [
  { address: '/pages/me/main', phone },
  { address: '/pages/personInfo/main', phone },
  { address: '/pages/label/main', phone },
  { address: '/packagesA/editPersonalInfor/changePassword', phone },
  { address: `/packagesD/changeMobile/main?phone=${phone}`, phone },
  { address: `/packagesD/changeMobileTwo/main?phone=${phone}`, phone },
  { address: '/packagesA/collectionGoods/main', phone },
]

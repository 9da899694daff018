/*
 * Lists sample pages for the address forms, the last with the id of user 101's first type 1
 * address.
 */
import { at, type Samples } from '../../../core'
import { addressesOf } from './addressBook'

export const samples: Samples = () => [
  { address: '/packagesC/addressList/main?type=1' },
  { address: '/packagesC/addAddress/main?type=1' },
  { address: `/packagesC/editAddress/main?type=1&id=${at(addressesOf(101, 1), 0).id}` },
]

import type { Id, Plain } from '../basics'

/** Where a user has goods sent. */
export interface AddressInfo {
  id: number
  name: string
  phone: string
  province: string
  city: string
  /** The district. */
  country: string
  /** The region in one text, or the place that was picked on a map. */
  addr: string
  addrDetail: string
  /** 1 for the default address of its type. */
  def: number
  latitude?: number | string
  longitude?: number | string
  /** 0 when the shop that was asked for does not deliver there. */
  deliveryAreaFlag?: number
}

/** `type` 2 is picked on a map; any other is chosen by region. */
type AddressForm = Partial<Omit<AddressInfo, 'id' | 'deliveryAreaFlag'>> & { type?: number }

/** A province with its cities, and these with their districts. */
export interface Region {
  value: string
  label: string
  children?: Region[]
}

declare module '../../calls' {
  interface Calls {
    '/userAddr/getUserAddrList.json': {
      asks: { type?: number; shopId?: Id }
      answers: { addrList?: AddressInfo[] }
    }
    '/userAddr/getUserAddrById.json': { asks: { id?: Id }; answers: { userAddr: AddressInfo } }
    '/userAddr/saveUserAddr.json': { asks: AddressForm }
    '/userAddr/updateUserAddr.json': { asks: AddressForm & { id?: Id } }
    '/userAddr/setDefUserAddr.json': { asks: { id: Id; def: number; type?: number } }
    '/userAddr/delUserAddr.json': { asks: { ids: Id } }
    /** Answers with the regions themselves, in no envelope. */
    '/sys/getPcaCode.json': Plain
  }
}

import type { Id, Paging } from '../basics'

/** To whom an invoice is made out. */
export interface Addressee {
  /** 1 a company, 2 a person or another body. */
  type: number
  title: string
  /** A company's tax number. */
  billNum?: string
}

export interface InvoiceTitle extends Addressee {
  id: number
  /** 1 for the user's default title. */
  status: number
}

export interface InvoiceRequest extends Addressee {
  orderNum: string
  price?: number | string
  /** 1 the mall's goods, 2 parking. */
  orderType: number
  eMail: string
  remarks?: string
}

export interface InvoiceRecord extends InvoiceRequest {
  id: number
  /** 0 applied for, 1 issued, 2 failed. */
  status: number
  createTime?: string
  /** Of the document, once it is issued. */
  url?: string
}

export interface InvoiceableOrder {
  orderNum: string
  totalPrice?: number
  createTime?: string
  shopName?: string
  /** The name of the car park. */
  parking?: string
}

type Invoiceable = { asks: Paging; answers: { orderList?: InvoiceableOrder[] } }

declare module '../../calls' {
  interface Calls {
    '/order/getFpOrderList.json': Invoiceable
    '/ttPark/getFpParkOrderList.json': Invoiceable
    '/fapiao/getFapiaoHeadList.json': { asks: Paging; answers: { fapiaoHeadList?: InvoiceTitle[] } }
    '/fapiao/addFapiaoHead.json': { asks: Omit<InvoiceTitle, 'id'> }
    '/fapiao/updateFapiaoHead.json': { asks: Omit<InvoiceTitle, 'id'> & { id: Id } }
    '/fapiao/delFapiaoHead.json': { asks: { id: Id } }
    '/fapiao/addFapiaoRecord.json': { asks: InvoiceRequest; answers: { fapiaoId?: number } }
    '/fapiao/getFapiaoRecordList.json': { asks: Paging; answers: { list?: InvoiceRecord[] } }
    '/fapiao/getFapiaoRecord.json': { asks: { id: Id }; answers: { fapiaoRecord?: InvoiceRecord } }
    '/fapiao/getFpAuthurl.json': {
      asks: { fapiaoId: Id; price: number | string }
      /** The invoice service's mini program, and its page on which the user gives consent. */
      answers: { appid?: string; auth_url?: string }
    }
    '/fapiao/addWxKabao.json': { asks: { fapiaoId: Id } }
  }
}

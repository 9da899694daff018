/*
 * Types the calls that list, read, add, change and delete a shop's customers. Adding leaves out
 * `id`, while updating requires it.
 */
import type { Id, Page, Paging } from '../basics'

/** A customer in the shop's own book. */
export interface Client {
  id: number
  name?: string
  phone?: string
  imgUrl?: string
  /** As "1990-05-06". */
  birthday?: string
  remarks?: string
}

/**
 * `Pick` keeps both fields optional, so a list call may send paging alone.
 */
export type ClientSearch = Pick<Client, 'name' | 'phone'>

declare module '../../calls' {
  interface Calls {
    '/client/clientList.json': { asks: Paging & ClientSearch; answers: { page?: Page<Client> } }
    '/client/getClientById.json': { asks: { id: Id }; answers: { client?: Client } }
    '/client/addClient.json': { asks: Omit<Client, 'id'> }
    '/client/updateClient.json': { asks: Client }
    '/client/delClient.json': { asks: { id: Id } }
  }
}

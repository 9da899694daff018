import type { PaymentParams } from './payment'
import type { Place } from './places'
import type { Position } from './position'

/**
 * What a deployment brings from the vendors that it has chosen. Its module exports one object of this
 * type as its default; the environment setting VENDOR_MODULE names that module when the app is built.
 */
export interface Vendor {
  /** Opens the payment sheet. Returns true when the user has paid and false when they cancelled; else it rejects. */
  pay(params: PaymentParams): Promise<boolean>
  /** The places that match the words, or those around when there are none; nearest first. */
  findPlaces(words: string, near?: Position): Promise<Place[]>
  placeAt(position: Position): Promise<Place | undefined>
  /** Where the phone is, from a service that knows better than the phone; nothing leaves it to the phone. */
  position?(): Promise<Position | undefined>
  /** The id that reaches this phone with push messages; empty while the phone is not registered yet. */
  pushClientId(): Promise<string | undefined>
}

/** The deployment has no vendor for what was asked. */
export class NotSetUp extends Error {}

/** Loaded when first needed, since vendors' modules tend to be large. */
export const vendor = async (): Promise<Vendor> => (await import('@vendor')).default

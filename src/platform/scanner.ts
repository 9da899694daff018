import { overlay } from './overlay'

/** Reads one QR or bar code with the camera; returns nothing when the user closes the scanner. */
export async function scanCode(): Promise<string | undefined> {
  const { default: CodeScanner } = await import('./CodeScanner.vue')
  return overlay<string>(CodeScanner)
}

import { fetchedOverlay } from './fetchedOverlay'

const codeScanner = () => import('./CodeScanner.vue')

/** Reads one QR or bar code with the camera; returns nothing when the user closes the scanner. */
export const scanCode = () => fetchedOverlay<string>(codeScanner)

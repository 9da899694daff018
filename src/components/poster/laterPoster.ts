/*
 * Keeps the popup's code out of the page's own until it is needed.
 */
import { laterPart } from '../laterPart'

export const PosterPopup = laterPart(() => import('./PosterPopup.vue'))

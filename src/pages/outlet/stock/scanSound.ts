/*
 * Prepares the sound of a scan, with an optional volume.
 */
import { soundOf } from '@/platform/sound'
import { ossPath } from '@/settings'

export const scanSound = (volume?: number) => soundOf(`${ossPath}/static/video/scanCode.mp3`, volume)

/** The artwork of the invitation campaign, the equity cards and the daily sign-in. The pages write on it. */
import { centred, glow, ground, line } from './artwork'
import { svg } from './canvas'
import { motif } from './motifs'

const gold = '#f1d9ae'

/**
 * SVG paints in document order, so `content` comes last to lie over the backdrop.
 */
const stage = (content: string) =>
  svg(
    750,
    840,
    `${ground('#c23550', '#7d1429')}${glow(375, 430, 330, 0.04)}${glow(375, 430, 245, 0.06)}${glow(375, 430, 170, 0.12)}
${motif('sparkles', 610, 300, 76, 10)}${motif('coin', 130, 350, 64, -16)}${motif('red-envelope', 600, 520, 84, 16)}${content}`,
  )

/**
 * The caption's x is the middle of the pill, 255 + 240 / 2 = 375, and of the 750 wide stage.
 * Whoever moves the pill has to move the caption with it.
 */
export const closedGift = () =>
  stage(
    `${motif('wrapped-gift', 375, 410, 230)}<rect x="255" y="556" width="240" height="76" rx="38" fill="${gold}"/>
${line('点击开启', { x: 375, y: 606, size: 32, room: 200 }, `fill="#7d1429" font-weight="700" ${centred}`)}`,
  )

export const openedGift = () => stage(motif('confetti-ball', 375, 430, 240))

export const giftCard = () =>
  svg(500, 640, `${ground('#fff8ec', gold)}${glow(470, 30, 150, 0.4)}${glow(20, 630, 130, 0.3)}`)

export const cardBack = () =>
  svg(
    750,
    420,
    `${ground('#4a3637', '#1d1616')}${glow(690, 60, 260, 0.04)}${glow(690, 60, 170, 0.05)}<g opacity=".22">${motif('crown', 610, 270, 190, 12)}</g>`,
  )

/**
 * After `z` the pen is back at the first diamond's top, (66, 7), so `m20-4` starts the larger one
 * at (86, 3).
 */
export const lace = () =>
  svg(
    96,
    24,
    '<path d="M0 12h56" stroke="#d9a3ae" stroke-width="2"/><path d="m66 7 5 5-5 5-5-5zm20-4 9 9-9 9-9-9z" fill="#9b1c35"/>',
  )

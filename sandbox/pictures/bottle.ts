/*
 * Draws a bottle as an SVG string, the same one for the same seed. The seed picks a shape, whose
 * measures give one closed outline; glass, capsule, label and shading are bands wider than the
 * bottle that this outline clips. Each colour list is read at a different multiple or shift of the
 * seed, so the parts change out of step.
 */
import { pick, svg, wine } from './canvas'

/** Half the width of neck and body, and where the neck ends and the body begins. */
const shapes = [
  { neck: 9, body: 24, neckEnd: 62, bodyStart: 84 },
  { neck: 9, body: 28, neckEnd: 50, bodyStart: 108 },
  { neck: 8.5, body: 21, neckEnd: 48, bodyStart: 118 },
  { neck: 10, body: 29, neckEnd: 54, bodyStart: 104 },
]
const glasses = ['#26352b', '#3a1420', '#5a3a1c', '#2b2b30', '#c9b26b']
const capsules = [wine, '#b08a3e', '#23262d', '#5d6f52', '#d8d2c8']
const labels = ['#fbf7ef', '#f1e4cf', '#23262d', '#e9ece6', '#7c1730']
const grounds = ['#f6ece6', '#eef0ea', '#f3eee2', '#efeaf0', '#e9eff1']

/**
 * Drawn around the origin, because the label moves them to (100, 131). The group there sets a
 * stroke width of 0, so an emblem made of lines brings its own, as the last one does.
 */
const emblems = [
  '<path d="M0-8 8 4H-8z"/>',
  '<circle r="7"/>',
  '<path d="M0-9C6-2 7 2 7 4a7 7 0 0 1-14 0c0-2 1-6 7-13z"/>',
  '<path d="M-9 4C-5-6 5-6 9 4M-5 4C-3-2 3-2 5 4" fill="none" stroke-width="2"/>',
]

export function bottle(seed: number) {
  // Shapes and colours alone would come round again after twenty.
  const blend = seed + Math.floor(seed / 20)
  const { neck, body, neckEnd, bodyStart } = pick(shapes, seed)
  const label = pick(labels, blend * 2 + (blend >> 2))
  // The two dark labels need light ink; a dark colour added to `labels` has to be named here too.
  const ink = label === '#23262d' || label === '#7c1730' ? '#e6cf9b' : '#6d5544'
  const bend = (neckEnd + bodyStart) / 2
  // Runs down the left side, along the base and up the right, mirrored around x = 100. For the
  // first shape `bend` is 73 and the left shoulder goes from (91, 62) to (76, 84).
  const outline = `M${100 - neck} 22V${neckEnd}C${100 - neck} ${bend} ${100 - body} ${bend - 4} ${100 - body} ${bodyStart}V172q0 7 7 7H${93 + body}q7 0 7-7V${bodyStart}C${100 + body} ${bend - 4} ${100 + neck} ${bend} ${100 + neck} ${neckEnd}V22z`
  return svg(
    200,
    200,
    `<defs>
<clipPath id="b"><path d="${outline}"/></clipPath>
<linearGradient id="s"><stop stop-opacity=".28"/><stop offset=".2" stop-color="#fff" stop-opacity=".3"/><stop offset=".36" stop-color="#fff" stop-opacity="0"/><stop offset=".7" stop-opacity="0"/><stop offset="1" stop-opacity=".34"/></linearGradient>
<radialGradient id="g" cy=".42"><stop stop-color="#fff" stop-opacity=".75"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>
</defs>
<path fill="${pick(grounds, seed)}" d="M0 0h200v200H0z"/><path fill="url(#g)" d="M0 0h200v200H0z"/>
<g transform="translate(-12 -12) scale(1.12)"><ellipse cx="100" cy="179" rx="${body + 16}" ry="5" opacity=".13"/>
<g clip-path="url(#b)"><path fill="${pick(glasses, blend * 3)}" d="M0 0h200v200H0z"/>
<path fill="${pick(capsules, seed + (seed >> 1))}" d="M0 0h200v${neckEnd - 4}H0z"/><path fill="#fff" opacity=".25" d="M0 30h200v1.5H0z"/>
<path fill="${label}" d="M0 116h200v46H0z"/>
<g fill="${ink}" stroke="${ink}" stroke-width="0" transform="translate(100 131)">${pick(emblems, seed)}</g>
<path stroke="${ink}" stroke-width="1.6" d="M${100 - body * 0.55} 147h${body * 1.1}M${100 - body * 0.35} 152h${body * 0.7}"/>
<path fill="url(#s)" d="M${100 - body} 0h${body * 2}v200h-${body * 2}z"/></g></g>`,
  )
}

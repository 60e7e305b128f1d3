// Banners of titles. The game shows them at one point to the unit, so they are drawn at half the size of other pieces.
import { piece, svg, glyph } from './piece.mjs'

const w = 216, h = 48
const banner = (name, icon, light, dark, text = '') => piece('title-' + name, w / 2, h / 2, { use: text ? `title “${text}”` : 'ground of a title' },
  `<div class=b style="width:${w}px;height:${h}px;transform:scale(.5);transform-origin:0 0">` + svg(w, h,
    `<defs><linearGradient id="title-${name}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></linearGradient></defs>
    <path d="M30 13H2l8 11-8 11h28zM186 13h28l-8 11 8 11h-28z" fill="${dark}" stroke="url(#gold)" stroke-width="1.5" stroke-linejoin="round"/>
    <path d="M34 9H182q10 0 14 15q-4 15-14 15H34q-10 0-14-15q4-15 14-15z" fill="url(#title-${name})" stroke="url(#gold)" stroke-width="2"/>
    <path d="M78 8q18 0 30-7q12 7 30 7zM88 40q12 0 20 7q8-7 20-7z" fill="url(#gold)"/>
    ${[21, 195].map(x => `<circle cx="${x}" cy="24" r="12" fill="#122630" stroke="url(#gold)" stroke-width="1.5"/>`).join('')}
    <text x="${w / 2}" y="31" font-size="19" font-weight="700" text-anchor="middle" fill="url(#gold)" stroke="#1c0d20" stroke-width="3" paint-order="stroke">${text}</text>`)
  + glyph(icon, w, h, 17, 'url(#gold)', '', -87) + glyph(icon, w, h, 17, 'url(#gold)', 'transform:scaleX(-1)', 87) + '</div>')

export default [
  banner('journey', 'compass', '#3d9481', '#1b4840'), banner('battle', 'crossed-swords', '#b94a37', '#5d1b14'),
  banner('craft', 'anvil', '#4a7f45', '#1e4226'), banner('cultivation', 'lotus', '#3f7fb4', '#1a3d5e'),
  banner('renown', 'laurels', '#8a58b5', '#3f215c'), banner('special', 'asian-lantern', '#c07a2c', '#66330b'),
  ...['King', 'Chancellor', 'Marshal', 'Treasurer', 'Herald', 'Warden', 'Judge', 'Physician', 'Lifeguard'].map((office, i) =>
    banner('office-' + (i + 1), i ? 'crenel-crown' : 'queen-crown', i ? '#b0862f' : '#c23a2a', i ? '#5c3f10' : '#641410', office)),
  ...[['King', 'queen-crown', '#c23a2a', '#641410'], ['Duke', 'laurels', '#8a58b5', '#3f215c'], ['Earl', 'lotus', '#3f7fb4', '#1a3d5e'],
    ['Viscount', 'compass', '#3d9481', '#1b4840'], ['Baron', 'anvil', '#4a7f45', '#1e4226']].map(([title, icon, light, dark], i) => banner('far-' + (i + 1), icon, light, dark, title)),
  banner('awakened', 'moon', '#4b57b0', '#1d2154', 'The Awakened'), banner('wide-awake', 'sun', '#b04b86', '#511b3c', 'Wide Awake'),
]

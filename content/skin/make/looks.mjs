// Pieces made of others, dyed and adorned: head frames and chat bubbles of the fashion window, and kinds of red packets.
import { join } from 'node:path'
import sharp from 'sharp'
import { readCsv, root, writeCsv } from './lib.mjs'

const pieces = readCsv(join(root, 'pieces.csv'))

// An icon in one colour with a dark edge, so that it stands on any ground. Sides are in interface units.
const ornament = async (icon, colour, side, turn) => {
  const tint = [1, 3, 5].map(k => parseInt(colour.slice(k, k + 2), 16) / 255), margin = 4
  const { data, info } = await sharp(join(root, `icons/${icon}.png`)).ensureAlpha().resize(side * 2)
    .extend({ top: margin, bottom: margin, left: margin, right: margin, background: '#0000' }).raw().toBuffer({ resolveWithObject: true })
  for (let p = 0; p < data.length; p += 4) for (let k = 0; k < 3; k++) data[p + k] *= tint[k]
  const edge = await sharp(data, { raw: info }).blur(1.5).raw().toBuffer()
  for (let p = 0; p < edge.length; p += 4) { edge[p] = 42; edge[p + 1] = 13; edge[p + 2] = 10; edge[p + 3] = Math.min(255, edge[p + 3] * 4) }
  const whole = await sharp(edge, { raw: info }).composite([{ input: data, raw: info }]).png().toBuffer()
  return sharp(whole).rotate(turn, { background: '#0000' }).png().toBuffer({ resolveWithObject: true })
}

// Places count from the middle of the piece, y down.
const adorn = async (piece, name, ornaments, dye = {}, use = `${piece} of the fashion window`) => {
  const { data, info } = await sharp(join(root, `pieces/${piece}.png`)).modulate(dye).png().toBuffer({ resolveWithObject: true })
  const parts = await Promise.all(ornaments.map(async ([icon, colour, side, x, y, turn = 0]) => {
    const made = await ornament(icon, colour, side, turn)
    return { input: made.data, left: Math.round(info.width / 2 + x * 2 - made.info.width / 2), top: Math.round(info.height / 2 + y * 2 - made.info.height / 2) }
  }))
  await sharp(data).composite(parts).png({ compressionLevel: 9 }).toFile(join(root, `pieces/${name}.png`))
  const ground = pieces.findIndex(row => row.name === piece), known = pieces.findIndex(row => row.name === name)
  const row = { ...pieces[ground], name, file: `pieces/${name}.png`, use }
  if (known < 0) pieces.splice(ground + 1, 0, row); else pieces[known] = row
}

await adorn('face-4', 'face-lantern', [['lantern-flame', '#ffb04a', 26, -31, 24, 14], ['lantern-flame', '#ffb04a', 26, 31, 24, -14]])
await adorn('face-6', 'face-plum', [
  ['spoted-flower', '#ff8fbc', 20, -34, 10], ['spoted-flower', '#ffe3ee', 24, -26, 27, 30], ['spoted-flower', '#ff8fbc', 16, -8, 35, 10],
  ['spoted-flower', '#ffe3ee', 18, 28, -22, 20],
])
await adorn('bubble-own', 'bubble-lantern', [['lantern-flame', '#ffb04a', 16, 26, -16]], { hue: 205, saturation: 1.5, brightness: 0.78 })
await adorn('bubble-own', 'bubble-plum', [['spoted-flower', '#ff9dc4', 16, 26, -16]], { hue: 130, saturation: 1.4, brightness: 0.8 })


const gold = '#f3cf78'
const packets = { guild: 'flying-flag', nation: 'pagoda', gathering: 'hearts', world: 'asian-lantern' }
for (const [kind, icon] of Object.entries(packets)) {
  await adorn('packet', `packet-${kind}`, [[icon, gold, 54, 0, 40]], {}, kind === 'world' ? 'red packet for everybody' : `red packet of a ${kind}`)
}
for (const kind of ['guild', 'nation']) {
  const coins = [-40, 40].map(x => ['two-coins', gold, 22, x, 60])
  await adorn(`packet-${kind}`, `packet-${kind}-large`, coins, {}, `large red packet of a ${kind}`)
}

writeCsv(join(root, 'pieces.csv'), Object.keys(pieces[0]), pieces)

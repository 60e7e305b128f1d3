// The board of the lamp draw with its twelve prizes on it. Run again when its lines in ponds.csv change: node make/lampboard.mjs
import { join } from 'node:path'
import sharp from 'sharp'
import { wheel } from './ornaments.mjs'
import { readCsv, root } from './lib.mjs'

const Draw = '10021', side = 960, radius = 304, cell = 108
const table = file => readCsv(join(root, '../..', file))
const things = [...table('content/world/tables/itemdef.csv'), ...table('src/features/growth/fashion/tables/itemdef.csv')]
const prizes = table('src/features/events/wheels/ponds.csv').filter(prize => prize.function === Draw)
const gold = '<defs><linearGradient id="gold" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#ffeebc"/><stop offset="1" stop-color="#c58f3a"/></linearGradient></defs>'
const board = await sharp(Buffer.from(wheel(12).replace('<svg', '<svg xmlns="http://www.w3.org/2000/svg"').replace('<defs>', gold + '<defs>')), { density: 72 * side / 400 })
  .resize(side, side).png().toBuffer()

const parts = []
for (const [i, prize] of prizes.entries()) {
  const thing = things.find(thing => thing.key === prize.item), angle = i * 2 * Math.PI / prizes.length
  const x = side / 2 + radius * Math.sin(angle), y = side / 2 - radius * Math.cos(angle)
  const put = (input, w, h, dx = 0, dy = 0) => parts.push({ input, left: Math.round(x - w / 2 + dx), top: Math.round(y - h / 2 + dy) })
  put(await sharp(join(root, `pieces/cell-${thing.quality}.png`)).resize(cell, cell).png().toBuffer(), cell, cell)
  put(await sharp(join(root, `items/${thing.icon_id}.png`)).resize(82, 82).png().toBuffer(), 82, 82)
  if (prize.count === '1') continue
  const text = colour => sharp({ text: { text: `<span foreground="${colour}">${prize.count}</span>`, font: 'LXGW WenKai 26', fontfile: join(root, '../font/LXGWWenKai-Regular.ttf'), rgba: true, dpi: 72 } })
    .png().toBuffer({ resolveWithObject: true })
  const [dark, light] = [await text('#000000'), await text('#fffeef')], dx = cell / 2 - 12 - light.info.width / 2
  for (const [a, b] of [[-2, 0], [2, 0], [0, -2], [0, 2]]) put(dark.data, dark.info.width, dark.info.height, dx + a, 36 + b)
  put(light.data, light.info.width, light.info.height, dx, 36)
}
await sharp(board).composite(parts).png({ palette: true, quality: 95, effort: 10 }).toFile(join(root, 'sprites/lamp-board.png'))

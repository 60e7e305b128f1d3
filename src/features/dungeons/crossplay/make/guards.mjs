// The six guards of the fortress, a row for each of their levels. `node make/guards.mjs` writes the table anew.
import { into, range } from '../../../../../tools/tables.mjs'

const write = into(import.meta.url)
const most = 10
const guards = [
  // name, school, clothes, weapon, wings
  ['Gate', 100, 61101, 51001, 0], ['Bridge', 101, 61102, 51001, 0], ['Tower', 102, 61103, 51001, 0],
  ['Lamp', 103, 61101, 51001, 0], ['Bell', 100, 61102, 51001, 0], ['Throne', 101, 61103, 51003, 0],
]
write('cross_play_guard', guards.flatMap(([name, job_id, cloth_id, weapon_id, wing_id], guard) => range(0, most).map(lv => ({
  key: (guard + 1) * 100 + lv, index: guard + 1, mon_def_id: 23201 + guard, name: `${name} Warden`, cloth_id, weapon_id, wing_id, job_id, lv,
  exp: lv === most ? 0 : 100 + 100 * lv, fighting_power: 52000 + guard * 6000 + lv * lv * 1500 + lv * 9000,
}))))

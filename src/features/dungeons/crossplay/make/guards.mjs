// The six guards of the fortress, a row for each of their levels. `node make/guards.mjs` writes the table anew.
import { writeFileSync } from 'node:fs'

const most = 10
const guards = [
  // name, school, clothes, weapon, wings
  ['Gate', 100, 61101, 51001, 0], ['Bridge', 101, 61102, 51001, 0], ['Tower', 102, 61103, 51001, 0],
  ['Lamp', 103, 61101, 51001, 0], ['Bell', 100, 61102, 51001, 0], ['Throne', 101, 61103, 51003, 0],
]
const rows = guards.flatMap(([name, job, cloth, weapon, wing], guard) => Array.from({ length: most + 1 }, (_, level) => [
  (guard + 1) * 100 + level, guard + 1, 23201 + guard, `${name} Warden`, cloth, weapon, wing, job,
  level, level === most ? 0 : 100 + 100 * level, 52000 + guard * 6000 + level * level * 1500 + level * 9000,
]))
const head = 'key,index,mon_def_id,name,cloth_id,weapon_id,wing_id,job_id,lv,exp,fighting_power'
writeFileSync(new URL('../tables/cross_play_guard.csv', import.meta.url), [head, ...rows.map(row => row.join(','))].join('\n') + '\n')

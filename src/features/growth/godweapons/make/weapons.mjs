// Writes the rows of all weapons from weapons.csv: `node weapons.mjs`.
import { readFileSync } from 'node:fs';
import { into } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

const here = path => new URL(path, import.meta.url);
const LIFE = 1, ATTACK = 32, ARMOUR = 4, ACCURACY = 6, DODGE = 7;
const STEEL = 4811, SAND = 4812, CRYSTAL = 6601;
const LEVELS = 100, SURE = 4;
// The slots of a weapon and the levels at which they open.
const SLOTS = [10, 30, 50, 70, 90];

const [, ...lines] = readFileSync(here('weapons.csv'), 'utf8').trim().split('\n').map(line => line.split(','));
const weapons = [], levels = [], slots = [];
for (const [id, name, model, icon, steel, attack, life, share] of lines.map(line => line.map(cell => isNaN(cell) ? cell : +cell))) {
  weapons.push({
    key: id, id, name, avatar_id: model, icon_id: icon, unlock_cost: `${STEEL};10`, unlock_exp: steel * 10,
    unlock_id: model, attr: `${ATTACK};${attack}|${LIFE};${life}`, qh_max: LEVELS, xl_max: SLOTS.length,
  });
  for (let level = 1; level <= LEVELS; level++) {
    const grown = level - 1;
    levels.push({
      key: (id - 1) * LEVELS + level, id: (id - 1) * LEVELS + level, strengthen_level: level,
      attr: `${ATTACK};${Math.floor(grown * share * 4 / LEVELS)}|${LIFE};${Math.ceil(grown * share * 2.1)}`,
      cost_item: `${SAND};1`, prob: level <= SURE ? 10000 : 9500 - Math.round((level - SURE) / (LEVELS - SURE) * 35) * 100,
      next_lv: level < LEVELS ? level + 1 : 0,
    });
  }
  SLOTS.forEach((opens, i) => {
    const value = Math.ceil((i + 2) * share);
    const key = (id - 1) * SLOTS.length + i + 1;
    slots.push({
      key, id: key, need_strengthen_lv: opens,
      refine_attr: [[LIFE, value * 5], [ARMOUR, Math.ceil(value / 2)], [ACCURACY, value], [DODGE, value]].map(([trait, amount], k) => `${k + 1};${trait};${amount}`).join('|'),
      cost_item: `${CRYSTAL};1`,
    });
  });
}
write('godWeapon_base', weapons);
write('godWeapon_strengthen', levels);
write('godWeapon_refine', slots);

// What the scripts of all bosses share: the tables that they fill, and the rows of a monster.
import { read } from '../../../../../tools/tables.mjs';

/** The picture of the head for each body. */
export const HEADS = {
  31101: 1, 31102: 15, 31103: 24, 31104: 9, 31105: 23, 31106: 26, 31107: 16, 31108: 22, 31109: 20, 31110: 3, 31111: 2, 31112: 13, 31113: 6,
};

const scales = read(new URL('../../../../../content/world/scale.csv', import.meta.url)).map(row => Object.fromEntries(Object.entries(row).map(([name, cell]) => [name, Number(cell)])));
export const scaleAt = level => scales.filter(scale => scale.level <= level).at(-1) ?? scales[0];

/** The experience for a fall: of somebody at the boss's level half a level at most, which is six minutes of play. */
export const lessonOf = (usual, times) => Math.min(Math.round(usual.boss_experience * times), usual.experience_hour / 10);

export const tables = {};
export const add = (table, row) => (tables[table] ??= []).push(row);

export function monster(id, name, body, size, level, words, boss = 1) {
  add('mondef', {
    key: id, id, res_id: body, name, lvl: level, boss_type: boss, head_icon: boss ? HEADS[body] : -1, t_zoom: size, t_headtext: boss ? words : '',
    t_gap: boss ? 12 : 0, ht_high: boss ? 60 : 20, Tietuffect_tp: 40, blood_num: boss ? 3 : 1, can_turn: 1,
  });
}

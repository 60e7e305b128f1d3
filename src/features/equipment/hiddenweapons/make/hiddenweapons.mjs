// Writes the rows of the hidden weapons: `node hiddenweapons.mjs`, after a change of the numbers below.
import { into, pairs, range } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

const LIFE = 1, ARMOUR = 4, WARD = 5, ACCURACY = 6, DODGE = 7, PIERCING = 13, HEAVY = 18, ATTACK = 32;
const PATTERN = 6204, IRON = 6205, BRINE = 6206, CRYSTAL = 6601;
const LEVELS = 5, SHARES = 10000;

// The power that all weapons must have before this one can be made, and what only this one gives
const WEAPONS = [
  { name: 'Frost Needles', limit: 0, own: WARD, hidden: [ACCURACY, HEAVY] },
  { name: 'Willow Dart', limit: 12, own: DODGE, hidden: [DODGE, PIERCING] },
  { name: 'Ember Coin', limit: 40, own: ACCURACY, hidden: [PIERCING, HEAVY] },
  { name: 'Thunder Shuttle', limit: 75, own: ARMOUR, hidden: [ACCURACY, PIERCING] },
  { name: 'Iron Lotus', limit: 120, own: ARMOUR, hidden: [ARMOUR, WARD] },
];

// By quality, from green to red
const LIFE_OF = [20, 28, 36, 46, 60], ATTACK_OF = [1, 1, 1, 2, 2], CHANCE_OF = [40, 30, 18, 9, 3];
const GRADES = 3;

// Sets count weapons with the same force
const SETS = [[1, WARD], [2, DODGE], [3, HEAVY], [4, PIERCING]];

const levels = (first, last, list) => range(first, last).map(level => `${level}_${pairs(list(level))}`).join('#');

// The last level of a list costs nothing, except for quenching, which can always change the set
write('hiddenWeapon_base', WEAPONS.map(({ name, limit, own }, i) => ({
  key: i + 1, id: i + 1, name, icon: 31680 + i, model: 39201 + i, active_limit: limit, active_consume: pairs([[PATTERN, i + 1]]),
  recast_consume: pairs([[CRYSTAL, 1]]), rand_quality: pairs(CHANCE_OF.map((chance, quality) => [quality + 1, chance])),
  base_attr: levels(1, LIFE_OF.length, quality => [[LIFE, LIFE_OF[quality - 1]], [ATTACK, ATTACK_OF[quality - 1]], [own, Math.ceil(quality / 3)]]),
  strengthen_consume: levels(0, LEVELS, level => level < LEVELS ? [[IRON, Math.ceil((i * LEVELS + level + 1) / 3)]] : []),
  quenching_consume: levels(0, LEVELS, () => [[BRINE, 1]]),
  quenching_attr: levels(0, LEVELS, level => level === 0 ? [] : [[LIFE, 8 * level], ...(level < 3 ? [] : [[own, level - 2]])]),
})));

write('hiddenWeapon_public', [{
  key: 1,
  suit_attr: SETS.flatMap(([set, trait]) => [[2, LIFE, 40], [3, trait, 4], [5, ATTACK, 3]].map(([weapons, type, value]) => `${set};${weapons}_${type};${value}`)).join('#'),
  strengthen_add_attr: pairs(range(0, LEVELS).map(level => [level, level * SHARES / 10])),
  strengthen_rate: pairs([1000, 1000, 1000, 800, 600, 0].map((rate, level) => [level, rate])),
  quality_max_level: pairs(LIFE_OF.map((_, quality) => [quality + 1, GRADES])),
  // By how many of the three rolled forces are alike
  element_add_exp: pairs([[1, 2], [2, 4], [3, 10]]),
  suit_level_exp: pairs([10, 15, 20, 25, 30].map((need, level) => [level, need])),
}]);

// How many values a power has, with the weight of each number, and what they may be, from the poorest weapon to the best
write('hiddenWeapon_superAttr', WEAPONS.flatMap(({ hidden }, i) => [
  { pos: 1, active_level: 1, rand_num: [[1, 1]], rand_attr: [[LIFE, 6, 20]] },
  { pos: 2, active_level: 3, rand_num: [[1, 1]], rand_attr: hidden.map(type => [type, 1, 3]) },
  { pos: 3, active_level: 5, rand_num: [[1, 2], [2, 1]], rand_attr: [[LIFE, 10, 30], ...hidden.map(type => [type, 1, 4])] },
].map(slot => ({
  key: (i + 1) * 100 + slot.pos, id: (i + 1) * 100 + slot.pos, pos: slot.pos, active_level: slot.active_level, rand_num: pairs(slot.rand_num), rand_attr: pairs(slot.rand_attr),
}))));

// Writes the pools of both hunts: `node pools.mjs`, after a change of the prizes below.
import { into, pairs } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

/** Weights, and what a find adds to his luck: the plainer it is, the more. */
const GREAT = [2, 0, 1], FINE = [20, 1, 0], GOOD = [60, 2, 0], PLAIN = [100, 3, 0];

/** The pieces of gear that suit every school, by their slots. */
const GEAR = [4, 5, 6, 7, 8, 9, 11, 19].map(slot => slot * 10000 + 400);

const gear = form => GEAR.map(piece => [piece + form, 1, FINE]);

/** The first two stand in the middle, the other eighteen around them. */
const GEAR_POOLS = [
  [1, "Journeyman's Armoury", 30, [[3053, 1, GREAT], [3003, 5, GREAT], ...gear(6), [3052, 1, GOOD], [3056, 1, GOOD], [3006, 1, GOOD], [3002, 2, GOOD], [3054, 2, GOOD],
    [1402, 1, PLAIN], [1412, 1, PLAIN], [3001, 4, PLAIN], [3005, 8, PLAIN], [1217, 10, PLAIN]]],
  [2, "Captain's Armoury", 40, [[3053, 2, GREAT], [3004, 2, GREAT], ...gear(9), [3052, 2, GOOD], [3056, 1, GOOD], [3006, 2, GOOD], [3002, 3, GOOD], [3054, 3, GOOD],
    [1422, 1, PLAIN], [1432, 1, PLAIN], [3001, 6, PLAIN], [3005, 12, PLAIN], [1217, 15, PLAIN]]],
  [3, "General's Armoury", 50, [[3053, 3, GREAT], [3004, 4, GREAT], ...gear(11), [3052, 3, GOOD], [3056, 2, GOOD], [3006, 3, GOOD], [3002, 5, GOOD], [3054, 4, GOOD],
    [1402, 2, PLAIN], [1422, 2, PLAIN], [3001, 10, PLAIN], [3005, 16, PLAIN], [1217, 20, PLAIN]]],
];

const JADE = [[4809, 1, FINE], [3004, 1, FINE], [1403, 1, FINE], [6451, 1, FINE], [4808, 2, GOOD], [4802, 2, GOOD], [6203, 2, GOOD], [6403, 2, GOOD], [6422, 2, GOOD],
  [3006, 2, GOOD], [6652, 1, GOOD], [6002, 1, GOOD], [19009, 50, PLAIN], [6201, 4, PLAIN], [4611, 4, PLAIN], [6602, 3, PLAIN], [6601, 8, PLAIN], [4801, 8, PLAIN]];

/** Each follows the one before, and the first the last. */
const JADE_POOLS = [
  [11, 12, [[6421, 1, GREAT], [1423, 3, GREAT], ...JADE]],
  [12, 11, [[4654, 1, GREAT], [2092, 1, GREAT], ...JADE]],
];

const things = prizes => pairs(prizes.map(([thing, count]) => [thing, count]));
const pond = (pool, prizes) => prizes.map(([thing, count, [weight, luck, great]], i) => [pool * 100 + i + 1, thing, count, weight, luck, great].join(';')).join('|');
const columns = (pool, prizes) => ({ pond: pond(pool, prizes), award: things(prizes.slice(0, 2)), normal_award: things(prizes.slice(2)) });

write('EquipTreasureHunt', GEAR_POOLS.map(([key, name, needLevel, prizes]) => ({ key, name, needLevel, ...columns(key, prizes) })));
write('DiamondTreasureHunt', JADE_POOLS.map(([key, next_key, prizes]) => ({ key, next_key, ...columns(key, prizes) })));

// Writes the beads, sets and stages of the divine beasts: `node beasts.mjs`, after a change of the numbers below.
import { into, pairs, range } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

const LIFE = 1, ARMOUR = 4, WARD = 5, ACCURACY = 6, DODGE = 7, PIERCING = 13, ATTACK = 32;
const BEAD = 6210, SHELL = 6211, GOLD = 19011, BOUND_JADE = 19009;
const STAGES = 2, BEADS = 5, FIRST_SET = 3;

// The last bead of each raises what the beast is known for
const BEASTS = [
  { name: 'Azure Dragon', own: ACCURACY, scene: 'clouds' }, { name: 'White Tiger', own: ATTACK, scene: 'snow' },
  { name: 'Black Tortoise', own: ARMOUR, scene: 'night' }, { name: 'Vermilion Bird', own: DODGE, scene: 'autumn' },
  { name: 'Candle Dragon', own: PIERCING, scene: 'stars' }, { name: 'Qilin', own: WARD, scene: 'blossom' },
];
const LIFE_BY_QUALITY = [[2, 4, 6, 8, 10], [4, 6, 8, 11, 14]], OWN_BY_QUALITY = [1, 1, 2, 2, 3];

// How often each quality is drawn, by the kind of draw
const CHANCES = [[50, 30, 14, 5, 1], [10, 30, 35, 18, 7]];
const SETS = [{ word: 'Awake', quality: 2, beads: 3 }, { word: 'Proud', quality: 3, beads: 4 }, { word: 'Divine', quality: 4, beads: 5 }];

const each = make => BEASTS.flatMap((beast, i) => range(1, STAGES).flatMap(stage => make(beast, i + 1, stage, (i + 1) * 10000 + stage * 100)));

write('godBeast_type', BEASTS.map(({ name, scene }, i) => ({ key: i + 1, name, btnPic: 'beast-bead-', bigPic: `scene-${scene}` })));

// Of the four numbers for a quality the first two are its chances, the last is the value
write('godBeast', each(({ own }, type, stage, first) => range(1, BEADS).map(bead => ({
  key: first + bead, type, attr_id: bead < BEADS ? LIFE : own,
  quality_param: pairs(range(0, 4).map(quality => [CHANCES[0][quality], CHANCES[1][quality], 0, (bead < BEADS ? LIFE_BY_QUALITY[stage - 1] : OWN_BY_QUALITY)[quality]])),
  active_cost: pairs([[BEAD, stage], [GOLD, 50 * stage]]), refresh_cost: pairs([[GOLD, 50 * stage], [BOUND_JADE, 5 * stage]]),
}))));
write('godBeast_suit', each(({ name }, type, stage, first) => SETS.map(({ word, quality, beads }, i) => ({
  key: first + FIRST_SET + i, name: `${word} ${name}`, quality, num: beads, attr: pairs([[LIFE, 5 * stage + 5 * i], ...(i === SETS.length - 1 ? [[ATTACK, 1]] : [])]),
}))));
write('godBeast_stage', range(1, STAGES).map(stage => ({ key: stage, attr: `${LIFE};${stage === 1 ? 30 : 120}`, upgrade_cost: `${SHELL};${stage > 1 ? stage - 1 : 0}` })));

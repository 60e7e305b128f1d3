// Writes the tasks, tracks, gifts and passes of the dragon gods: `node dragongod.mjs`, after a change of the numbers here.
import { into, range } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

const EGG = 6421, SCALE = 6422, FRUIT = 6423, FAVOUR = 19044, BOUND_JADE = 19009, SILVER = 19017;
const TASK_EXPERIENCE = 10, PASS_LEVELS = 8, PASS_STEP = 15;

const triples = (...things) => things.map(([item, count]) => `${item};${count};0`).join('|');

// A task: how often, the deed that counts, where one does it, and what the player reads. What comes to an end is "reached": whoever
// has it already could not do it again, and the next chapter would never begin.
const GODS = [
  {
    name: 'River God', icon: 31690, level: 36, model: 34521, grade: 13511,
    chapters: [
      [[60, 'slew', 997, 'Defeat 60 monsters'], [2, 'won', 1131, 'Win 2 fights in dungeons'], [5, 'played;104803', 104803, 'Strengthen gear 5 times'],
        [2, 'reached;123501', 123501, 'Raise your mount to tier 2'], [2, 'played;1047', 1047, 'Merge things 2 times'], [1, 'slewboss', 1131, 'Defeat a boss']],
      [[40, 'levelled', 997, 'Reach level 40'], [3, 'played;1088', 1088, 'Train generals 3 times'], [3, 'reached;1240', 1240, 'Open 3 points of your veins'],
        [5, 'finished', 997, 'Finish 5 quests'], [3, 'bought', 1227, 'Buy 3 things in a shop'], [200, 'slew', 997, 'Defeat 200 monsters']],
    ],
  },
  {
    name: 'Ember God', icon: 31691, level: 46, model: 34522, grade: 13512,
    chapters: [
      [[5, 'played;222501', 222501, 'Train dragons 5 times'], [2, 'played;222502', 222502, 'Wash a dragon 2 times'], [300, 'slew', 997, 'Defeat 300 monsters'],
        [3, 'slewboss', 1131, 'Defeat 3 bosses'], [8, 'reached;131903', 131903, 'Raise a pet to level 8'], [10, 'gathered', 997, 'Gather 10 plants']],
      [[50, 'levelled', 997, 'Reach level 50'], [5, 'reached;222501', 222501, 'Raise a dragon to level 5'], [10, 'won', 1131, 'Win 10 fights in dungeons'],
        [20, 'played;104803', 104803, 'Strengthen gear 20 times'], [20000, 'spent;19017', 1227, 'Spend 20,000 silver'], [15, 'finished', 997, 'Finish 15 quests']],
    ],
  },
];

write('DragonGodTask', GODS.flatMap((god, g) => god.chapters.flatMap((tasks, c) => tasks.map(([times, goal, where, words], t) => ({
  key: (g + 1) * 1000 + (c + 1) * 100 + t + 1, dragon_type: g + 1, chapter: c + 1, task_id: t + 1, type: 1, maxNum: times, extraParam: goal, add_exp: TASK_EXPERIENCE,
  awards: triples([FRUIT, 3], [FAVOUR, 10]), desc: words, panel_id: where,
})))));

// Every second task is a step of the track
write('DragonGodTarget', GODS.map((god, g) => ({
  key: g + 1, dragon_type: g + 1, dragon_name: god.name, icon: god.icon, open_level: god.level, model_id: god.model,
  exp_reward: range(1, god.chapters.flat().length / 2).map(step => step % 2 ? `${2 * step};${FAVOUR};60` : `${2 * step};${SCALE};2`).join('|'), recharge_id: god.grade,
})));

write('DragonGodGift', GODS.flatMap((_, g) => [['Taste of Fruit', 10, FRUIT, 2, 10], ['Basket of Fruit', 5, FRUIT, 10, 50], ['Loose Scale', 5, SCALE, 1, 20], ['Handful of Scales', 3, SCALE, 3, 60], ['Egg in Straw', 1, EGG, 1, 100]].map(
  ([name, times, item, count, price], i) => ({
    key: (g + 1) * 100 + i + 1, dragon_type: g + 1, gift_id: i + 1, name, can_buy: times, awards: triples([item, count]), consume: `${FAVOUR};${price}`,
  }))));

// The row of a level says what the next one takes; the last takes nothing more
write('DragonGodBattlePass', GODS.flatMap((_, g) => range(0, PASS_LEVELS).map(level => ({
  key: (g + 1) * 100 + level, dragon_type: g + 1, level, exp: level < PASS_LEVELS ? PASS_STEP : 0,
  ordinary_reward: level ? triples(level % 2 ? [FRUIT, 2] : [SILVER, 2000]) : '',
  high_reward: level ? triples(level === PASS_LEVELS ? [EGG, 1] : level % 2 ? [SCALE, 1] : [FRUIT, 5], [BOUND_JADE, 20]) : '',
}))));

write('RechargeGrade', GODS.map(god => ({ key: god.grade, rechargePrice: 30, goodsName: `Golden Pass of the ${god.name}`, rechargeType: god.grade, productId: `pass_${god.grade}` })));

// Writes what the dragons are and how they grow: `node dragons.mjs`, after a change of the numbers here.
import { into, range } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

const LIFE = 1, ATTACK_LOW = 2, ATTACK_HIGH = 3, ARMOUR = 4, WARD = 5, ACCURACY = 6, DODGE = 7, PIERCING = 13;
const EGG = 6421, SCALE = 6422, FRUIT = 6423, CRYSTAL = 6601, PIN = 6603;
const LEVELS = 10, COLUMN_LEVELS = 10;

const pairs = values => values.filter(([, value]) => value).map(pair => pair.join(';')).join('|');

const DRAGONS = [
  { name: 'River Dragon', level: 41, icon: 31690, eggs: 1, grades: [['River Whelp', 34501], ['River Dragon', 34502], ['River Elder', 34503]] },
  { name: 'Ember Dragon', level: 46, icon: 31691, eggs: 2, grades: [['Ember Whelp', 34511], ['Ember Dragon', 34512], ['Ember Elder', 34513]] },
];

write('RaiseDragonsOverview', DRAGONS.map((dragon, i) =>
  ({ key: i + 1, name: dragon.name, needLevel: dragon.level, ItemId: dragon.icon, actConsume: `${EGG};${dragon.eggs}` })));

// Grades have a price each, and so has the first dragon's first step an opening gift
write('RaiseDragonsUpGrade', DRAGONS.flatMap((dragon, i) => dragon.grades.map(([name, model], step) => {
  const grade = step + 1, attack = grade + i, armour = grade;
  return {
    key: (i + 1) * 1000 + grade, name, dragonId: i + 1, attr: pairs([[LIFE, 15 + 50 * grade], [ATTACK_LOW, attack], [ATTACK_HIGH, attack], [ARMOUR, armour], [WARD, armour]]),
    model, quality: 2 + grade, consume: grade < dragon.grades.length ? `${SCALE};${grade + i}` : '',
  };
})));

// Three trainings are a level, and each level lets the values be trained further: whoever trains is never stuck
write('RaiseDragonsUpLevel', DRAGONS.flatMap((_, i) => range(1, LEVELS).map(level => ({
  key: (i + 1) * 1000 + level, dragonId: i + 1, level, attr: pairs([[LIFE, 12 * level], [ATTACK_LOW, Math.floor(level / 3)], [ATTACK_HIGH, Math.floor(level / 3)]]),
  exp: 30, attrColumnLvMax: Math.min(COLUMN_LEVELS, level + 2), washConsume: 300 + 50 * level,
}))));

write('RaiseDragonsCulture', [[LIFE, 10], [ACCURACY, 1], [DODGE, 1], [PIERCING, 1]].flatMap(([trait, gain], i) => range(1, COLUMN_LEVELS).map(level => ({
  key: (i + 1) * 10000 + level, attrColumnId: i + 1, attrColumnLevel: level, attr_1: `${trait};${gain * level}`, consume: `${FRUIT};${Math.ceil(level / 3)}`, addDragonExp: 10,
}))));

// What may come, with what one star gives; and the most stars, at first and when it is washed
write('RaiseDragonsWash', range(3, 5).map(quality => ({
  key: quality, attrNumRate: pairs([[LIFE, 5], [ACCURACY, 1], [DODGE, 1], [PIERCING, 1]]), starRate: `3;${6 + 2 * (quality - 2)}`, washConsume: `${CRYSTAL};1`, lockConsume: `${PIN};1`,
})));

// Writes the ladders of mounts, their skills and their gear: `node mounts.mjs`, after a change of the numbers here.
import { into, pairs, power } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url, '..');

const LIFE = 1, ATTACK_LOW = 2, ATTACK_HIGH = 3, ARMOUR = 4, WARD = 5, SPEED = 1006;
const HAY = 4601, OATS = 4602, HOOF_PILL = 4603, BLOODROOT = 4604, OLD_BLOOD = 4605;
const FIRST_BOOK = 4701, FIRST_DESCRIPTION = 4711, FESTIVAL_HALTER = 4740;

// Levels: as many handfuls of hay as a step of a ladder has materials, and one for the appetite.
const LEVELS = 20;
write('tables/MountLevelCfg', Array.from({ length: LEVELS }, (_, i) => ({ key: i + 1, level: i + 1, exp: 10 * (1 + Math.ceil((i + 1) / 3)) })));

// Grades and stars
const GRADES = [['White Horse', 36001], ['Jade Stag', 36002], ['Sun Lion', 36003]], STARS = 5;
const steps = GRADES.flatMap(([name, model], grade) => Array.from({ length: STARS + 1 }, (_, star) => ({ grade: grade + 1, star, name, model })));
const idOf = step => step ? step.grade * 1000 + step.star : 0;
write('tables/MountAdvancedCfg', steps.map((step, i) => {
  const attack = 4 + Math.round(i * 10 / 17), armour = 2 + Math.round(i * 6 / 17);
  return {
    key: idOf(step), next_id: idOf(steps[i + 1]), grade: step.grade, star: step.star,
    attributes: pairs([[LIFE, 70 + 42 * i], [ATTACK_LOW, attack], [ATTACK_HIGH, attack], [ARMOUR, armour], [WARD, armour], [SPEED, 2500 + 100 * i + 500 * step.grade]]),
    facadeId: step.model, needExp: 100, consume: `${HOOF_PILL};${Math.ceil((i + 1) / 3)}`, failedExp: 40, starNum: step.grade + Math.floor(step.star / 2), name: step.name,
  };
}));
// What each level adds, in tenths.
write('mountgrowth', steps.map((step, i) => ({
  step: idOf(step), tenths: pairs([[LIFE, 100 + 7 * i], [ATTACK_LOW, 2 + Math.floor(i / 8)], [ATTACK_HIGH, 2 + Math.floor(i / 8)], [ARMOUR, 1 + Math.floor(i / 12)], [WARD, 1 + Math.floor(i / 12)]]),
})));

// Bloodlines: one for each attribute
const LINES = ['Old Tortoise', 'Grey Wolf', 'Tiger', 'Mountain Boar', 'White Crane'], TOP = 5;
write('tables/MountBloodlineCfg', LINES.flatMap((name, i) => Array.from({ length: TOP + 1 }, (_, quality) => ({
  key: `${i + 1}${quality}`, nId: `${i + 1}${quality}`, attrType: i + 1, quality, name, exp: 30 + 20 * quality,
  upConsume: `${BLOODROOT};1|${OLD_BLOOD};1`, breakCosume: `${OLD_BLOOD};${quality + 1}`, setMainConsume: `${OLD_BLOOD};1`,
  next_id: quality < TOP ? `${i + 1}${quality + 1}` : 0,
}))));

// Skills: a book of each kind teaches those of its level
const BOOKS = [['Riding Primer', 30870, 2, 1, 500], ['Manual of the Bridle', 30871, 3, 6, 1500], ['Classic of a Thousand Miles', 30872, 4, 12, 4000]];
const SKILLS = [
  ['Steady Gait', 31490, 'It carries you as if you were soup.', [[[LIFE, 45]], [[LIFE, 90]], [[LIFE, 150]]]],
  ['Thunder Hooves', 30513, 'Whoever stands in the way hears it last.', [1, 2, 3].map(n => [[ATTACK_LOW, n], [ATTACK_HIGH, n]])],
  ['Thick Hide', 31492, 'Arrows apologise and fall off.', [1, 2, 3].map(n => [[ARMOUR, n]])],
  ['Calm Eye', 31487, 'Spells do not impress it. Apples do.', [1, 2, 3].map(n => [[WARD, n]])],
  ['Long Breath', 31484, 'It is still fresh when the road is not.', [1, 2, 3].map(n => [[LIFE, 30 * n], [ARMOUR, Math.ceil(n / 2)]])],
  ['Battle Neigh', 31494, 'A short speech before the charge.', [1, 2, 3].map(n => [[LIFE, 20 * n], [ATTACK_LOW, Math.ceil(n / 2)], [ATTACK_HIGH, Math.ceil(n / 2)]])],
];
const NAMES = { [LIFE]: 'life', [ATTACK_LOW]: 'attack', [ARMOUR]: 'armour', [WARD]: 'ward' };
const skills = SKILLS.flatMap(([name, icon, desc, levels], kind) => levels.map((gains, i) =>
  ({ id: (kind + 1) * 10 + i + 1, level: i + 1, item: FIRST_DESCRIPTION + kind * 3 + i, name, icon, desc, gains })));
write('tables/MountSkillCfg', skills.map(skill => ({
  key: skill.id, skillId: skill.id, level: skill.level, skillBook: FIRST_BOOK + skill.level - 1, currency: `19017;${BOOKS[skill.level - 1][4]}`, describe: skill.item,
  skillName: skill.name, skillDesc: `The mount gains ${skill.gains.filter(([type]) => NAMES[type]).map(([type, n]) => `${n} ${NAMES[type]}`).join(' and ')}. ${skill.desc}`, skillIcon: skill.icon,
})));

// Things: books, what stands for a skill, and gear of two qualities
const GEAR = [
  [22, 'Reins', 30510, [[ATTACK_LOW, 1], [ATTACK_HIGH, 1]]], [23, 'Saddle', 30511, [[LIFE, 50]]], [24, 'Stirrups', 30512, [[ARMOUR, 1], [LIFE, 20]]],
  [25, 'Horseshoes', 30513, [[WARD, 1], [LIFE, 20]]], [26, 'Whip', 30514, [[ATTACK_LOW, 1], [ATTACK_HIGH, 1]]],
];
const MAKES = [['Plain', 2, 1, 'Made for a mule with plans.'], ['Silver-Studded', 3, 2, 'The mount knows that it looks good.']];
const thing = row => ({
  key: row.id, item_id: row.id, name: row.name, icon_id: row.icon, avatar_id: row.model ?? 0, sub_type: row.sub ?? 1, sf_type: row.sf ?? 0, quality: row.quality, phase: row.phase ?? 0, need_level: row.level ?? 0,
  use_type: row.use ?? 0, decompose: row.decompose ?? -1, attributes: pairs(row.gains ?? []), combat_effectiveness: power(row.gains ?? []),
  strengthen: row.strengthen ?? 0, type_desp: row.kind, left_tips: row.kind, can_remove: row.strengthen ? 1 : 0, desp: row.desc, button_name: row.ways ?? '', guild_depot_integral: -1,
});
write('tables/itemdef', [
  ...BOOKS.map(([name, icon, quality, level], i) => ({ id: FIRST_BOOK + i, name, icon, sub: 58, quality, level, kind: 'Skill book', desc: `Teaches a mount a skill of level ${i + 1}. Read slowly; it likes the pictures.`, ways: '123502' })),
  ...skills.map(skill => ({ id: skill.item, name: skill.name, icon: skill.icon, sub: 57, quality: skill.level + 1, gains: skill.gains, kind: 'Mount skill', desc: skill.desc })),
  { id: FESTIVAL_HALTER, name: 'Festival Halter', icon: 30896, model: 36401, quality: 5, level: 16, use: 103502, decompose: '19017;1000', kind: 'Look', desc: 'An ox with lanterns, and a second seat for whoever you like.', ways: '1353|221603' },
  ...GEAR.flatMap(([kind, name, icon, gains]) => MAKES.map(([make, quality, times, desc]) => ({
    id: kind * 10000 + quality * 100 + 1, name: `${make} ${name}`, icon, sub: kind * 2, sf: 1, quality, phase: 1, level: 21, use: 3, decompose: `19017;${100 * times}`,
    gains: gains.map(([type, n]) => [type, n * times]), strengthen: 15, kind: 'Mount gear', desc,
  }))),
].map(thing));

// Writes the grades and levels of the light weapons, their inscriptions and skills: `node lightweapons.mjs`, after a change of the numbers below.
import { into, pairs, range } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

const LIFE = 1, ARMOUR = 4, WARD = 5, ACCURACY = 6, ATTACK = 32;
const NIGHT_IRON = 6205, SUNBEAM = 6207, SILVER = 19017;
/**
 * STEPS must equal the number of entries in each weapon's gives, and GRADES that in each kind's
 * gives and in NUMERALS, because these are read by index.
 */
const STEPS = 3, LEVELS = 10, GRADES = 4, COPIES = 2, NEVER = 9999;

// What the steps give: life, attack, armour. Levels add to the same three.
const WEAPONS = [
  { id: 1, name: 'Moonwater', model: 55001, icons: [31700, 31701, 31702, 31703], gives: [[30, 1, 2], [60, 2, 3], [100, 3, 4]] },
  { id: 2, name: 'Lantern Heart', model: 55002, icons: [31704, 31705, 31706, 31707], gives: [[40, 1, 2], [80, 2, 3], [130, 3, 5]] },
];
const FIRST_SCHOOL = 100;

// At which level each slot opens; the last one is the large one in the middle
const SLOTS = [0, 1, 2, 4, 6, 8, 10];
/**
 * Each slot from 1 to 7 belongs to exactly one kind. So whatever fits a slot differs only in
 * grade, and comparing ids is enough to find the better one.
 */
const KINDS = [
  { kind: 1, name: 'Knot', icon: 30662, slots: [1, 4], gives: [[[LIFE, 15]], [[LIFE, 30]], [[LIFE, 45]], [[LIFE, 60]]], text: 'It has no beginning. Whoever carved it had no end of time.' },
  { kind: 2, name: 'Star', icon: 30663, slots: [2, 5], text: 'Eight points. Seven of them agree.',
    gives: [[[ATTACK, 1]], [[ATTACK, 1], [LIFE, 10]], [[ATTACK, 2]], [[ATTACK, 2], [LIFE, 20]]] },
  { kind: 3, name: 'Stone', icon: 30661, slots: [3, 6], text: 'Old law. It still holds, and so does the stone.',
    gives: [[[ARMOUR, 1]], [[ARMOUR, 1], [WARD, 1]], [[ARMOUR, 2], [WARD, 1]], [[ARMOUR, 2], [WARD, 2]]] },
  { kind: 4, name: 'Gold', icon: 30664, slots: [7], text: 'Written by somebody who was sure of himself.',
    gives: [[[ATTACK, 1], [LIFE, 20]], [[ATTACK, 1], [LIFE, 50]], [[ATTACK, 2], [LIFE, 70]], [[ATTACK, 2], [LIFE, 100]]] },
];
const NUMERALS = ['I', 'II', 'III', 'IV'];
/**
 * Sum of grades, life, attack, in rising order, since the server takes the last row that is
 * reached. Seven slots of grade 4 make 28, the highest sum there is.
 */
const SUIT = [[4, 20, 1], [7, 40, 1], [14, 70, 2], [21, 90, 2], [28, 120, 3]];

/**
 * needs holds the weapon level for skill levels 1, 2 and 3, and each is multiplied by the skill
 * level: Warm Hilt on level 3 gives 120 life.
 */
const SKILLS = [
  { id: 218401, name: 'Night Sight', icon: 31485, needs: [2, 5, 8], type: ACCURACY, each: 2, text: 'Accuracy +@1. By its light you see where the blow will land.' },
  { id: 218402, name: 'Warm Hilt', icon: 31486, needs: [3, 6, 9], type: LIFE, each: 40, text: 'Life +@1. Your hands never get cold, and that is half of it.' },
];

/**
 * Rounds up: 1 to 3 give 1, 4 to 6 give 2, and 10 gives 4.
 */
const third = step => Math.ceil(step / 3);
const values = ([life, attack, armour]) => pairs([[LIFE, life], [ATTACK, attack], [ARMOUR, armour]]);
/**
 * Star III is 7023. Within a kind a higher grade must have a higher id, because the views and the
 * server compare and sort by id.
 */
const inscription = (kind, grade) => 7000 + kind * 10 + grade;

write('lightWeaponCfg', WEAPONS.map(({ id, name, icons }) => ({
  key: id, lightWeapon_name: name, lightWeapon_icon: pairs(icons.map((icon, school) => [FIRST_SCHOOL + school, icon])),
})));

// Step 0 is a weapon that is not awake yet. On the last step the cost only says which colour the weapon has in the list
write('lightWeaponStep', WEAPONS.flatMap(({ id, model, gives }) => range(0, STEPS).map(step => ({
  key: id * 1000 + step, id, step, lightWeapon_model: model, base_attributes: values(step === 0 ? [0, 0, 0] : gives[step - 1]),
  consume: pairs([[SUNBEAM, Math.max(1, step) + (id - 1)], [SILVER, 200 * id * (step + 1)]]), next_step: step < STEPS ? id * 1000 + step + 1 : 0,
}))));

/**
 * What the given level brings. indexOf yields -1 for a level without a slot, so slot becomes 0 and
 * is left out. Level 2 opens slot 3 and Night Sight, level 3 brings Warm Hilt alone, and level 5
 * gets the filler sentence.
 */
const opens = level => {
  const [slot, skill] = [SLOTS.indexOf(level) + 1, SKILLS.find(({ needs }) => needs[0] === level)];
  const news = [slot > 0 ? `slot ${slot} opens` : '', skill ? `${skill.name} can be learned` : ''].filter(text => text).join(', ');
  return news ? `At level ${level} ${news}.` : 'It lights up a little more of you.';
};
// addAttr is the whole bonus of a level, not the increase, while cost and text belong to the step
// to the next one. Level 4 gives 80 life, 1 attack and 1 armour; leaving it costs 2 night iron and
// 250 silver.
write('lightWeaponLevel', range(0, LEVELS).map(level => ({
  key: level, level, addAttr: values([20 * level, Math.floor(level / 3), Math.floor((level + 1) / 3)]),
  nextLevel: level < LEVELS ? level + 1 : 0, consume: level < LEVELS ? pairs([[NIGHT_IRON, third(level + 1)], [SILVER, 50 * (level + 1)]]) : '',
  desc: level < LEVELS ? opens(level + 1) : '',
})));
write('lightWeaponPublic', [{ key: 1, inscription_unLock_level: pairs(SLOTS.map((level, i) => [i + 1, level])) }]);

// The highest grade can never be raised, however many he has
write('lightWeaponInscription', KINDS.flatMap(({ kind, slots, gives }) => range(1, GRADES).map(grade => ({
  key: inscription(kind, grade), type: kind, attr: pairs(gives[grade - 1]), pos: slots.join('|'), need_num: grade < GRADES ? COPIES : NEVER,
  up_get: grade < GRADES ? inscription(kind, grade + 1) : 0,
}))));
// The highest grade has no row, so the inlay panel never counts it as something to compose.
write('AutoFusion', KINDS.flatMap(({ kind }) => range(1, GRADES - 1).map(grade => ({ key: inscription(kind, grade), need_num: COPIES }))));
write('lightWeaponInscriptionSuit', SUIT.map(([needs, life, attack]) => ({ key: needs, needTotalLevel: needs, attr: pairs([[LIFE, life], [ATTACK, attack]]) })));

// Each row holds the requirement of the level after it, starting from level 0 for a skill not
// learned. The last row finds no entry in needs and gets 0.
write('lightWeaponSkill', SKILLS.flatMap(({ id, needs }) => range(0, needs.length).map(level => ({
  key: id * 10 + level, buff_id: id, level, needStrengthenLv: needs[level] ?? 0, next_level: level < needs.length ? level + 1 : 0,
}))));
// Starts at level 1. The server builds the same key, id * 1000 + level, when it adds the
// attributes. next_level is a key here, but a plain level in lightWeaponSkill.
write('bufftrigger', SKILLS.flatMap(({ id, name, icon, needs, type, each }) => range(1, needs.length).map(level => ({
  key: id * 1000 + level, name, buff_type_id: id, buff_level: level, attributecolumn: `${type};${each * level}`, desc: each * level, icon,
  next_level: level < needs.length ? id * 1000 + level + 1 : 0,
}))));
write('buffdef_desc', SKILLS.map(({ id, text }) => ({ key: id, desc: text })));

// In jade: no more than the cases cost from which it is made, or the market would pay for opening them.
const worth = grade => 10 * COPIES ** (grade - 1);
// The key equals the inscription's id, so one number finds both rows. phase is the grade that the
// server sums for the suit bonus. The worth doubles with each grade: 10, 20, 40, 80.
write('itemdef', KINDS.flatMap(({ kind, name, icon, text }) => range(1, GRADES).map(grade => ({
  key: inscription(kind, grade), item_id: inscription(kind, grade), name: `${name} Sign ${NUMERALS[grade - 1]}`, icon_id: icon, sub_type: 5700 + kind, sf_type: 0,
  quality: grade, phase: grade, need_level: 44, use_type: 0, decompose: `${SILVER};${100 * grade}`, can_remove: 1, tag_items_type: 16, type_desp: 'Inscription', can_putaway: 1,
  desp: text, button_name: '1102;6252_6', consign_price: worth(grade) / 2, consign_max_price: worth(grade), guild_depot_integral: worth(grade),
  guild_depot_take_out_integral: 2 * worth(grade),
}))));

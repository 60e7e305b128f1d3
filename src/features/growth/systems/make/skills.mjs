// Writes the skills of the four auras: `node skills.mjs`, after a change of the numbers below.
import { into } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url, '../skills/tables');

const LIFE = 1, ARMOUR = 4, WARD = 5, ACCURACY = 6, DODGE = 7;
const BOOK = 4828, LEVELS = [1, 2, 3];
/**
 * One value for each level, read at level - 1, so these lists must be as long as LEVELS.
 */
const FIRM = [15, 35, 60], LATE = [20, 45, 80], FEW = [1, 2, 3], MORE = [2, 4, 6];

// An active skill comes and rises with the tiers and adds to the attack; the others are learned from books.
const AURAS = [
  { system: 300, skill: 3001, active: ['Closing Circle', 30553, 'Attack +@1. The circle closes on whoever you strike.'], buffs: [
    [211101, 'Firm Ground', 31461, LIFE, FIRM, 'Life +@1. Whoever stands in it stands well.', 1],
    [211102, 'Fixed Stars', 31485, ACCURACY, MORE, 'Accuracy +@1. They show you where to strike.', 1],
    [211103, 'Eight Gates', 30663, LIFE, LATE, 'Life +@1. Seven are for going in.', 2],
  ] },
  { system: 401, skill: 4011, active: ['Burning Heel', 30574, 'Attack +@1. Each step has a spark in it.'], buffs: [
    [211111, 'Long Road', 31484, LIFE, FIRM, 'Life +@1. You have walked further than this.', 1],
    [211112, 'Light Foot', 30571, DODGE, MORE, 'Dodge +@1. The grass straightens behind you.', 1],
    [211113, 'Second Wind', 31491, LIFE, LATE, 'Life +@1. It comes after the first hill.', 2],
  ] },
  { system: 410, skill: 4101, active: ['Ring of Blades', 31465, 'Attack +@1. It turns when you do.'], buffs: [
    [211121, 'Slow Heart', 31483, LIFE, FIRM, 'Life +@1. It beats when it has to.', 1],
    [211122, 'Closed Ring', 30618, WARD, FEW, 'Ward +@1. Spells look for the gap in vain.', 1],
    [211123, 'Old Soul', 31487, LIFE, LATE, 'Life +@1. It has seen worse than you have.', 2],
  ] },
  // Nobody teaches these: they rise with the tiers.
  { system: 408, skill: 4081, taught: false, active: ['Turned Edge', 31492, 'Attack +@1. What glances off goes back.'], buffs: [
    [211131, 'Thick Shell', 31482, LIFE, FIRM, 'Life +@1. The turtle lent it.', 1],
    [211132, 'Hard Scales', 31466, ARMOUR, FEW, 'Armour +@1. One more layer than last year.', 1],
    [211133, 'Patience', 31486, LIFE, LATE, 'Life +@1. Most storms pass by themselves.', 2],
  ] },
];

/**
 * Rows of all auras gather here and are written once at the end; ids link each owner row to its
 * skill or buff and to the text.
 */
const owners = [], skills = [], skillTexts = [], buffs = [], buffTexts = [];
// Skills count as taught unless an aura says otherwise; the untaught ones get empty prices and
// still keep their tier conditions.
for (const { system, skill, taught = true, active: [name, icon, text], buffs: passive } of AURAS) {
  // Each aura adds exactly four rows, one active and three passive, so the remainder runs from 0
  // to 3 and system 300 gets keys 3000 to 3003. A fifth row would repeat a key within its aura and
  // shift the numbers of the next.
  const own = (id, kind, tier, price) => owners.push(
    { key: system * 10 + owners.length % 4, skill_id: id, system_id: system, skill_type: kind, active_condition: `0;${tier}`, active_consume: price });
  own(skill, 1, 1, '');
  skillTexts.push({ key: skill, skill_id: skill, desc: text });
  for (const level of LEVELS) {
    // Two digits are kept for the level: skill 3001 at level 2 is 300102.
    const id = skill * 100 + level;
    // The limit names the next level, so levels 1 and 2 carry 2 and 3, and the last carries 0 for
    // no further rise.
    skills.push({ key: id, id, skill_id: skill, t_name: name, t_grade: level, t_upgrade_limit: level < LEVELS.length ? level + 1 : 0, t_trigger_type: 2, t_dec: level, t_icon: icon });
  }
  for (const [id, title, picture, trait, values, words, tier] of passive) {
    // The first book is the price of learning; the books for later levels stand in the buff rows
    // below.
    own(id, 2, tier, taught ? `${BOOK};1` : '');
    buffTexts.push({ key: id, desc: words });
    for (const level of LEVELS) {
      // Three digits hold the level, so 211101 at level 2 is 211101002, and the next level is
      // simply the key plus 1.
      const last = level === LEVELS.length, key = id * 1000 + level, value = values[level - 1];
      // Price and condition in a row are those of the rise to the next level: level 1 asks for 2
      // books and level 2 for 3, while the last asks for nothing. The tier needed is the next
      // level, but not below the tier that opens the skill: a skill of tier 2 asks for 2 at level
      // 1 and 3 at level 2.
      buffs.push({
        key, name: title, buff_type_id: id, buff_level: level, attributecolumn: `${trait};${value}`, consume: last || !taught ? '' : `${BOOK};${level + 1}`,
        limit_cond: last ? '' : `0;${Math.max(tier, level + 1)}`, desc: value, icon: picture, next_level: last ? 0 : key + 1,
      });
    }
  }
}

write('playerSystemSkill', owners);
write('skilldef', skills);
write('skilldef_desc', skillTexts);
write('bufftrigger', buffs);
write('buffdef_desc', buffTexts);

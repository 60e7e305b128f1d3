// Writes the tables of the beauties: `node beauties.mjs`, after a change of the numbers here.
import { into, pairs } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

const LIFE = 1, ATTACK = 32, ARMOUR = 4, LEVELS = 5;
const SPRIG = 6411, FAN = 6412, HAIRPIN = 6413, FIRST_SKILL = 6590, FIRST_CARD = 5010000;
const BY_ACHIEVEMENT = 2, BY_FUNCTION = 3, TREASURES = 102602, DAILY = 1095, ACHIEVEMENTS = 1060, THREE_FATES = 3008;

// What comes beside life; fates list her attributes in this very order, for their values are shown without names
const BEAUTIES = [
  { name: 'Tea Mistress Ruo', model: 33011, icon: 31658, quality: 3, own: ATTACK, skill: ['Second Cup', 31481, 'It is the second one that does you good.'],
    desc: 'She pours without looking and has never spilled a drop.', unlock: 'She came by herself. Say hello.', way: 0, param: 0, cost: '', uid: 0,
    fates: [['Tea for Three', [103, 106]], ['Leaves and Letters', [107, 304]]] },
  { name: 'The Plum Dancer', model: 33012, icon: 31659, quality: 4, own: ARMOUR, skill: ['Long Sleeves', 31484, 'Hard to hit what is mostly silk.'],
    desc: 'She dances on ice, on tables and around questions.', unlock: 'A jade hairpin wins her acquaintance.', way: BY_FUNCTION, param: 0, cost: `${HAIRPIN};1`, uid: TREASURES,
    fates: [['Dance of Knives', [205, 206]], ['An Audience', [202, 303]]] },
  { name: 'The Star Reader', model: 33013, icon: 31660, quality: 4, own: ATTACK, skill: ['Kind Stars', 31493, 'They mean well, most nights.'],
    desc: 'Ask her about tomorrow. She will tell you about last Tuesday, in detail.', unlock: 'She asks for three hairpins. An achievement for fates brings them.',
    way: BY_ACHIEVEMENT, param: THREE_FATES, cost: `${HAIRPIN};3`, uid: ACHIEVEMENTS,
    fates: [['Night Watch', [101, 204]], ['Old Light', [301, 302]]] },
  { name: 'Princess Anhe', model: 33014, icon: 31661, quality: 5, own: ARMOUR, skill: ['Royal Calm', 31482, 'Nothing happens to her without an appointment.'],
    desc: 'Third in line to a throne that she would rather not sit on.', unlock: 'Ten painted fans. The hot spring has some, every day.', way: BY_FUNCTION, param: 0, cost: `${FAN};10`, uid: DAILY,
    fates: [['Proper Escort', [203, 207]], ['The Whole Court', [305, 306]]] },
].map((who, i) => ({ ...who, id: i + 1 }));

write('Beauty', BEAUTIES.map(who => ({
  key: who.id, id: who.id, name: who.name, desc: who.desc, t_type: who.way, t_param: who.param, consume: who.cost,
  expItemAddExp: pairs([[SPRIG, 10], [FAN, 30], [HAIRPIN, 100]]), unlock: who.unlock, Head_id: who.icon, picture_id: `beauty-${who.model}`, uid: who.uid,
})));
write('Beauty_Fate', BEAUTIES.flatMap(who => who.fates.map(([name, cards], i) => ({
  key: who.id * 100 + i + 1, id: who.id * 100 + i + 1, cy_belong: who.id, name,
  cy_attribute: pairs([[LIFE, 5000 + 5000 * i], [who.own, 10000]]), cy_card: pairs(cards.map(card => [FIRST_CARD + card, 1])),
}))));
write('Beauty_UpGrade', BEAUTIES.flatMap(who => Array.from({ length: LEVELS }, (_, i) => i + 1).map(level => ({
  key: who.id * 100 + level, id: who.id * 100 + level, belong: who.id, level, need_exp: level < LEVELS ? 20 + 60 * level : 0,
  attribute: pairs([[LIFE, 20 + 10 * level], [who.own, level < LEVELS ? 1 : 2]]), total_att_type: [LIFE, ATTACK, ARMOUR].join(';'),
  skill_id: FIRST_SKILL + who.id, skill_level: level, skill_att: `${LIFE};${6 * level}`, skill_att_ratio: '',
}))));
write('itemdef', BEAUTIES.map(who => ({
  key: FIRST_SKILL + who.id, item_id: FIRST_SKILL + who.id, name: who.skill[0], icon_id: who.skill[1], sub_type: 59, sf_type: 0, quality: who.quality, need_level: 39,
  use_type: 0, decompose: -1, type_desp: 'Skill of a beauty', desp: `${who.skill[2]} @1`, button_name: 1314, guild_depot_integral: -1,
})));

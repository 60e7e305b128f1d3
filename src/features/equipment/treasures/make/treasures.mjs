// Writes the ladders, beads, skills and things of the treasures: `node treasures.mjs`, after a change of the numbers below.
import { into, pairs, range } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

const LIFE = 1, ARMOUR = 4, WARD = 5, ACCURACY = 6, DODGE = 7, ATTACK = 32;
const SHARD = 6201, OIL = 6202, STAR_BEAD = 6203, SILVER = 19017;
const LEVELS = 10, STARS = 10, SLOTS = 6, QUALITIES = 3, SKILL_LEVELS = 11;

const TREASURES = [
  { id: 1, name: 'Lotus Lamp', model: 39001, icon: 31644, own: ARMOUR, takes: [[SHARD, 10]], text: 'It has never gone out. It has gone for walks.',
    skill: ['Warm Light', 31485, LIFE, 3, 'Life +@1[1]. Whoever stands in its light heals a little of everything.'] },
  { id: 2, name: 'Ferry Bell', model: 39002, icon: 31645, own: DODGE, takes: [[SHARD, 10], [OIL, 2]], text: 'Rings for the ferry. The ferry has been known to ring back.',
    skill: ['Clear Ring', 31486, ACCURACY, 1, 'Accuracy +@1[1]. One stroke, and you know where everybody stands.'] },
  { id: 3, name: 'Pocket Pagoda', model: 39003, icon: 31646, own: WARD, takes: [[SHARD, 10], [OIL, 5], [STAR_BEAD, 1]],
    text: 'Seven storeys, one tenant. He says you are too tall to visit.',
    skill: ['Seven Storeys', 31492, DODGE, 1, 'Dodge +@1[1]. What strikes you has six more floors to go.'] },
];
const BEADS = [
  ['Mist', 30770, 'Somebody breathes on it from the inside.'], ['Spark', 30773, 'Warm. Keep it away from your sleeves.'],
  ['Dew', 30771, 'It was there this morning, and has decided to stay.'], ['Leaf', 30772, 'Fell from a tree that grows beads.'],
  ['Thunder', 30774, 'It hums. When it stops, let go.'], ['Scale', 30775, 'Round all over, and still it has an edge.'],
];
const GRADES = ['Dull', 'Clear', 'Radiant'];

const third = step => Math.ceil(step / 3);
const bead = (slot, quality) => 7100 + slot * 10 + quality;

write('TreasureWareCfg', [{ key: 1, spilitBead_pos: range(1, SLOTS).map(slot => `${slot}_${range(0, QUALITIES - 1).map(quality => bead(slot, quality)).join(';')}`).join('|'), beadMaxQuality: QUALITIES - 1 }]);
write('TreasureWareFusion', TREASURES.map(({ id, name, model, icon, takes }, i) => ({
  key: id, baoqi_name: name, baoqi_icon: icon, baoqi_model: model, consumeId: pairs(takes), skill_Id: 218000 + id, item_Id: 6300 + id, handing_fee: `${SILVER};${500 * (i + 1)}`,
  max_level: LEVELS, max_star: STARS, beadSpiritCount: SLOTS, gem: range(1, SLOTS).flatMap(slot => range(0, QUALITIES - 1).map(quality => bead(slot, quality))).join(';'),
})));

// A feed fills one attribute by ten; the level rises when all are full
write('TreasureWareLevel', TREASURES.flatMap(({ id, own }) => range(1, LEVELS).map(level => ({
  key: id * 100 + level, level, attributes: pairs([[LIFE, 20 + 6 * level], [ATTACK, 1 + Math.floor(level / 5)], [own, 1 + Math.floor((level + 1) / 6)]]),
  need_exp: level < LEVELS ? pairs([LIFE, ATTACK, own].map(type => [type, 10 + 10 * third(level)])) : '',
  consume1: level < LEVELS ? `${OIL};1` : '', handing_fee: level < LEVELS ? `${SILVER};${50 * third(level)}` : '', next_id: level < LEVELS ? id * 100 + level + 1 : 0,
}))));
write('TreasureWareStar', TREASURES.flatMap(({ id, own }) => range(0, STARS).map(star => ({
  key: id * 100 + star, attributes: pairs([[LIFE, 8 * star], [ATTACK, Math.floor(star / 6)], [own, Math.floor(star / 8)]]), skill_level: 1 + star,
  consume1: star < STARS ? `${STAR_BEAD};${third(star + 1)}` : '', consume2: star < STARS ? `${id};${Math.ceil((star + 1) / 5)}` : '',
  next_id: star < STARS ? id * 100 + star + 1 : 0, quality: 2 + Math.floor(star / 3),
}))));

// Beads and their sets raise what level and stars give, in hundredths of a percent
write('TreasureWareSpirit', TREASURES.flatMap(({ id, own }) => range(1, SLOTS).flatMap(slot => range(0, QUALITIES - 1).map(quality => ({
  key: id + bead(slot, quality) * 100, itemId: bead(slot, quality),
  attributes: pairs([[LIFE, [300, 600, 1000][quality]], ...(slot % 3 === 1 ? [] : [[slot % 3 === 2 ? ATTACK : own, 500 * (quality + 1)]])]),
})))));
write('TreasureWareSuit', TREASURES.flatMap(({ id }) => range(0, QUALITIES - 1).map(quality => ({
  key: id * 10000 + quality * 100 + SLOTS, need_num: SLOTS, attributes: `0;${[500, 1000, 2000][quality]}`,
}))));

write('bufftrigger', TREASURES.flatMap(({ id, skill: [name, icon, type, each] }) => range(1, SKILL_LEVELS).map(level => ({
  key: (218000 + id) * 1000 + level, name, buff_type_id: 218000 + id, buff_level: level, attributecolumn: `${type};${each * level}`, desc: each * level, icon,
  next_level: level < SKILL_LEVELS ? (218000 + id) * 1000 + level + 1 : 0,
}))));
write('buffdef_desc', TREASURES.map(({ id, skill }) => ({ key: 218000 + id, desc: skill.at(-1) })));

const thing = { sub_type: 1, sf_type: 0, use_type: 0, can_remove: 1, tag_items_type: 16 };
write('itemdef', [
  ...TREASURES.map(({ id, name, icon, model, text }) => ({
    key: 6300 + id, item_id: 6300 + id, name, icon_id: icon, avatar_id: model, ...thing, quality: 4, need_level: 36, decompose: -1, type_desp: 'Treasure', can_putaway: 0, desp: text,
    button_name: '131805', client_effect: '', consign_price: 0, consign_max_price: 0, guild_depot_integral: -1, guild_depot_take_out_integral: 0,
  })),
  ...BEADS.flatMap(([name, icon, text], i) => GRADES.map((grade, quality) => ({
    key: bead(i + 1, quality), item_id: bead(i + 1, quality), name: `${grade} ${name} Bead`, icon_id: icon, avatar_id: 0, ...thing, quality, need_level: 39,
    decompose: `${SILVER};${100 * (quality + 1)}`, type_desp: 'Spirit bead', can_putaway: 1, desp: text, button_name: '1101;6251_5', client_effect: `baoqi_lingzhu_effect${quality + 1}`,
    // On the average no more than the pouch costs in which they come.
    consign_price: 2 * (quality + 1), consign_max_price: 5 * (quality + 1), guild_depot_integral: 5 * (quality + 1), guild_depot_take_out_integral: 10 * (quality + 1),
  }))),
]);

// Writes the rows of both trigram arrays and of what lies in them: `node arrays.mjs`.
import { into } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url, '..');

const LIFE = 1, ARMOUR = 4, ACCURACY = 6, DODGE = 7, PIERCING = 13, HEAVY = 18;
const SILVER = 19017, SUN = 4803, MOON = 4804, WAX = 4805, POWDER = 4806;
const YANG = 100, YIN = 200, LEVELS = 5, EXPERIENCE = 10;
const SIGNS = ['Heaven', 'Lake', 'Fire', 'Thunder', 'Wind', 'Water', 'Mountain', 'Earth'];

const table = (name, rows) => write(`tables/${name}`, rows);
const food = [`${SUN};${EXPERIENCE}`, `${MOON};${EXPERIENCE}`];
const each = [1, 2, 3, 4, 5];

/** What feeding and raising takes is the same in both arrays. */
const trigrams = (first, opens) => opens.flatMap((level, i) => each.map(step => ({
  key: (first + i) * 1000 + step, id: first + i, level: step, attributes: step * 30, open_level: level,
  level_exp: step < LEVELS ? `${YANG};${(step + 1) * EXPERIENCE}|${YIN};${(step + 1) * EXPERIENCE}` : '', level_cost: step < LEVELS ? `${SILVER};${step * 100}` : '',
  stateIcon: `gua-${i + 1}-off;trigram-${i + 1};gua-${i + 1}-on`, name: SIGNS[i], posId: i + 1,
})));

const item = (id, name, icon, quality, level, type, text, ways) => ({
  key: id, item_id: id, name, icon_id: icon, sub_type: 0, quality, need_level: level, use_type: 0, decompose: `${SILVER};${quality * 50}`,
  type_desp: type, can_putaway: 1, tag_items_type: 14, desp: text, button_name: ways, consign_price: 5, consign_max_price: quality * quality * 20,
  retrieve_price: quality * 20, guild_depot_integral: -1,
});
const spoils = quality => `${SUN};${quality + 1}|${MOON};${quality + 1}|${SILVER};${quality * 50}`;
const added = quality => [[LIFE, quality * 2 + 2], [ARMOUR, 1], [ACCURACY, Math.ceil(quality / 2)], [DODGE, Math.ceil(quality / 2)], [PIERCING, Math.ceil(quality / 2)]];
const cell = pairs => pairs.map(pair => pair.join(';')).join('|');
const items = [], makings = [];

// The wings

const WINGS = 23900;
const KINDS = [
  ['Fire Sigil', 30592, PIERCING, 'Still warm. It would rather be a spark.'],
  ['Warding Sigil', 30591, ARMOUR, 'Arrows read it and think again.'],
  ['Thunder Sigil', 30594, ACCURACY, 'It arrives shortly before the noise.'],
  ['Spirit Sigil', 30593, DODGE, 'Look at it twice and it has moved.'],
];
const talismans = KINDS.flatMap(([name, icon, trait, text], i) => each.map(quality => {
  const id = 270000 + i * 1000 + quality;
  items.push(item(id, name, icon, quality, 29, 'Wing talisman', text, '1002'));
  makings.push({ item: id, base: cell([[LIFE, quality * 3 + 2], [trait, Math.ceil(quality / 2)]]), pool: cell(added(quality)), most: quality < 3 ? 1 : 2, signs: 0 });
  return {
    key: id, id, type: i + 1, costInfo1: `${WAX};1`, costInfo3: `${SILVER};${quality * 100}`, costInfo4: `${WAX};1|${POWDER};1`, decompose: spoils(quality),
  };
}));
// The names of the kinds.
KINDS.forEach(([name, icon, , text], i) => items.push({ ...item(4901 + i, name, icon, 3, 29, 'Wing talisman', text, ''), can_putaway: 0, tag_items_type: 0, decompose: -1 }));
table('GossipArray', trigrams(WINGS, [29, 29, 29, 32, 36, 40, 45, 52]));
table('SpiritSymbol', talismans);
table('refineSpirit_public', [{
  key: 1, soul_chain_attr: cell(each.map(quality => [quality, quality * 10])), sun_exp: food[0], shade_exp: food[1],
  guaItemId: SIGNS.map((_, i) => WINGS + i).join(';'), fuTypeName: KINDS.map((_, i) => 4901 + i).join(';'),
}]);

// The divine weapons: one symbol for each

const ARMOURY = 24900, MOST_ADDED = 3;
const WEAPONS = [
  ['Reed Symbol', 30662, DODGE, 'Bends first, and last.'], ["Heron's Symbol", 30663, ACCURACY, 'It can wait all morning for one good strike.'],
  ['Dusk Symbol', 30554, PIERCING, 'Two strokes, drawn at the same moment.'], ['Mountain Symbol', 30661, ARMOUR, 'Heavier on some days.'],
  ['Moon Symbol', 30714, LIFE, 'Fills up again every month.'], ['Dawn Symbol', 30711, HEAVY, 'Nobody has seen it being drawn.'],
];
const symbols = WEAPONS.flatMap(([name, icon, trait, text], i) => each.map(quality => {
  const id = 274001 + quality * 100 + i;
  items.push(item(id, name, icon, quality, 41, 'Weapon symbol', text, '1131'));
  makings.push({
    item: id, base: cell([[LIFE, quality * 3 + 2 + (trait === LIFE ? quality * 3 : 0)], [trait, quality]].filter(([type], k) => !k || type !== LIFE)),
    pool: cell(added(quality)), most: Math.ceil((quality + 1) / 2), signs: Math.min(3, Math.ceil((quality + 1) / 2)),
  });
  const byLocks = (thing, first) => each.slice(0, MOST_ADDED).map((_, locks) => `${thing};${first + locks}`).join('|');
  return {
    key: id, id, type: i + 1, array_id: ARMOURY + i, costInfo4: byLocks(WAX, 1), costInfo5: byLocks(POWDER, 0), decompose: spoils(quality),
    smallIconName: `trigram-${i + 1}`,
  };
}));
table('godWeapon_gossipArray', trigrams(ARMOURY, [41, 41, 41, 44, 47, 50]));
table('godWeapon_spiritSymbol', symbols);
table('godWeapon_refineSpirit', [{
  key: 1, gossipArray_attr: each.map(level => `${level}_${cell([[LIFE, level * 10], [ARMOUR, Math.ceil(level / 2)]])}`).join('#'),
  add_godweapon_attr: '2;50|4;100|6;150|9;250', attrActiveLimtNum: '2;1|4;3|6;5',
  spiritSymbol_attr: [1, 2, 3].map(suit => cell([[LIFE, suit * 20], [ACCURACY, suit * 2]])).join('_'),
  guaItemId: WEAPONS.map((_, i) => ARMOURY + i).join(';'), sun_exp: food[0], shade_exp: food[1], spirit_appAttr_max_num: MOST_ADDED,
}]);

table('itemdef', items);
write('talismans', makings);

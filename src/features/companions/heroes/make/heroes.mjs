// Writes the tables of the heroes: `node heroes.mjs`, after a change of the numbers here.
import { into, pairs, range } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

const LIFE = 1, ARMOUR = 4, ATTACK = 32;
/**
 * Card and soul ids are these bases plus a hero's place in the list, so the twelve heroes take
 * 6500 to 6511 and 6520 to 6531. A new hero belongs at the end: one put in the middle would shift
 * the ids of those after him. With a twenty-first, a card would get the id of the first soul.
 */
const RATION = 6401, LETTER = 6405, JADE = 19008, FIRST_CARD = 6500, FIRST_SOUL = 6520;
const DAWN = 1, FROST = 2, EMBER = 3;
/**
 * KEYS spreads the rows of the level and star tables: hero 12 at level 10 gets key 12010. Levels
 * and stars have to stay below 1000, or the keys of one hero run into those of the next.
 */
const LEVELS = 10, STARS = 5, KEYS = 1000;

// name, model, icon, quality, aptitude, what he is good at, his own nation and another that likes him, his card, what is told of him
const HEROES = [
  ['Old Spear Meng', 33001, 31650, 2, 62, ARMOUR, DAWN, FROST, 'Stands where you put him.', 'He has seen eleven commanders come and go. He waved at nine of them.'],
  ['Two-Knife Xi', 33002, 31651, 3, 71, ATTACK, EMBER, DAWN, 'Two knives, no patience.', 'She joined for the travelling. So far it has been mostly running.'],
  ['Brother Bell', 33003, 31652, 3, 70, ARMOUR, FROST, EMBER, 'You hear him before you see him.', 'He took a vow of silence once. The bell did not.'],
  ['Anvil Kong', 33004, 31653, 4, 84, ARMOUR, EMBER, FROST, 'Doors open for him. Walls too.', 'He signs his letters with a thumb, and the table keeps the print.'],
  ['Inkstone Pei', 33005, 31654, 4, 83, ATTACK, DAWN, EMBER, 'His reports are worth the war.', 'He has already written your part. You come out of it rather well.'],
  ['Aunt Thunder', 33006, 31655, 5, 95, ATTACK, EMBER, DAWN, 'Sit up straight.', 'She won the siege of Frost Gate by asking them, once, to open it.'],
  ['Lady Heron', 33007, 31656, 5, 94, ARMOUR, FROST, DAWN, 'Patience with a sharp end.', 'She has never lost a duel, or hurried to one.'],
  ['The Sun Marshal', 33008, 31657, 5, 99, ATTACK, EMBER, FROST, 'Bring a hat.', 'His armour is polished twice a day. The enemy pays for the polish.'],
  ['Tea Mistress Ruo', 33011, 31658, 3, 73, ATTACK, FROST, DAWN, 'Nobody fights before the second cup.', 'Three treaties were signed in her tea house. Two of them were even read.'],
  ['The Plum Dancer', 33012, 31659, 4, 85, ATTACK, DAWN, FROST, 'Watch the sleeves.', 'Her dance has no name. Those who saw the end of it are still looking for one.'],
  ['The Star Reader', 33013, 31660, 4, 86, ARMOUR, FROST, EMBER, 'She knew that you would come.', 'The stars told her about the rain. She brought one umbrella, for herself.'],
  ['Princess Anhe', 33014, 31661, 5, 96, ATTACK, DAWN, EMBER, 'Kneel or help. Helping is quicker.', 'She ran away from the palace, and the palace has been running after her since.'],
];
const LETTERS = ['', 'img_1C_1', 'img_2A_1', 'img_3B_1', 'img_4s_1', 'img_5S_1'];

// Each begins with the first star in the colour of his quality, and has five of them.
const heroes = HEROES.map(([name, model, icon, quality, aptitude, own, home, friend, intro, desc], i) => ({
  id: i + 1, name, model, icon, quality, aptitude, own, home, friend, intro, desc, card: FIRST_CARD + i, soul: FIRST_SOUL + i, star: (quality - 1) * STARS + 1,
}));

// Prices are written as item;count. Old Spear Meng, quality 2, starts at star 6, costs one card or
// 10 soul stones, and carries 4 influence at home and 2 with the nation that likes him.
write('HeroCfg', heroes.map(who => ({
  key: who.id, heroId: who.id, name: who.name, quality: who.quality, initStar: who.star, aptitude: who.aptitude,
  actConsumeCard: `${who.card};1`, actConsumeSoulStone: `${who.soul};${5 * who.quality}`, addHeroInfluence: pairs([[who.home, 2 * who.quality], [who.friend, who.quality]]),
  cardDecompose: `${who.soul};5`, Introduction: who.intro, letterName: LETTERS[who.quality], desc: who.desc,
})));
// needExp is 1 for levels 1 to 3, 2 up to level 6, 3 up to level 9 and 4 at level 10. The star
// limit opens one star at level 1, two at 3, three at 5 and four at 7, where Math.min keeps it
// within the five a hero has.
write('HeroUpLevel', heroes.flatMap(who => range(1, LEVELS).map(level => ({
  key: who.id * KEYS + level, needExp: Math.ceil(level / 3), consume: `${RATION};1`, upStarLimit: who.star + Math.min(STARS - 1, Math.ceil(level / 2)),
  attr: pairs([[LIFE, 24 + 3 * level], [who.own, level > 5 ? 2 : 1]]),
}))));
// Each row holds the price for leaving its star, so the steps cost 5, 10, 15 and 20 stones. The 25
// of the last row is not charged, because AddStar stops where no next star exists.
write('HeroUpStar', heroes.flatMap(who => range(0, STARS - 1).map(step => ({
  key: who.id * KEYS + who.star + step, cfgId: who.id * KEYS + who.star + step, id: who.id, star: who.star + step, attr: pairs([[LIFE, 4 * step]]),
  addHeroInfluence: step < STARS - 1 ? pairs([[who.home, 2], [who.friend, 1]]) : '', needSoulStoneNum: `${who.soul};${5 * (step + 1)}`,
}))));

// What each asks for is the influence that leads to the next.
write('HeroOfficialPosition', [
  ['Guest of the Hall', DAWN, 4], ['Keeper of the List', FROST, 14], ['Host of Heroes', EMBER, 28], ['Friend of Three Nations', DAWN, 44], ['First Name in Every Hall', FROST, 60],
].map(([name, nation, influence], i) => ({ key: i + 1, level: i + 1, name, attr: pairs([[LIFE, 18 * (i + 1)], [ATTACK, i]]), consume: `${nation};${influence}` })));
// The two groups in consume are the price of one draw and of five. Five letters cost as much as
// five single ones, while five visits cost 180 jade instead of 200.
write('HeroRecruitRule', [
  { key: 1, type: 1, consume: `1;${LETTER};1|1;${LETTER};5`, heroSoulNum: 2 },
  { key: 2, type: 2, consume: `1;${JADE};40|1;${JADE};180`, heroSoulNum: 5 },
]);

const thing = (key, name, icon, model, quality, type, desp) => ({
  key, item_id: key, name, icon_id: icon, avatar_id: model, sub_type: 1, sf_type: 0, quality, need_level: 31, use_type: 1, decompose: -1, type_desp: type, can_putaway: 1,
  tag_items_type: 17, desp, button_name: '131502', consign_price: 10, consign_max_price: 100, guild_depot_integral: 20, guild_depot_take_out_integral: 40,
});
// For soul stones, use_type stands after the spread, since the later value wins over the 1 that
// thing sets.
write('itemdef', [
  ...heroes.map(who => thing(who.card, `Card: ${who.name}`, who.icon, who.model, who.quality, 'Hero card', `${who.intro} Use it to call the hero. Whoever is with you already leaves soul stones.`)),
  ...heroes.map(who => ({ ...thing(who.soul, `Soul of ${who.name}`, 31004, 0, who.quality, 'Soul stone', 'Gives this hero stars. Enough of them call the hero without a card.'), use_type: 0 })),
]);
// Heroes.cs uses the same ids as Function, Roster and Recruiting, so a change here has to be made
// there too. Level 31 matches need_level of the cards and stones.
write('system_open', [[1315, 'Heroes', 1315], [131501, 'Heroes', 1315], [131502, 'Recruit', 1315]].map(([id, name, icon]) => ({
  key: id, t_ui_id: id, t_system_name: name, circles: 0, t_type: 1, t_active_way: 1, t_level_active: 31, version: 0, goto_IconName: icon,
})));

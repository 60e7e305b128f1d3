// Writes the tables of the cards: `node cards.mjs`, after a change of the numbers here.
import { into, pairs } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

// The lowest attack stands for both where a share is meant: it has the plainest name.
const LIFE = 1, LOWEST_ATTACK = 2, ATTACK = 32, SPIRIT = 19030, PASS = 6406;
const DAWN = 1, FROST = 2, EMBER = 3, NOWHERE = 0;
const FIRST_CARD = 5010000, SHOP = 6;

// What making a card takes and what it sells for in the shop, by quality; resolving one yields a quarter or less
const MAKES = [0, 40, 60, 90, 140, 200, 280], SELLS = [0, 40, 60, 80, 120, 160, 200], YIELDS = [0, 10, 12, 15, 25, 40, 60];

// name, icon, quality, nation, what it says, who it shows
const CHAPTERS = [
  ['By the River', 'companion-32003', [LIFE, 60], [
    ['Elder Wen', 31662, 3, DAWN, 'He has seen this before.', 'He keeps the names of everybody who ever left the ford, and a lamp for each who said when he would be back.'],
    ['Smith Tao', 31663, 2, DAWN, 'It will hold. It had better.', 'He hits iron all day so that he need not talk. His son would rather he talked.'],
    ['Auntie Luo', 31664, 2, DAWN, 'You look thin. Sit.', 'Half of the marriages in Lanternford began at her table. So did most of the fights.'],
    ['Healer Su', 31665, 3, FROST, 'It stings because it works.', 'She has sewn up every guard of the town at least twice, and knows who cried.'],
    ['Trader Qiao', 31666, 2, EMBER, 'For you, a special price.', 'Nobody has ever seen him pay for anything. Nobody has ever seen him lose money either.'],
    ['Ferryman Gu', 31667, 1, FROST, 'Both banks are the same to him.', 'He rows across forty times a day and says that he has never got anywhere.'],
    ['Scholar Bai', 31668, 2, FROST, 'That is in a book.', 'He is writing the history of the river. It keeps moving on.'],
    ['Tao Jun', 31669, 1, EMBER, 'Do not tell his father.', 'He made a lantern that walks. It got out, and he would like it back.'],
  ]],
  ['On the Road', 'companion-33002', [LIFE, 80], [
    ['Miller Dou', 31670, 2, DAWN, 'His scarecrows went for a walk.', 'He talks to his wheat. This year it answered, and he has not slept well since.'],
    ['Wen Qiu', 31671, 3, DAWN, 'Three passes, one pair of boots.', 'She left to see the world and found that it is mostly uphill.'],
    ['Herald Yan', 31672, 3, EMBER, 'Hear, hear! Please.', 'He has announced eleven victories. He is fairly sure about seven of them.'],
    ['Old Spear Meng', 31650, 2, DAWN, 'The gate is where he stands.', 'He has guarded the same gate for forty years. The wall is gone. He is not.'],
    ['Two-Knife Xi', 31651, 3, EMBER, 'One of them is for bread.', 'Ask her which, and she will cut you a slice while she thinks about it.'],
    ['Brother Bell', 31652, 3, FROST, 'He rings before he strikes.', 'The monastery asked him to practise somewhere else. He chose everywhere else.'],
    ['Anvil Kong', 31653, 4, EMBER, 'The anvil gave in first.', 'He carries his own door, because he has never met one that was wide enough.'],
    ['Tea Mistress Ruo', 31658, 3, FROST, 'The second cup tells the truth.', 'She can read in the leaves who will come next. Usually it is somebody thirsty.'],
  ]],
  ['High Halls', 'companion-33014', [ATTACK, 4], [
    ['Lady of the Veil', 31673, 4, NOWHERE, 'Nobody knows her nation. Good.', 'She sells secrets by the cup and fortunes by the bowl. The soup is free.'],
    ['Inkstone Pei', 31654, 4, DAWN, 'He writes it down, and it happens.', 'His battles end in good grammar. His enemies end in the footnotes.'],
    ['Aunt Thunder', 31655, 5, EMBER, 'Everybody\'s aunt.', 'Nobody has forgotten her birthday twice.'],
    ['Lady Heron', 31656, 5, FROST, 'She waits, and then it is over.', 'She once stood on one leg through a whole siege. It was the other side that fell over.'],
    ['The Sun Marshal', 31657, 6, EMBER, 'Shadows ask him for leave.', 'He has never been seen at night. His officers say that he goes to bed at eight.'],
    ['The Plum Dancer', 31659, 4, DAWN, 'The floor misses her.', 'Her sleeves are so long that applause gets caught in them.'],
    ['The Star Reader', 31660, 4, FROST, 'The stars say hello.', 'She knows every one of them by name, and three by their nicknames.'],
    ['Princess Anhe', 31661, 5, DAWN, 'She walks. The carriage is for show.', 'She was told to wait for an escort. She has been escorting it ever since.'],
  ]],
];

const cards = CHAPTERS.flatMap(([, , , people], c) => people.map(([name, icon, quality, camp, desc, biography], i) =>
  ({ id: FIRST_CARD + (c + 1) * 100 + i + 1, name, icon, quality, camp, desc, biography })));

write('itemdef', cards.map(card => ({
  key: card.id, item_id: card.id, name: card.name, icon_id: card.icon, sub_type: 0, sf_type: 0, quality: card.quality, need_level: 37, use_type: 0,
  decompose: -1, type_desp: 'Card', desp: card.desc, button_name: '2219|221606|113106', guild_depot_integral: -1,
})));
write('card_item', cards.map(card => ({
  key: card.id, id: card.id, camp: card.camp, fusion_cost_item: `${SPIRIT};${MAKES[card.quality]}`, decompose: `${SPIRIT};${YIELDS[card.quality]}`,
  desc: card.desc, biography: card.biography,
})));
write('personal_shop_item', cards.map((card, i) => ({
  key: SHOP * 100 + i + 1, shop_type: SHOP, item_id: card.id, item_num: 1, buy_cost_item_id: SPIRIT, buy_cost_item_num: SELLS[card.quality],
})));

// name, its cards by their place in the chapter (another chapter's by its hundred), the fate that comes first, percent of the own life or attack
const FATES = [
  [
    ['Father and Son', [2, 8]], ['Soup and Salve', [3, 4]], ['Small Change', [5, 6]],
    ['Names in the Hall', [1, 7, 6], 1], ['The Whole Ferry', [1, 2, 3, 4, 5], 4, [LIFE, 100]],
  ],
  [
    ['Two Stubborn Men', [1, 4]], ['Bread Knife', [1, 5, 8]], ['Loud and Clear', [3, 6]],
    ['Far From Home', [2, 7, 101], 1], ['The Gate Watch', [4, 5, 6, 7], 4, [LOWEST_ATTACK, 100]],
  ],
  [
    ['Ink and Stars', [2, 7]], ['Bad Weather', [3, 4]], ['Court Ladies', [6, 8, 208]],
    ['Behind the Veil', [1, 7, 107], 1], ['All the Light There Is', [5, 3, 4, 8], 4, [LIFE, 100]],
  ],
];
write('card_base', CHAPTERS.map(([name, pic, extra], i) =>
  ({ key: i + 1, id: i + 1, name, max_num: FATES[i].length, extra_attr: extra.join(';'), pic })));
write('card_fate', FATES.flatMap((fates, c) => fates.map(([name, people, first = 0, scale], i) => ({
  key: (c + 1) * 1000 + i + 1, chapter_id: c + 1, fate_id: i + 1, name, quality: 2 + c + (i > 2 ? 1 : 0), unlock_need_fate_id: first && (c + 1) * 1000 + first,
  active_need_card: people.map(place => FIRST_CARD + (place > 100 ? place : (c + 1) * 100 + place)).join(';'),
  attr: scale ? `${ATTACK};1` : pairs([[LIFE, 25 + 10 * c + 5 * i], [ATTACK, 1]]), level_attr_scale: scale ? scale.join(';') : 'null',
}))));

write('card_jhTrain', [
  { key: 1, id: 1, single_cost_item: `${PASS};1`, mul_cost_item: `${PASS};9` },
  { key: 2, id: 2, single_cost_item: `${PASS};3`, mul_cost_item: `${PASS};27` },
]);

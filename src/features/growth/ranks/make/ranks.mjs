// Writes the two lines of ranks and the talismans of the civil one: `node ranks.mjs`, after a change of the numbers below.
import { into } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

const LIFE = 1, ARMOUR = 4, ATTACK = 32, SILVER = 19017;
const POINTS = [0, 50, 100, 200, 400], LIFE_AT = [10, 50, 110, 170, 245];

const LINES = [
  { type: 1, points: 19021, own: ARMOUR, values: [0, 1, 2, 3, 5], ranks: [
    ['Clerk', 30660], ['Scribe', 30661], ['Registrar', 30662], ['Magistrate', 30663], ['Prefect', 30664]] },
  { type: 2, points: 19019, own: ATTACK, values: [1, 2, 4, 6, 9], ranks: [
    ['Sentry', 30490], ['Corporal', 30491], ['Sergeant', 30492], ['Captain', 30493], ['Commander', 30494]] },
];
const TALISMANS = ['You may now stamp things. Small things.', 'Everything you write down happened.', 'You know who lives where, and since when.',
  'When you cough, the court falls silent.', 'Four roads, nine bridges, one desk.'];

const pairs = list => list.filter(([, value]) => value > 0).map(pair => pair.join(';')).join('|');

write('achieve_amulet', LINES.flatMap(({ type, points, own, values, ranks }) => ranks.map(([name, icon], i) => ({
  key: type * 1000 + i + 1, type, level: i + 1, name, need_ach_point: POINTS[i], cost_item_id: points, attribute: pairs([[LIFE, LIFE_AT[i]], [own, values[i]]]),
  icon, quality: i + 1, itemID: type === 1 ? 140001 + i : 0, daily_award: `${SILVER};${1500 + 500 * i}`,
}))));

const papers = [['Letter of Praise', 31001, 19021, 'achievement points', 'Somebody important has heard of you, and wrote it down.'],
  ['Battle Report', 30862, 19019, 'merit', 'It was muddy, it was loud, and you were there.']];
write('itemdef', [
  ...LINES[0].ranks.map(([name, icon], i) => ({
    key: 140001 + i, item_id: 140001 + i, name: `${name}'s Talisman`, icon_id: icon, sub_type: 1, sf_type: 1, quality: i + 1, need_level: 39, use_type: 0, use: '',
    decompose: -1, attributes: pairs([[LIFE, LIFE_AT[i]], [ARMOUR, LINES[0].values[i]]]), type_desp: 'Talisman', can_remove: 0, desp: TALISMANS[i], button_name: '116800',
    guild_depot_integral: -1,
  })),
  ...papers.flatMap(([name, icon, money, unit, text], i) => [20, 100].map((worth, large) => ({
    key: 6311 + i * 2 + large, item_id: 6311 + i * 2 + large, name: large ? `Long ${name}` : name, icon_id: icon, sub_type: 1, sf_type: 0, quality: 2 + large * 2, need_level: 39,
    use_type: 0, use: `${money};${worth}`, decompose: -1, attributes: '', type_desp: 'Points', can_remove: 0, desp: `Worth ${worth} ${unit}. ${text}`, button_name: '116800',
    guild_depot_integral: -1,
  }))),
]);
write('buy_achieve_point', [6311, 6312, 6313, 6314].map((item, i) => ({ key: i + 1, item_id: item, price: i % 2 ? 4500 : 1000 })));

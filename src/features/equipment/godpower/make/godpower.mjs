// Writes the gear with god power, what raises it and gives for it: `node godpower.mjs`, after a change of the numbers below.
// It tells what everything at its last step gives together.
import { into, power } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

const LIFE = 1, ARMOUR = 4, ATTACK = 32;
/**
 * Item ids. Strengthening costs CORE and SILVER, a new phase costs EMBER, and the two shops are
 * paid in POINTS and JADE.
 */
const SILVER = 19017, JADE = 19008, POINTS = 19033, CORE = 6208, EMBER = 6209, CHEST = 6253;
/**
 * REGULAR splits PARTS: the first eight form the big suit and the last two the pair. The suit's
 * text says "eight" in words, so it has to change along with the number.
 */
const PHASES = [1, 2, 3], LEVELS = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9], REGULAR = 8;

/**
 * The order sets the ids, sub types, icons and place numbers. Moving a name gives new ids to every
 * piece it passes.
 */
const PARTS = ['Helm', 'Collar', 'Mail', 'Bracers', 'Belt', 'Greaves', 'Boots', 'Cape', 'Sigil', 'Heart'];
// Besides life; the others give nothing else.
const OWN = { Mail: [ARMOUR, 0, 1, 2], Bracers: [ATTACK, 1, 2, 3], Belt: [ARMOUR, 0, 1, 2], Sigil: [ATTACK, 1, 2, 3] };

/**
 * Names and texts run alongside PHASES, icons alongside PARTS, so a new phase or part needs an
 * entry in each system.
 */
const SYSTEMS = [
  { id: 1, name: 'Storm', level: 40, phases: ['Squall', 'Thunder', 'Tempest'], icons: [30285, 30315, 30255, 30332, 30372, 30392, 30413, 30452, 30594, 30712],
    texts: ['It hums before the weather turns.', 'Keep it away from kites.', 'Clouds make room for it.'] },
  { id: 2, name: 'Sun', level: 45, phases: ['Dawn', 'Noon', 'Corona'], icons: [30288, 30316, 30256, 30334, 30373, 30394, 30415, 30453, 30553, 30711],
    texts: ['Warm to the touch, even at midnight.', 'It casts no shadow. Yours is enough.', 'Look at it sideways, and only once.'] },
];
/**
 * One entry for each phase, here and in the tables of suits, pairs and accords below.
 */
const PIECE = { life: [12, 24, 36], quality: [3, 4, 5], worth: [10, 25, 50], price: [80, 200, 500] };
/**
 * A bonus is in ten-thousandths: 1000 adds 10 percent at each milestone.
 */
const STRENGTH = { life: 3, milestones: [3, 6, 9], bonus: 1000 };
const SUIT = { life: [15, 25, 35], attack: [0, 1, 2], armour: [0, 1, 2], bonus: [0, 0, 1000] };
const PAIR = { life: [8, 16, 30], attack: [0, 1, 2] };
const ACCORD = { names: ['First Accord', 'Second Accord', 'Third Accord'], life: [10, 20, 40], attack: [1, 2, 4], armour: [0, 1, 2] };

const BUFF = 213101;
/**
 * Values must rise from title to title. Twenty pieces of the last phase are worth 20 * 50 = 1000,
 * just what the last title needs.
 */
const TITLES = [
  { name: 'Kindled', value: 40, attack: 1, life: 20, armour: 1 }, { name: 'Radiant', value: 100, attack: 2, life: 40, armour: 1 },
  { name: 'Thundering', value: 200, attack: 3, life: 70, armour: 1 }, { name: 'Exalted', value: 350, attack: 3, life: 100, armour: 2 },
  { name: 'Heavenly', value: 600, attack: 4, life: 140, armour: 3 }, { name: 'Godlike', value: 1000, attack: 5, life: 200, armour: 4 },
];

/**
 * Writes pairs as "type;value" joined by "|" and drops zeros: [[1, 12], [4, 0]] becomes "1;12".
 */
const cell = pairs => pairs.filter(([, value]) => value > 0).map(pair => pair.join(';')).join('|');
const total = { [LIFE]: 0, [ARMOUR]: 0, [ATTACK]: 0 };
/**
 * Rounds down pair by pair: 36 life at 0.4 adds 14, not 14.4.
 */
const count = (pairs, times = 1) => pairs.forEach(([type, value]) => { total[type] += Math.floor(value * times); });
/**
 * System 1, phase 3, part 3 gives 181303. The ids stay apart as long as there are fewer than 10
 * phases and 100 parts, and adding 100 leads to the same part in the next phase.
 */
const idOf = (system, phase, part) => 180000 + system * 1000 + phase * 100 + part;

const items = [], upgrades = [], steps = [], suits = [], levels = [], buffs = [];
// Pieces and suits are made for each phase, but strengthening steps once for each system, because
// they belong to the place and not to the piece in it.
for (const { id: system, level, phases, icons, texts } of SYSTEMS) {
  for (const phase of PHASES) {
    const last = phase === PHASES.length, i = phase - 1;
    PARTS.forEach((part, slot) => {
      // Parts without an entry in OWN get a second life pair of 0, which cell drops. Mail in phase
      // 2 has 24 life and 1 armour.
      const id = idOf(system, phase, slot + 1), [trait, ...more] = OWN[part] ?? [LIFE, 0, 0, 0], values = [[LIFE, PIECE.life[i]], [trait, more[i]]];
      items.push({
        key: id, item_id: id, name: `${phases[i]} ${part}`, icon_id: icons[slot], sub_type: 7500 + system * 100 + slot + 1, sf_type: 1, quality: PIECE.quality[i], phase,
        phase_grade: phase, need_level: level, use_type: 3, decompose: `${SILVER};${phase * 400}`, attributes: cell(values), combat_effectiveness: power(values), strengthen: phase * 3,
        type_desp: 'God-power gear', can_putaway: 1, tag_items_type: 16, desp: texts[i], button_name: '2215|1236', consign_price: 5, consign_max_price: PIECE.price[i],
        retrieve_price: phase * 200, guild_depot_integral: -1,
      });
      // The first phase is left for certain. Later ones are composed: the more pieces, the better the chance.
      upgrades.push({
        key: id, equipId: id, godPowerVal: PIECE.worth[i], upGradeConsume: last ? '' : `${EMBER};${phase}`, upGradeConsumeMoney: phase === 2 ? `${SILVER};2000` : '',
        upGradeConsumeEqpSuccRate: phase === 2 ? '1;6000|2;8000|3;10000' : '', upGradeNeedGodPowerVal: [60, 200, 0][i], getEqpId: last ? -1 : id + 100,
      });
      // The second call adds the percentages: 0.3 for the three milestones and 0.1 more for the
      // first eight parts, where the comparison counts as 1. So Mail is taken at 0.4 and Sigil at
      // 0.3.
      if (last) { count(values); count(values, STRENGTH.milestones.length * STRENGTH.bonus / 10000 + SUIT.bonus[i] / 10000 * (slot < REGULAR)); }
    });
    // Kind 0 is the suit of eight, 1 the pair and 2 the accord of all ten. It is the last digit of
    // the key, so the accord of system 1 in phase 3 is 132. PAIR names no armour or bonus, hence
    // the zeros as defaults.
    const suit = (kind, { life, attack, armour = [0, 0, 0], bonus = [0, 0, 0] }, name, members) => {
      const values = [[LIFE, life[i]], [ATTACK, attack[i]], [ARMOUR, armour[i]]];
      suits.push({
        key: system * 100 + phase * 10 + kind, systemId: system, grade: phase, isSpecialPart: kind, phase_grade: kind === 2 ? phase : 0, needNum: members.length, fixedAttr: cell(values),
        addBaseAttrScale: bonus[i], suitName: name, suitMemberName: members.join(';'), addBaseAttrScaleDesc: bonus[i] ? `These eight give ${bonus[i] / 100}% more` : '',
      });
      // Whoever wears all of both systems has each accord twice.
      if (last) count(values, kind === 2 ? SYSTEMS.length : 1);
    };
    suit(0, SUIT, phases[i], PARTS.slice(0, REGULAR));
    suit(1, PAIR, `${phases[i]} Core`, PARTS.slice(REGULAR));
    // The accords are written once, under the first system, and count makes up for the other by
    // its factor.
    if (system === 1) suit(2, ACCORD, ACCORD.names[i], PARTS);
  }
  PARTS.forEach((_, slot) => {
    for (const step of LEVELS) {
      const next = step + 1;
      // Step 5 gives 15 life, costs 2 cores and 300 silver to leave, and has a phaseLimit of 2.
      // Step 9 would come to 4 and is held at 3; being the last, it has no cost.
      steps.push({
        key: system * 10000 + (slot + 1) * 100 + step, nSystemId: system, dressPos: slot + 1, level: step, fixAttr: `${LIFE};${step * STRENGTH.life}`,
        addBaseAttrScale: STRENGTH.milestones.includes(step) ? STRENGTH.bonus : 0, consume: step < LEVELS.at(-1) ? `${CORE};${Math.ceil(next / 3)}|${SILVER};${next * 50}` : '',
        phaseLimit: Math.min(PHASES.length, Math.floor(step / 3) + 1),
      });
    }
    count([[LIFE, LEVELS.at(-1) * STRENGTH.life]]);
  });
}
TITLES.forEach(({ name, value, attack, life, armour }, i) => {
  const level = i + 1, values = [[ATTACK, attack], [LIFE, life], [ARMOUR, armour]];
  // Two levels in a row share an effect: 1 and 2 use the first, 5 and 6 the third.
  levels.push({ key: level, level, needValue: value, buffId: BUFF, buffLevel: level, name, godPowerEffect: `shenli_dengji${Math.ceil(level / 2)}_effect` });
  buffs.push({ key: BUFF * 1000 + level, name, buff_type_id: BUFF, buff_level: level, attributecolumn: cell(values), desc: [attack, life, armour].join(','), icon: 30710 + i, next_level: level < TITLES.length ? BUFF * 1000 + level + 1 : 0 });
  if (level === TITLES.length) count(values);
});

const goods = [];
/**
 * The running number goes on across both shops, so it depends on the order of the calls: shop 1
 * ends at 123 and shop 2 begins at 224. A line put in between shifts the ids of all goods after
 * it.
 */
const sell = (shop, item, money, price, kind = 1, most = 0, pieces = 1) => goods.push({
  key: shop * 100 + goods.length + 1, goodsId: shop * 100 + goods.length + 1, shopId: shop, itemId: item, count: pieces, consumeItemId: money, consumeNum: price, limitBuyType: kind, limitNum: most });
const DAILY = 2, WEEKLY = 3, EVER = 4;
sell(1, CORE, POINTS, 10);
sell(1, EMBER, POINTS, 40, DAILY, 3);
sell(1, CHEST, POINTS, 80, WEEKLY, 5);
// Sigil and Heart can be bought once; the other eight keep the default kind with a limit of 0.
for (const { id } of SYSTEMS) PARTS.forEach((_, slot) => sell(1, idOf(id, 1, slot + 1), POINTS, 80, slot < REGULAR ? 1 : EVER, slot < REGULAR ? 0 : 1));
for (const { id } of SYSTEMS) PARTS.forEach((_, slot) => sell(2, idOf(id, 2, slot + 1), JADE, 100, WEEKLY, 2));

write('itemdef', items);
write('GodPowerEquipConfig', upgrades);
write('GodPowerEquipStrengthen', steps);
write('GodPowerEquipSuit', suits);
write('GodPowerValueLevel', levels);
write('GodPowerShop', goods);
write('bufftrigger', buffs);
write('buffdef_desc', [{ key: BUFF, desc: 'Attack +@1, life +@2, armour +@3.' }]);
write('GodPowerBaseAttrType', [LIFE, ATTACK, ARMOUR].map(type => ({ key: type, attrType: type })));
write('GodPowerSubSystem', SYSTEMS.map(({ id, name, level }) => ({
  key: id, subSystemId: id, openNeedPlyLevel: level, name, pic: `img_shenli_${id}`, effectName: `shenli_zhongxin${id}_effect`, typeIcon: `img_shenli_${id}`, btn_name: name, btn_name_1: name })));
// equipPosName must keep the order of PARTS, since the composing page numbers its part buttons by
// it.
write('GodPowerEquipPublic', [{
  key: 1, partInCount: 6, dailyGetEnergy: 24, buyGetEnergy: 6, energyMax: 24, buyEnergyCount: 5, buyPrice: '10;20;30;40;50', equipPosName: PARTS.join(';'),
  shopOpen: '1;0;Gear|2;45;Finer gear', phaseGradeName: ACCORD.names.map((name, i) => `${i + 1};${name};${PARTS.length}`).join('|') }]);
console.log(`attack ${total[ATTACK]}, life ${total[LIFE]}, armour ${total[ARMOUR]}`);

// Writes the gear of the four auras, what strengthening it takes and gives, and its suits: `node gear.mjs`.
import { into, power } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url, '../gear/tables');

const LIFE = 1, ARMOUR = 4, WARD = 5, ACCURACY = 6, DODGE = 7, ATTACK = 32;
const SILVER = 19017, LACING = 4829;
/**
 * The last of LEVELS is the highest strengthening. The index in PHASES, 0 or 1, picks title, text
 * and values further down.
 */
const LEVELS = [0, 1, 2, 3, 4, 5], PHASES = [3, 5], STEPS = [2, 4, 6];

/**
 * The order of the pieces is their slot and must match OWN. The first place is the sub type of
 * slot 0, and each slot adds 2: 3802, 3804, up to 3812.
 */
const AURAS = [
  { first: 320000, place: 3802, title: ['Ink', 'Starlit'], level: 32, pieces: [
    ['Core', 30690], ['Rune', 30663], ['Seal', 30687], ['Banner', 30860], ['Disc', 30692], ['Flag', 31008]] },
  { first: 330000, place: 3902, title: ['Dusty', 'Burning'], level: 35, pieces: [
    ['Step', 30570], ['Track', 30571], ['Trace', 30572], ['Stride', 30573], ['Path', 30574], ['Mark', 30662]] },
  { first: 340000, place: 4602, title: ['Dusk', 'Tidal'], level: 40, pieces: [
    ['Charm', 30434], ['Tassel', 31064], ['Clasp', 30352], ['Bead', 30770], ['Cord', 31077], ['Seal', 30595]] },
  { first: 355000, place: 4702, title: ['Bronze', 'Crystal'], level: 47, pieces: [
    ['Boss', 31492], ['Rim', 30716], ['Strap', 30373], ['Plate', 31072], ['Grip', 31068], ['Crest', 30492]] },
];
// What each place gives besides life, in both phases.
const OWN = [[ATTACK, 1, 1], [ARMOUR, 0, 1], [ACCURACY, 1, 2], [ATTACK, 0, 1], [DODGE, 1, 2], [WARD, 0, 1]];
const TEXTS = ['It fits nowhere else. Somebody has tried.', 'It remembers who wore it last, and approves of you.'];

/**
 * Pairs of 0 are left out: life 9 with armour 0 becomes "1;9", life 18 with armour 1 becomes
 * "1;18|4;1".
 */
const cell = pairs => pairs.filter(([, value]) => value > 0).map(pair => pair.join(';')).join('|');

const items = [], strengthening = [], suits = [];
for (const { first, place, title, level, pieces } of AURAS) {
  PHASES.forEach((phase, high) => {
    pieces.forEach(([name, icon], slot) => {
      // The id holds phase and slot: the Rune of phase 5 is 320000 + 500 + 1 + 1 = 320502.
      const id = first + phase * 100 + slot + 1, [trait, ...more] = OWN[slot], values = [[LIFE, high ? 18 : 9], [trait, more[high]]];
      // The panel compares need_param with the tier, so phase 3 can be worn from tier 1 and phase
      // 5 from tier 2.
      items.push({
        key: id, item_id: id, name: `${title[high]} ${name}`, icon_id: icon, sub_type: place + slot * 2, sf_type: 1, quality: high ? 4 : 3, phase, need_level: level,
        need_param: high + 1, use_type: 0, decompose: `${SILVER};${phase * 50}`, attributes: cell(values), combat_effectiveness: power(values), strengthen: LEVELS.at(-1),
        type_desp: 'Aura gear', can_putaway: 1, tag_items_type: 14, desp: TEXTS[high], button_name: '1102;4853_6', consign_price: 5, consign_max_price: phase * 40,
        retrieve_price: phase * 20, guild_depot_integral: -1,
      });
    });
    // A bar parts the steps and a hash the attributes within one. Life 4 and attack 1 give
    // "1;4|1;8|1;12#32;1", with attack just in the last step.
    const tiers = (life, attack) => STEPS.map((_, i) => [[LIFE, life * (i + 1)], ...(i === 2 ? [[ATTACK, attack]] : [])].map(pair => pair.join(';')).join('#')).join('|');
    // The key must match the lookup in GearSuit: place 3802 and phase 3 give 380003, the same for
    // all six slots. Phase 3 leaves the second grade empty. In phase 5 the first grade costs 2 and
    // the second 5, so a piece that has the first pays the remaining 3.
    suits.push({
      key: phase + Math.floor(place / 100) * 10000, need_num: STEPS.join('|'), low_attrib: tiers(high ? 6 : 4, 1), high_attrib: high ? tiers(12, 2) : '',
      low_consume: `${LACING};${high + 1}`, high_consume: high ? `${LACING};5` : '',
    });
  });
  // Strengthening goes by place, not by phase, so both phases share these rows.
  pieces.forEach((_, slot) => {
    let total = 0;
    for (const step of LEVELS) {
      // The key joins place and step, as in 3802002. The trait of the slot comes in at step 5,
      // since the division gives 0 before that.
      const needed = (step + 1) * 10;
      // What was fed comes back with a loss.
      strengthening.push({ key: (place + slot * 2) * 1000 + step, attrib: cell([[LIFE, step * 2], [OWN[slot][0], Math.floor(step / 5)]]), exp: needed, total_exp: total, coef: step ? 8000 : 10000 });
      // Added after the row is written, so total_exp is what the earlier steps took: step 2 needs
      // 30 and has 10 + 20 = 30 behind it.
      total += needed;
    }
  });
}

write('itemdef', items);
write('player_sys_eqp_strengthen', strengthening);
write('player_sys_eqp_suit', suits);
write('player_sys_eqp_exp', PHASES.map(phase => ({ key: phase, base_exp: phase === 3 ? 10 : 30 })));

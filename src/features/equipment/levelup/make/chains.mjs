// Writes the rows of all forms of worn gear: `node chains.mjs`, after a change of chains.csv or of the pieces of the world.
// In chains.csv attack, life and armour are percentages of what a whole orange set gives by scale.csv; extra is reached at level 20.
import { into, power, read } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url, '..');
const here = path => new URL(path, import.meta.url);
const world = path => here(`../../../../../content/world/${path}`);

const LIFE = 1, ATTACK_MIN = 2, ATTACK_MAX = 3, ARMOUR = 4;
const GOLD = 19011, WHETSTONE = 3005, STAR_IRON = 3006;
const QUALITIES = ['green', 'blue', 'purple', 'orange'];
const STAGES = ['', 'Fine ', 'Peerless '];
const STAGE_LEVELS = [40, 60];
// The second form is that of level 6, where the forge opens.
const FORMS = [1, 6, 10, 15, 20, 25, 30, 35, 40, 40, 45, 50, 55, 60, 60, 65, 70, 75, 80].map((level, step, all) =>
  ({ level, step, isStage: all[step - 1] === level, stage: STAGE_LEVELS.filter(at => all.lastIndexOf(at) <= step).length }));
const LEAST_GAIN = { [LIFE]: 5, [ATTACK_MIN]: 1, [ATTACK_MAX]: 1 };
const BEFORE_THE_SCALE = { 1: [17, 240, 14], 6: [49, 480, 28] };

const pairs = text => Object.fromEntries(text.split('|').filter(Boolean).map(pair => pair.split(';').map(Number)));
const scale = read(world('scale.csv'));
const found = read(world('tables/itemdef.csv'));

function byScale(chain, form, quality) {
  const row = scale.find(row => +row.level === form.level);
  const [attack, life, armour] = BEFORE_THE_SCALE[form.level] ?? [row.best_gear_attack, row.best_gear_life, row.best_gear_armour];
  // Before its stage a piece is a little short of its level.
  const share = (0.6 + quality / 10) * (FORMS[form.step + 1]?.isStage ? 0.96 : 1) / 100;
  const values = {
    // The extras are paid for with a tenth of the life.
    [LIFE]: life * chain.life * share * 0.9, [ARMOUR]: armour * chain.armour * share,
    [ATTACK_MIN]: attack * chain.attack * share * 5 / 6, [ATTACK_MAX]: attack * chain.attack * share * 7 / 6,
  };
  for (const [type, most] of Object.entries(pairs(chain.extra))) values[type] = most * Math.min(1, form.level / 20) * share * 100;
  return Object.fromEntries(Object.entries(values).filter(([, value]) => value > 0).map(([type, value]) => [type, Math.ceil(value)]));
}

/** A form has all that those have which turn into it, and more life and attack. */
function outdo(values, sources) {
  for (const [type, value] of sources.flatMap(Object.entries)) values[type] = Math.max(values[type] ?? 0, value + (LEAST_GAIN[type] ?? 0));
  return values;
}

const items = [], steps = [], fusions = [], results = [];
for (const chain of read(here('chains.csv'))) {
  const id = (quality, form) => +chain.first + quality * 100 + form.step;
  const fuses = chain.first < 40000 || chain.first === '200000';
  const sources = {};
  const pieces = found.filter(row => row.key - chain.first > 0 && row.key - chain.first < 100);
  const category = pieces.find(row => +row.tag_items_type).tag_items_type;

  /** Says what a piece is raised to and what it is fused to. */
  const link = (key, values, quality, level, next, same) => {
    const raised = next ? id(Math.max(1, quality), next) : 0;
    const cost = !next ? '' : next.isStage
      ? `${STAR_IRON};${next.stage}|${GOLD};${next.level * 50}`
      : `${WHETSTONE};${1 + Math.floor(next.level / 20)}|${GOLD};${next.level * 20}`;
    steps.push({ key, upLevelConsume: cost, isUpGrade: next?.isStage ? 1 : 0, replaceEqpId: raised });
    (sources[raised] ??= []).push(values);
    if (!fuses || quality >= QUALITIES.length) return;
    fusions.push({ key, consume: `${GOLD};${(quality + 1) * (100 + level * 20)}` });
    results.push({ piece: key, result: id(quality + 1, same) });
    (sources[id(quality + 1, same)] ??= []).push(values);
  };

  for (const piece of pieces) {
    const level = +piece.need_level;
    link(piece.key, pairs(piece.attributes), +piece.quality, level, FORMS.find(form => form.level > level),
      FORMS.findLast(form => form.level <= level));
  }
  for (const [index, colour] of QUALITIES.entries()) {
    const quality = index + 1, [, icon, name] = chain[colour].match(/(\d+) (.*)/);
    for (const form of FORMS) {
      const key = id(quality, form), values = outdo(byScale(chain, form, quality), sources[key] ?? []);
      const price = 4 + form.level * (8 + quality * 8);
      // No more than the chest costs in which it comes, or the market would pay for opening them; no less than it sells for, or one
      // could live on buying there.
      const jade = Math.max(2 * quality * quality + Math.floor(form.level / 8), Math.ceil(price / 100));
      items.push({
        key, item_id: key, name: STAGES[form.stage] + name, icon_id: icon, sub_type: 1, sf_type: 1, quality,
        phase: Math.min(3, 1 + Math.floor(form.level / 10)) + form.stage, phase_grade: form.stage, need_job: chain.job,
        need_level: form.level, use_type: 3, decompose: `${GOLD};${price}`,
        attributes: Object.entries(values).map(pair => pair.join(';')).join('|'),
        combat_effectiveness: power(Object.entries(values)),
        strengthen: 10, type_desp: chain.kind, left_tips: chain.kind, can_remove: 1, desp: chain.saying,
        guild_depot_integral: Math.ceil(price / 20), guild_depot_take_out_integral: Math.ceil(price / 10),
        can_putaway: 1, tag_items_type: category, consign_price: Math.floor(jade / 2), consign_max_price: jade, retrieve_price: jade * 10,
      });
      link(key, values, quality, form.level, FORMS[form.step + 1], form);
    }
  }
}
write('tables/itemdef', items);
write('tables/EquipUpLevel', steps);
write('../compose/tables/EquipFusion', fusions);
write('../compose/fusing', results);

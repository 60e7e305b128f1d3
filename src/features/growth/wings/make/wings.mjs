// Writes the rows of the wings and of their spirits: `node wings.mjs`.
import { into } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

const LIFE = 1, ATTACK_MIN = 2, ATTACK_MAX = 3, ARMOUR = 4;
const FEATHER = 4801, BONE = 4802, KEY = 4807, DUSK = 4808, DAWN = 4809, CRYSTAL = 6601;

// A star takes n / 3 feathers, each worth ten. With all ten stars lit, a step waits for its break-through.
const STARS = 10, GAIN = 10;
const STEPS = [
  { name: 'Crane Wings', model: 37001, quality: 2, level: 30 },
  { name: 'Phoenix Wings', model: 37002, quality: 4, level: 60 },
  { name: 'Daybreak Wings', model: 37004, quality: 5, level: 0 },
];
const GROWTH = { [LIFE]: [40, 780, 1950], attack: [2, 14, 35], [ARMOUR]: [1, 8, 20] };
const LAST = STEPS.length * (STARS + 1) - 1;

function at([first, middle, last], n) {
  const half = LAST / 2;
  return Math.round(n < half ? first + (middle - first) * n / half : middle + (last - middle) * (n - half) / half);
}

const wings = [];
STEPS.forEach((step, s) => {
  for (let star = 0; star <= STARS; star++) {
    const n = s * (STARS + 1) + star, id = (s + 1) * 100 + star;
    const breaks = star === STARS, top = breaks && s === STEPS.length - 1;
    const attack = at(GROWTH.attack, n);
    wings.push({
      key: id, id, stepNum: s + 1, starNum: star,
      attributecolumn: `${LIFE};${at(GROWTH[LIFE], n)}|${ATTACK_MIN};${attack}|${ATTACK_MAX};${attack}|${ARMOUR};${at(GROWTH[ARMOUR], n)}`,
      modeid: step.model, next_id: top ? 0 : breaks ? (s + 2) * 100 : id + 1,
      need_item: `${FEATHER};1`, need_value: GAIN * Math.ceil((s * STARS + Math.min(star + 1, STARS)) / 3),
      can_break: breaks && !top ? 1 : 0, break_item: breaks && !top ? `${BONE};${s + 1}` : '', break_need_level: breaks ? step.level : 0,
      wing_name: step.name, quality: step.quality, unlock_id: step.model,
    });
  }
});
write('Wing', wings);

const TRAITS = [LIFE, 6, 7, 13, 18, 19];
const SPIRITS = [
  { name: 'Dew', icon: 31081, model: 39101, level: 44, most: 5 },
  { name: 'Spark', icon: 30955, model: 39102, level: 50, most: 8 },
  { name: 'Star', icon: 31187, model: 39103, level: 62, most: 10 },
];
const TIERS = ['green', 'blue', 'purple', 'orange', 'red'];
// How many values of which tier a suit takes, the life that it gives, and what it adds to the wings, in hundredths of a percent.
const SUITS = [[3, 2, 5, 10], [3, 4, 5, 15], [4, 3, 10, 20], [5, 3, 15, 30]];
// Each locked value adds one to the price.
const prices = item => [1, 2, 3, 4, 5, 6].map(count => `${item};${count}`).join('|');

write('washSpirit', SPIRITS.map((spirit, i) => {
  const scale = trait => trait === LIFE ? 5 : 1;
  const top = (tier, trait) => Math.floor(spirit.most * tier / TIERS.length) * scale(trait);
  const ranges = tier => TRAITS.map(trait => `${trait};${top(tier, trait) + 1};${top(tier + 1, trait)}`).join('|');
  return {
    key: i + 1, id: i + 1, attrActiveLimtNum: SUITS.map(([tier, count]) => `${tier};${count}`).join('|'),
    suit_attr: SUITS.map(([, , life]) => `${LIFE};${life * (i + 1)}`).join('_'),
    suit_add_wing: SUITS.map(([tier, count, , wing]) => `${tier};${count};${wing}`).join('|'),
    name: spirit.name, iconName: spirit.icon, modelId: spirit.model, open_limit: spirit.level,
    ...Object.fromEntries(TIERS.map((tier, k) => [`rand_${tier}`, ranges(k)])),
    unseal_consume: `${KEY};1`, ordinary_clear: prices(CRYSTAL), orange_clear: prices(DUSK), red_clear: prices(DAWN),
    attrMaxValue: TRAITS.map(trait => `${trait};${top(3, trait)};${top(5, trait)}`).join('|'),
  };
}));

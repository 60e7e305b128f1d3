// Writes the steps of the four auras and what they give: `node steps.mjs`, after a change of the numbers below.
import { into, pairs } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

const LIFE = 1, ATTACK = 32, ARMOUR = 4, WARD = 5, ACCURACY = 6, DODGE = 7;
const GRADES = 3, STARS = 10, STEPS = GRADES * STARS;
const BLESSING = 10;
const WISHING_STAR = 4825, PLAIN_PILL = 4826, RARE_PILL = 4827;
// What the whole ladder is worth; skills, pills and gear add as much again.
const FIRST = { attack: 1, life: 30, own: 1 }, LAST = { attack: 12, life: 660, own: 7 };

const AURAS = [
  { system: 300, look: 34601, material: 4821, own: ACCURACY, worth: 2, names: ['Chalk Circle', 'Jade Circle', 'Star Circle'] },
  { system: 401, look: 34701, material: 4822, own: DODGE, worth: 2, names: ['Dew Steps', 'Lotus Steps', 'Flame Steps'] },
  { system: 410, look: 34101, material: 4823, own: WARD, worth: 1, names: ['Dusk Rings', 'Tide Rings', 'Sun Rings'] },
  { system: 408, look: 34801, material: 4824, own: ARMOUR, worth: 1, names: ['Paper Ward', 'Bronze Ward', 'Crystal Ward'] },
];

const PILLS = [[0, 0], [3, 2], [5, 5]];
const AWARDS = [[[PLAIN_PILL, 2], [WISHING_STAR, 1]], [[RARE_PILL, 1], [WISHING_STAR, 1]], [[RARE_PILL, 2], [PLAIN_PILL, 3]]];
// Hours that a blessing has to become a star.
const EXPIRES = [0, 24, 0];

const key = (system, step) => system * 10000 + (Math.floor(step / STARS) + 1) * 100 + step % STARS;
const at = (step, value) => Math.round(FIRST[value] + (LAST[value] - FIRST[value]) * (step / (STEPS - 1)) ** 1.4);

const ladder = [], values = [];
for (const aura of AURAS) {
  for (let step = 0; step < STEPS; step++) {
    const grade = Math.floor(step / STARS), last = step === STEPS - 1, id = key(aura.system, step);
    const needed = BLESSING * Math.ceil((step + 1) / 3);
    ladder.push({
      key: id, name: aura.names[grade], avata: aura.look + grade, star: step % STARS, next_id: last ? 0 : key(aura.system, step + 1),
      counttime: EXPIRES[grade], reach_bless: needed, max_bless: needed, siglevalue: BLESSING,
      up_star_material: last ? '' : `${WISHING_STAR};1;1`,
      danuse: pairs([[PLAIN_PILL, PILLS[grade][0]], [RARE_PILL, PILLS[grade][1]]]),
      consume: `${aura.material};1`, award: pairs(AWARDS[grade]),
    });
    values.push({
      key: id,
      attributecolumn: pairs([[LIFE, at(step, 'life')], [ATTACK, at(step, 'attack')],
        [aura.own, at(step, 'own') * aura.worth]]),
    });
  }
}

write('playersystem_lua_json', ladder);
write('playersystem_attri_csv_json', values);

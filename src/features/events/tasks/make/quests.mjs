// Writes the rows of all daily rounds: `node quests.mjs`, after a change of the lists beside it or of who stands where.
// quests.csv: `do` says what to do, with its link in braces; a giver below 10000 or above 100000 is the page where it is taken.
// border.csv: each row becomes a quest of one to five stars in the marches of each nation.
// awards.csv: experience and silver in minutes of what scale.csv has for an hour.
import { into, read } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

const here = path => new URL(path, import.meta.url);
const root = path => here(`../../../../../${path}`);
const OFFERED = 1, RUNNING = 2, FINISHED = 3, HANDS_OVER = 4;
const MARCHES = ['mojie', 'mojie1', 'mojie2'];
const STARS = 5, RINGS = 10;
const AWARDS = { taskGuarddef: 32031, tasknormalCydef: 32032, taskenemyCydef: 32033, taskfhlydef: 32034, taskqdtfdef: 32020 };
const DAILY = '3208;1;0|3211;1;0|3212;1;0|3213;1;0|19009;10;0', DAILY_MINUTES = 4;

const columns = read(root('src/data/schema/columns.csv')).map(Object.values);
const names = table => columns.filter(column => column[0] === table).map(column => column[1]);
const spawns = [...read(root('content/world/spawns.csv')), ...read(here('../spawns.csv'))];
const people = [...read(root('content/world/tables/npcgen.csv')), ...read(here('../tables/npcgen.csv'))];
const scale = read(root('content/world/scale.csv'));

function placeOf(kind, map) {
  const person = people.find(row => row.key === String(kind));
  if (person) return [person.t_map, ...person.t_go_pos.split(';')];
  const spawn = spawns.find(row => row.kind === String(kind) && (!map || row.map === map));
  return [spawn.map, spawn.x, spawn.y];
}

const isPage = giver => giver < 10000 || giver > 100000;
// 103 leads to that very nation; with 0 a land that every nation has would be the one where the player stands.
const way = (kind, map) => `event:local_goto_${placeOf(kind, map).join('_')}_${kind}_${map ? 103 : 0}`;
const link = (text, to) => text.replace(/\{(.*)\}/, `[url=${to}]$1[/url]`);
const nameOf = kind => people.find(row => row.key === String(kind)).t_name;

/** Amounts by bands of five levels. */
function bands(amounts) {
  return Array.from({ length: 15 }, (_, band) => {
    const from = 10 + band * 5;
    const row = scale.find(row => +row.level >= from + 2) ?? scale.at(-1);
    return [band ? from : 1, band === 14 ? 999 : from + 4, amounts(row)];
  });
}

const rounded = value => Math.round(value / 100) * 100;
const byTime = (row, experience, silver) => [
  experience && `19001;${rounded(row.experience_hour * experience / 60)};0`,
  silver && `19017;${rounded(row.silver_hour * silver / 60)};0`,
];

write('common_front_award_show', read(here('awards.csv')).map(award => {
  const things = award.things.split('|').filter(Boolean).map(thing => `${thing};0`);
  const at = row => [...byTime(row, +award.experience, +award.silver), ...things].filter(Boolean).join('|');
  const isEven = !+award.experience && !+award.silver;
  const levels = isEven ? [[1, 999, at(scale[0])]] : bands(at);
  return { key: award.id, award: levels.map(([from, to, what]) => `${from}-${to}:${what}`).join('#') };
}));

const dailyPay = bands(row => rounded(row.experience_hour * DAILY_MINUTES / 60))
  .map(([from, to, pay]) => `${from};${to}#${pay};0`).join('|');

function statesOf(quest) {
  const { table, id, giver, target, count, map } = quest;
  const first = target.split('|')[0];
  const trade = table === 'taskRunBusiness', delivers = trade && +quest.star === HANDS_OVER;
  const goal = delivers ? '' : way(first, map);
  // Several crusade orders at once ask for as many heads.
  const needed = table === 'taskqdtfdef' ? '##task_param_4##' : +count > 1 && !delivers && count;
  const counts = needed ? ` (##task_param_1##/${needed})` : '';
  const person = isPage(giver) ? '' : way(giver);
  const award = AWARDS[table] ? AWARDS[table] + (table === 'taskqdtfdef' ? +quest.star : 0) : table === 'taskDailyDef' ? DAILY : '';
  const isClaimed = !person || table === 'taskDailyDef';
  const page = `event:openui_${giver}`;
  const taking = table === 'taskqdtfdef' ? link('Use a {crusade order}', page) : link(quest.do, page);
  const doing = delivers ? quest.do.replace(/[{}]/g, '') : link(quest.do, goal) + counts;
  const ending = isClaimed ? link('Claim {your reward}', `event:submitTask_${id}`) : link(`Return to {${nameOf(giver)}}`, person);
  const states = [
    [OFFERED, 'Offered', person ? giver : 0, 0, quest.offer, person ? link(`Speak with {${nameOf(giver)}}`, person) : taking],
    [RUNNING, 'Running', target, count, quest.running, doing],
    [FINISHED, isClaimed ? 'Claim' : 'Finished', isClaimed ? 0 : giver, 0, quest.done, trade ? quest.done : ending],
  ];
  return states.filter(([state]) => !trade || state !== OFFERED).map(([state, status, who, number, word, text]) => {
    const key = id * 100 + state;
    const flight = (state === RUNNING ? !delivers && placeOf(first, map) : person && who && placeOf(giver)) || [];
    const beacons = state === RUNNING && table === 'taskfhlydef' ? target.split('|') : [];
    const values = {
      t_id: key, task_id: id, t_status: state, t_name: quest.name, t_needlevel: quest.level, t_status_desp: status,
      t_target: who, t_target_num: number,
      t_award: award, t_award_front: trade ? 32041 : '', t_single_award_front: trade ? 32042 : '',
      dynamic_show: table === 'taskDailyDef' ? dailyPay : '', t_shortdesp: text, t_longdesp: quest.long, t_word: word, sort: 9,
      t_flyShoes: flight.join('_'), t_findpoint: beacons.map(kind => way(kind, map)).join('|'),
    };
    return { key, ...Object.fromEntries(names(table).map(name => [name, values[name] ?? ''])) };
  });
}

const inMarches = (quest, nation) => ({ ...quest, id: +quest.id + nation * 100, map: MARCHES[nation] });
const listed = read(here('quests.csv'))
  .flatMap(quest => quest.table === 'taskenemyCydef' ? MARCHES.map((_, nation) => inMarches(quest, nation)) : [quest]);
const cards = read(here('border.csv')).flatMap((row, kind) => Array.from({ length: STARS }, (_, star) => ({
  ...row, table: 'taskborderdef', id: 4011 + kind * STARS + star, giver: 1111, count: +row.count + star,
  star: star + 1, price: 5 + star * 3,
})));
const border = MARCHES.flatMap((_, nation) => cards.map(card => inMarches(card, nation)));

const quests = [...listed, ...border];
// The line of the tracker that leads to the cards.
const invitation = {
  table: 'taskborderdef', id: 4001, level: 27, name: 'The Border Calls', giver: 1111, target: '', count: 0, star: 0, price: 0, long: '',
};

for (const table of new Set(quests.map(quest => quest.table))) write(table, [
  ...(table === invitation.table ? statesOf({ ...invitation, target: '20036', do: 'Choose among {three quests}' }).slice(0, 1) : []),
  ...quests.filter(quest => quest.table === table).flatMap(statesOf),
]);

write('taskdef', [invitation, ...quests].filter(quest => ['taskrewarddef', 'taskborderdef'].includes(quest.table)).map(quest => ({
  key: quest.id, t_taskid: quest.id, t_task_type: quest.table === 'taskborderdef' ? 'border' : 'reward', t_task_name: quest.name,
  t_task_star: quest.star, t_fast_diamon: quest.price, t_longdesp: quest.long,
})));
write('taskRunBusinessRate', listed.filter(quest => quest.table === 'taskRunBusiness')
  .map(quest => ({ key: quest.id, task_id: quest.id, task_type: quest.star })));
write('taskringreward', Array.from({ length: RINGS }, (_, ring) => (
  { key: 3001 + ring, t_ring: ring + 1, t_reward_front: 32001, t_exreward_show: 32002 })));
write('taskrate', Array.from({ length: STARS }, (_, star) => ({ key: star + 1, t_award_real_front: 32011 + star })));

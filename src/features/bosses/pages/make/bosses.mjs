// Writes the bosses of the boss pages into all tables that tell of them: `node bosses.mjs`, after a change of the lists below.
// A kind with a share of its own lies in its own folder, with its own `bosses.csv`.
import { into } from '../../../../../tools/tables.mjs';
import { HEADS, add, lessonOf, monster, scaleAt, tables } from './monsters.mjs';

const write = into(import.meta.url);
const EXPERIENCE = 19001, GOLD = 19011, TRAIL_MARKS = 19031, BOSS_POINTS = 19032;
const RETURNS = 180;

// What each kind leaves: things first, the rare ones marked with a star; then money.
const SPOILS = {
  world: ['3052*1', '4802*1', [3001, 4], [3054, 3], [BOSS_POINTS, 20]],
  secret: ['3052*1', '3055*1', '3056*1', [3002, 3], [5203, 1]],
  power: ['6204*1', '6207*1', '6211*1', [6201, 5], [10048, 3]],
  supreme: ['3053*1', '4809*1', [3003, 4], [10049, 3]],
  vip: ['3004*1', '4827*1', '4825*1', '6652*1'],
  mount: ['4605*1', '4651*1', '4652*2', [4602, 3]],
  far: ['3053*1', '6421*1', '2122*1', [6423, 10]],
  personal: [[3051, 2], [4651, 1], [4603, 4], [4801, 4], [BOSS_POINTS, 10]],
};

// name, body, size in percent, level, map, x, y, words above its head
const NATIONS = ['', '1', '2'];
const WORLD = [
  [1, [['Old Furrow', 31107, 150, 15, 'jydy', 30, 98, 'My field. My rules.'], ['The Scarecrow\'s Boss', 31109, 120, 20, 'jydy', 36, 34, 'Crows report to me.']]],
  [1, [['Plough Breaker', 31107, 150, 15, 'jydy', 30, 98, 'That was my good side.'], ['Orchard Thief', 31106, 120, 20, 'jydy', 36, 34, 'Apples? What apples?']]],
  [1, [['Red Furrow', 31107, 150, 15, 'jydy', 30, 98, 'You stand on my lunch.'], ['The Uninvited', 31104, 140, 20, 'jydy', 36, 34, 'I brought my own teeth.']]],
  [2, [['Captain Rust', 31101, 150, 28, 'mojie', 48, 86, 'The war is not over. Is it?'], ['Howl of Two Roads', 31105, 140, 36, 'mojie', 72, 34, 'Left or right?']]],
  [2, [['Captain Verdigris', 31101, 150, 28, 'mojie', 48, 86, 'State the password.'], ['The Last Levy', 31112, 130, 36, 'mojie', 72, 34, 'One tenth of everything.']]],
  [2, [['Captain Cinder', 31103, 130, 28, 'mojie', 48, 86, 'Who left the fire on?'], ['Banner Eater', 31106, 140, 36, 'mojie', 72, 34, 'Tastes of glory.']]],
  [3, [['The Blue Toll', 31102, 160, 52, 'highpass', 46, 42, 'Pay in steps.']]],
  [3, [['The Green Toll', 31101, 160, 52, 'highpass', 62, 30, 'Pay in breath.']]],
  [3, [['The Red Toll', 31103, 140, 52, 'highpass', 68, 64, 'Pay in courage.']]],
];

const LAIR = [[26, 60], [94, 60], [40, 98]], COURT = [[60, 60], [60, 92]];
const LAYERED = {
  secret: { map: 'secret', places: LAIR, common: ['Crystal Moth', 31004, 85], layers: [
    [['Moss Grandmother', 31106, 120, 20, 'Come closer, I hear badly.'], ['Glimmerhorn', 31107, 140, 23, 'Mind the crystals.'], ['The Echo', 31109, 120, 26, 'Echo. Echo.']],
    [['Cold Grandmother', 31106, 130, 36, 'You are letting the warm in.'], ['Frosthorn', 31102, 130, 40, 'Slowly, now.'], ['The Second Echo', 31109, 130, 44, 'I said it first.']],
    [['Grandmother Nobody', 31106, 140, 51, 'I have no grandchildren left.'], ['Starhorn', 31111, 120, 55, 'Wish quickly.'], ['The Answer', 31113, 110, 60, 'You forgot the question.']],
  ] },
  power: { map: 'might', places: LAIR, common: ['Cinder Boar', 31002, 115], layers: [
    [['Bellows', 31103, 120, 28, 'Harder!'], ['Anvil', 31101, 130, 31, 'Strike me. Go on.']],
    [['Crucible', 31103, 130, 43, 'Everything melts.'], ['Hammer', 31110, 120, 47, 'I do the striking here.']],
    [['Slag Queen', 31109, 140, 61, 'You will do as fuel.'], ['White Heat', 31111, 130, 66, 'Do not look at me.']],
  ] },
  supreme: { map: 'supremeboss', places: COURT, common: ['Seal Guard', 31010, 110], layers: [
    [['The Under-King', 31110, 130, 31, 'Kneel, or duck.'], ['His Treasurer', 31112, 140, 35, 'It is all counted.']],
    [['The Crowned Bell', 31101, 160, 46, 'I toll for myself.'], ['Her Silence', 31113, 100, 50, '…']],
    [['The Empty Throne', 31109, 160, 66, 'Somebody has to sit here.'], ['What Sat on It', 31111, 150, 70, 'I was only resting.']],
  ] },
};
const FURNACE_DOORS = [2900, 6700, 10800];

// type of its page, then one for each layer; 8 asks for god power.
const ISLES = [
  { type: 1, places: [[36, 74], [24, 39]], names: [['Foam Boar', 'Cliff Ram'], ['Storm Boar', 'Sky Ram'], ['Moon Boar', 'Last Ram']], bodies: [31108, 31107], words: ['Foam? It is spray.', 'Mind the edge.'] },
  { type: 4, places: [[84, 74], [96, 39]], names: [['Dune Tiger', 'Shell Fox'], ['Reef Tiger', 'Pearl Fox'], ['Tide Tiger', 'Ghost Fox']], bodies: [31104, 31106], words: ['The tide is mine.', 'Finders keepers.'] },
  { type: 8, places: [[60, 60], [60, 32]], names: [['Spark Bearer', 'Salt Giant'], ['Bolt Bearer', 'Coral Giant'], ['Thunder Bearer', 'Star Giant']], bodies: [31111, 31110], words: ['Do not touch that.', 'Small ones taste of salt.'] },
];
const ISLE_LEVELS = [50, 61, 71], GOD_POWER = [60, 200, 400];

const VIP = [
  ['The Gilded Boar', 31108, 140, 23, 60, 32, 'Do I look expensive?'], ['Master Ledger', 31112, 140, 35, 60, 60, 'Appointments only.'],
  ['The Patron', 31111, 130, 48, 60, 92, 'Send in the next one.'],
];
const FAR = [
  ['Nobody\'s General', 31110, 140, 50, 62, 60, 'Which server are you from?'], ['Shrine Breaker', 31102, 150, 55, 30, 84, 'I like your accent.'],
  ['The Mine That Walks', 31107, 170, 60, 88, 86, 'Dug too deep, found me.'],
];
const PERSONAL = [
  ['Your First Doubt', 31109, 100, 15, 'Are you sure?'], ['The Late Riser', 31107, 130, 19, 'Five more minutes.'], ['Borrowed Time', 31101, 120, 23, 'I want it back.'],
  ['Second Thoughts', 31106, 120, 27, 'On the other hand…'], ['The Unpaid Bill', 31112, 130, 32, 'With interest.'], ['Cold Feet', 31102, 120, 37, 'We could still go home.'],
  ['The Old Grudge', 31110, 120, 43, 'You know what you did.'], ['Your Better Half', 31111, 120, 49, 'I would have won by now.'],
];

const HELPS = {
  1103: 'World bosses stand in the fields and marches of the three nations and on the High Pass. They return three minutes after their fall.#What a boss leaves belongs to whoever hurt it most, and to his team.#Each prize makes you wearier. Strong Tea helps.',
  1104: 'The deeper the lair, the better the spoils.#Some bosses receive only VIPs. Below the rank on the button, each visit costs Lair Passes.#They return three minutes after their fall.',
  1107: 'Call a boss to the Gilded Lair and fight it there. The first call of each is free every day, each further one costs more jade.#Whoever else is in the lair may join in.',
  1179: 'These bosses wait for you alone, twice a day each.#From level 20 on you can sweep all that are left of the day.',
  1302: 'The furnaces open only to enough power.#Their bosses leave what treasures are made of.',
  123602: 'A boss card opens the throne halls. The better the card, the deeper you may go.#With a Waking Gong you can wake a fallen boss at once.',
  1238: 'The isles belong to beasts that no rider ever sat on.#They leave what mounts need. In the hours of double spoils they leave twice as much.#Those of the last page ask for god power, and each costs energy.',
  1105: 'The Far Snows are open to all servers. Other players may attack you there.#The bosses return three minutes after their fall.',
};

const split = spoil => typeof spoil === 'string' ? [...spoil.split('*').map(Number), 1] : [...spoil, 0];
/** As the client writes a level: from the first awakening on it counts anew. */
const shownLevel = level => level > 50 ? `1★${level - 50}` : `Lv ${level}`;
const shown = kind => SPOILS[kind].map(split).map(([item, count, rare]) => `${item}#${rare}#${count}`).join(';');

function place(kind, key, id, level, map, x, y, strength) {
  const usual = scaleAt(level), times = strength / 100;
  const money = [[EXPERIENCE, lessonOf(usual, times)], [GOLD, Math.round(usual.boss_gold * times)], [TRAIL_MARKS, 10]];
  const drops = [...money, ...SPOILS[kind].map(split)].map(([item, count]) => `${item};${count};100`).join('|');
  add('../bosses', { kind, key, monster: id, map, x, y, life: strength, attack: 100, respawn: RETURNS, sight: kind === 'world' ? 0 : 7, drops });
  add('mongen', { key: id, mon_def_id: id, time: RETURNS });
}

// Only of a name with a mark does the big map say that its bearer is there.
const onMap = (id, name, map, x, y, level, boss, country = 0) =>
  add('handbook_seede', { key: id, id, name: boss ? `${name} (Lord)` : name, pos: `${map}_${x}_${y}`, lv: level, type: boss, map_show_type: 1, monid: id, show_name: 1, country });

WORLD.forEach(([layer, bosses], index) => bosses.forEach(([name, body, size, level, field, x, y, words], nth) => {
  const country = index % 3 + 1, id = 22000 + layer * 10 + country + nth * 3, map = layer < 3 ? field + NATIONS[country - 1] : field;
  monster(id, name, body, size, level, words);
  place('world', id - 22000, id, level, map, x, y, 300);
  onMap(id, name, map, x, y, level, 1, layer < 3 ? country : 0);
  add('WorldBoss', {
    key: id - 22000, level: layer, name, refresh_time: '', boss_id: id, country, needWorldLevel: [0, 20, 40][layer - 1], pos: `${map}_${x}_${y}`, mapid: map,
    drop_item: shown('world'), boss_ii: 1103, boss_icon: HEADS[body], pk: 1, model: body,
  });
}));

const FIRST = { secret: 22100, power: 22300, supreme: 22400 };
for (const [kind, { map: maps, places, common, layers }] of Object.entries(LAYERED)) {
  layers.forEach((bosses, index) => {
    const layer = index + 1, map = maps + layer, guard = FIRST[kind] + layer * 10, level = bosses[0][3] - 1, usual = scaleAt(level);
    bosses.forEach(([name, body, size, lvl, words], nth) => {
      const id = guard + nth + 1, key = id - FIRST[kind], [x, y] = places[nth];
      monster(id, name, body, size, lvl, words);
      place(kind, key, id, lvl, map, x, y, 150);
      onMap(id, name, map, x, y, lvl, 1);
      const base = { key, level: layer, name, pk: 1 }, at = `${map}_${x}_${y}`, head = HEADS[body];
      if (kind === 'secret') {
        add('SecretBoss', {
          ...base, low_vip_level: `0;${index + nth}`, vip_level: `0;${index + nth + 3}`, items: nth < 2 ? 1 : 2, bossname: id, pos: at, mapid: map,
          drop_item: shown(kind), boss_ii: 1104, boss_icon: head,
        });
      } else if (kind === 'power') {
        add('powerboss', {
          ...base, power_limit: FURNACE_DOORS[index] + nth * 400, boss_id: id, pos: at, mapid: map, drop_item: shown(kind), boss_ii: 1302, boss_icon: head,
        });
      } else {
        add('supreme_boss', {
          ...base, boss_def_id: id, boss_icon: head, boss_ii: 123602, map_id: map, vip_limit: layer, title_id: '',
          layerbtn_tip: shownLevel(lvl - 1), boss_pos: at, show_drop: shown(kind), relive_item: '5202;1',
        });
      }
    });
    const [name, body, size] = common, [x, y] = kind === 'supreme' ? [60, 32] : [60, 38];
    monster(guard, name, body, size, level, '', 0);
    onMap(guard, name, map, x, y, level, 0);
    for (let nth = 0; nth < 6; nth++) {
      add('../spawns', {
        map, type: 502, kind: guard, name, model: body, x: Math.round(x + 5 * Math.cos(nth * 2.4)), y: Math.round(y + 5 * Math.sin(nth * 2.4)), direction: nth,
        life: usual.monster_life, level, attack: usual.monster_attack, respawn: 6,
        drops: `${EXPERIENCE};${usual.monster_experience};100|${GOLD};${usual.monster_gold};80`, sight: 0,
      });
    }
  });
}

for (const { type, places, names, bodies, words } of ISLES) {
  names.forEach((pair, index) => pair.forEach((name, nth) => {
    const layer = index + 1, id = 22200 + type * 10 + index * 2 + nth, key = id - 22200, [x, y] = places[nth], level = ISLE_LEVELS[index] + nth * 2;
    const map = `huanjtz${layer}`, body = bodies[nth], god = type === 8;
    monster(id, name, body, 120 + index * 10, level, words[nth]);
    place('mount', key, id, level, map, x, y, 150);
    onMap(id, name, map, x, y, level, 1);
    add('MountBoss', {
      key, type, layer, boss_name: name, boss_id: id, enter_level: `1;${level - 1}`, map_id: map, pos: `${map}_${x}_${y}`, double_times: '12:00-14:00|18:00-20:00',
      items: shown('mount'), boss_ii: 1238, pk: 0, fatigue_itemid: 1016, needGodPowerValue: god ? GOD_POWER[index] : 0, killConsumeEnergy: god ? layer : 0,
      partInAwards: god ? '6208;2' : '',
    });
    add('SelfCommonBossCfg', {
      key: id, bossId: id, layer, bossType: type, name, mapId: map, postion: `${x};${y}`, reliveTime: RETURNS, levelLimit: level - 1, items: shown('mount'),
      boss_ii: 1238, boss_icon: HEADS[body], model: body,
    });
  }));
}

const page = (key, id, name, body, level, kind, help, more) => add('bosswindow', {
  key, small_type: 0, fb_index: 1, mondefId: id, name, enter_num: '', goumai: '', model: body, level, drop_item: shown(kind), boss_map: '', display_pos: '', pos: '',
  boss_icon: HEADS[body], boss_ii: help, pk: 0, attention: 0, ...more,
});

VIP.forEach(([name, body, size, level, x, y, words], nth) => {
  const id = 22501 + nth;
  monster(id, name, body, size, level, words);
  place('vip', 5001 + nth, id, level, 'vipboss', x, y, 150);
  page(5001 + nth, id, name, body, level, 'vip', 1107, {
    boss_map: 'vipboss', enter_num: '0;3|1;4|2;5|3;6', display_pos: '0;3|1;4|2;5|3;6', goumai: '0|20|40|80|80|80' });
});

FAR.forEach(([name, body, size, level, x, y, words], nth) => {
  const id = 22701 + nth;
  monster(id, name, body, size, level, words);
  place('far', 3001 + nth, id, level, 'kfzc', x, y, 300);
  onMap(id, name, 'kfzc', x, y, level, 1);
  page(3001 + nth, id, name, body, level, 'far', 1105, { pos: `kfzc_${x}_${y}`, pk: 2, attention: 1 });
});

PERSONAL.forEach(([name, body, size, level, words], nth) => {
  const id = 22601 + nth, type = 113 + nth;
  monster(id, name, body, size, level, words);
  page(7001 + nth, id, name, body, level, 'personal', 1179, { small_type: type, boss_map: 'ownboss' });
  add('../waves', { run: `lair${type}`, wave: 1, kind: id, count: 1, x: 60, y: 70 });
  add('copy_common_config', {
    key: type * 10000 + 1, type_id: type, layer: 1, max_layer: 1, copy_name: name, can_sweep: 1, limit_level: level, front_first_finish_awards: 52001,
    front_daily_finish_awards: 52001,
  });
});
const prizes = [...SPOILS.personal, [TRAIL_MARKS, 10]].map(([item, count]) => `${item};${count};0`);
add('common_front_award_show', { key: 52001, award: `1-999:${prizes.join('|')}` });

for (const [key, content] of Object.entries(HELPS)) add('Help', { key, content });

for (const [table, entries] of Object.entries(tables)) write(table, entries);

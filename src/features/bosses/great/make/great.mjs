// Writes the great bosses into all tables that tell of them: `node great.mjs`, after a change of the lists below.
import { into, read } from '../../../../../tools/tables.mjs';
import { HEADS, add, lessonOf, monster, scaleAt, tables } from '../../pages/make/monsters.mjs';

const write = into(import.meta.url);
const EXPERIENCE = 19001, GOLD = 19011, TRAIL_MARKS = 19031, GOD_POWER_POINTS = 19033;
const HOURS = Array.from({ length: 24 }, (_, hour) => String(hour).padStart(2, '0'));

// Layers: map, level, god power that one should have, energy for a kill, rank of VIP; then the bosses of Storm and of Sun.
const RING = [[50, 54], [50, 68], [70, 54], [70, 68]], THRONE = [[53, 86], [67, 86]];
const GOD_POWER = [
  { map: 'GodPower1', level: 40, power: 60, energy: 1, vip: [0, 0], places: RING, bosses: [
    [['First Thunder', 31111, 120, 'You saw me before you heard me.'], ['The Long Roll', 31101, 140, 'Count the seconds.']],
    [['Early Light', 31111, 110, 'Up already?'], ['Noon Without Shade', 31109, 120, 'Where is your hat?']],
  ] },
  { map: 'GodPower2', level: 55, power: 200, energy: 2, vip: [0, 1], places: RING, bosses: [
    [['Forked Answer', 31111, 130, 'Yes. And no.'], ['The Still Eye', 31113, 100, 'It is quiet in here.']],
    [['The Second Sun', 31111, 130, 'One was never enough.'], ['Last Ray', 31109, 130, 'I am only leaving slowly.']],
  ] },
  { map: 'GodPower2', level: 70, power: 400, energy: 3, vip: [0, 0], places: THRONE, bosses: [
    [['Heaven\'s Temper', 31111, 160, 'Who knocked?']], [['Heaven\'s Patience', 31110, 150, 'Gone, as you see.']],
  ] },
];
const GOD_POWER_SPOILS = [[6209, 1, 1], [6253, 2, 1], [6208, 10, 0], [GOD_POWER_POINTS, 80, 0]];

// Their numbers are known to clients, who show two rankings for them.
const FIRST_BORDER = 3500120, MARCHES = ['mojie', 'mojie1', 'mojie2'];
const BORDER = [
  ['The Toll on the Border', 31107, 190, 'No road without a fee.'], ['Winter\'s Envoy', 31105, 190, 'I bring regards. Cold ones.'], ['The Uninvited Guard', 31110, 160, 'Halt. Or do not.'],
];

const EXTREME = [
  ['Ember Warden', 31103, 120, 35, 'Last lamp on the left.'], ['Ash Judge', 31110, 120, 42, 'Guilty. Next.'], ['The Coal King', 31101, 150, 50, 'Black suits me.'],
  ['The Burnt Bride', 31106, 140, 58, 'You are late.'], ['What Warms the World', 31103, 160, 66, 'Come in, come in.'],
];
const EXTREME_SPOILS = [[3006, 2], [4807, 1], [6422, 1], [6423, 8]];
const DEMON = 22960, BLESSING = 123603;

const HELPS = {
  269: 'Bosses of god power stand in the Fallen Stars. Each fall costs whoever gets the spoils some energy; one point comes back each hour.#Whoever only helped is thanked, some times a day.#With little god power the fight is hard: the mark above the boss says how much you should have.',
  2000: 'World bosses stand in the fields and marches of the three nations and on the High Pass.#Some wait until the strongest of the world have reached a certain level.#Follow one, and you are told when it returns.',
  123603: 'Each hour, from half past, a boss stands in the marches of every nation for ten minutes.#The three who hurt it most, and whoever strikes the last blow, get something extra. Everybody who fought earns courage and merit.#The nation that hurt it most has its blessing for the rest of the hour.',
  2001: 'Each hour, from twenty to, the demon sits at its hearth for ten minutes. Everybody from level 30 on may come.#What you get follows your place in the ranking, more of it if the demon falls.#The last blow has a prize of its own.',
  52: 'Each of these bosses opens the way to the next. Go alone, or take your team along.#You have so many entries a day; without one you may still help others.',
};

function place(kind, key, id, level, map, x, y, strength, respawn, spoils) {
  const usual = scaleAt(level);
  const money = [[EXPERIENCE, lessonOf(usual, 2)], [GOLD, usual.boss_gold * 2], [TRAIL_MARKS, 10]];
  const drops = [...money, ...spoils].map(([item, count]) => `${item};${count};100`).join('|');
  add('../bosses', { kind, key, monster: id, map, x, y, life: strength, attack: 100, respawn, sight: 0, drops });
  add('handbook_seede', { key: id, id, name: `${tables.mondef.at(-1).name} (Lord)`, pos: `${map}_${x}_${y}`, lv: level, type: 1, map_show_type: 1, monid: id, show_name: 1 });
}

GOD_POWER.forEach(({ map, level, power, energy, vip, places, bosses }, index) => bosses.forEach((types, type) => types.forEach(([name, body, size, words], nth) => {
  const layer = index + 1, id = 22800 + layer * 10 + type * 2 + nth, [x, y] = places[type * types.length + nth], lvl = level + type * 5 + nth * 2;
  monster(id, name, body, size, lvl, words);
  place('godpower', id, id, lvl, map, x, y, 200, 180, GOD_POWER_SPOILS);
  add('mongen', { key: id, mon_def_id: id, time: 180 });
  add('GodPowerBoss', {
    key: id, bossId: id, name, layer, godPowerType: type + 1, needGodPowerValue: power, killCostEnergy: energy, mapId: map, pos: `${x};${y}`, needPlyLevel: lvl,
    needVipLevel: vip[nth], partInAwards: '6208;2', drop_item: GOD_POWER_SPOILS.map(([item, count, rare]) => `${item}#${rare}#${count}`).join(';'),
    boss_icon: HEADS[body], model: body, reliveCost: '5202;1',
  });
})));

BORDER.forEach(([name, body, size, words], nth) => {
  const id = FIRST_BORDER + nth, all = `19000;60|19019;60`;
  monster(id, name, body, size, 40, words);
  place('border', id, id, 40, MARCHES[nth], 60, 60, 1000, 0, [[3052, 1]]);
  add('BorderBoss', {
    key: id, boss_id: id, country: nth + 1, name, mapid: MARCHES[nth], boss_ii: 123603, boss_icon: HEADS[body], model: body,
    first_reward: `3053;1|${all}`, second_reward: `3052;2|${all}`, third_reward: all, kill_reward: '5202;1|3052;1',
    activityTime: BORDER.map(() => 'hourly, at :30').join('|'),
  });
});

EXTREME.forEach(([name, body, size, level, words], nth) => {
  const id = 22950 + nth, index = 4001 + nth;
  monster(id, name, body, size, level, words);
  add('bosswindow', {
    key: index, small_type: 11, fb_index: index, mondefId: id, name, model: body, level, drop_item: EXTREME_SPOILS.map(([item, count]) => `${item}#0#${count}`).join(';'),
    boss_map: 'extreme', need_power: scaleAt(level).usual_power, boss_icon: HEADS[body], boss_ii: 52,
  });
  add('../waves', { run: `extreme${index}`, wave: 1, kind: id, count: 1, x: 60, y: 72, life: 200 });
});
add('common_front_award_show', { key: 52010, award: `1-999:${EXTREME_SPOILS.map(([item, count]) => `${item};${count};0`).join('|')}` });

monster(DEMON, 'The Demon at the Hearth', 31110, 200, 40, 'Close the door. It is cold.');
add('../waves', { run: 'demon', wave: 1, kind: DEMON, count: 1, x: 60, y: 66, life: 2500 });
add('KillDevilCfg', {
  key: 1, bossId: DEMON, model: 31110, refreshTm: '00:40:00|00:50:00', levelLimit: 30, clientDisplayAwards: '1114;1|19032;60|3053;1|5202;1|3052;2',
  rankAwards: '1;1*1114;1|19032;60|3053;1#2;3*1114;1|19032;60|3052;2#4;10*19032;30|3052;1#11;50*19032;15',
  noKillBossRankAwards: '1;3*19032;30|3052;1#4;10*19032;15#11;50*19032;8', killAwards: '5202;1',
});

const event = (key, name, page, minute, level, pays, text, body, who, remark) => add('bigdeal', {
  key, id: key, name, icon: 30515, smll_icon: '', npc: '', panelID: page, activityID: 17, click_show_event_win: 0, show_effect: 1, show_pic_type: 2,
  time: `Every hour, :${minute} to :${minute + 10}`, reward: pays, open_time: `day:1#${HOURS.map(hour => `${hour}:${minute}`).join('|')}#1`,
  end_time: HOURS.map(hour => `${hour}:${minute + 10}`).join('#'), level, single_point: 5, hLt_talk: text, view: 1, quality: 2, npcModelD: body, npcName: who,
  dailyItemDesp: 'With everybody', miaotask: 0, miaotask_item: '', num_tips: remark, redPoint: page, bigpanelbg: 'scene-war;scene-dusk', pop_big_event_window: 0,
});
event(41, 'Border Bosses', 123603, 30, 28, '1114;1|19000;60|19019;60', 'Something large stands on the border and asks for a fee. No nation pays alone.', 31107, BORDER[0][0], 'For your nation');
event(42, 'Demon Slaying', 123602, 40, 30, '1114;1|19032;60|5202;1', 'An old demon has lit its hearth again. It has not invited anybody, and everybody comes.', 31110, 'The Demon at the Hearth', 'Each for himself');

// Its page shows the text as it stands.
const [blessing] = read(new URL('../blessings.csv', import.meta.url));
add('buff_msg', { key: BLESSING, name: 'Border Blessing', desc: `Attack +${blessing.strength}%`, can_move: 1, can_skill: 1, can_attack: 1, can_jump: 1, no_injure_action: 0, icon: 31510, effect_prefab: '' });

for (const [key, content] of Object.entries(HELPS)) add('Help', { key, content });

for (const [table, entries] of Object.entries(tables)) write(table, entries);

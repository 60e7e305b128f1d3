// Writes the tables of the generals: `node generals.mjs`, after a change of the numbers here.
import { into, pairs, power, range } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

const LIFE = 1, ARMOUR = 4, ATTACK = 32;
const RATION = 6401, ROAST = 6402, TALLY = 6403, MANUAL = 6404, SEAL = 11201, FIRST_EGG = 10007;
const LEVELS = 20, STARS = 5, AWAKENINGS = 2, STEPS = 3;

// What a type is good at, and the skill that all of its generals cast
const ATTACKS = 1, DEFENDS = 2, HELPS = 3;
const OWN = { [ATTACKS]: ATTACK, [DEFENDS]: ARMOUR, [HELPS]: LIFE };
const CASTS = {
  [ATTACKS]: [701, 'Open the Gate', 31494, 'skillstand9', 'Runs at the foe and strikes for @1% of the general\'s attack.'],
  [DEFENDS]: [702, 'Not One Step', 31492, 'skillstand5', 'Plants both feet and strikes back for @1% of the general\'s attack.'],
  [HELPS]: [703, 'A Word in Passing', 31493, 'skillstand8', 'Says something unkind that hurts for @1% of the general\'s attack.'],
};

// name, model, quality, type, eggs, egg, what it says, two more skills with their icons, how he is introduced
const GENERALS = [
  ['Old Spear Meng', 33001, 2, DEFENDS, 1, 'Meng\'s Spear Tip', 'The rest of the spear is still with him.', ['Forty Winters', 31482], ['Warm Coat', 31481],
    'He has guarded the same gate for forty years. The wall is gone. He is not.'],
  ['Two-Knife Xi', 33002, 3, ATTACKS, 1, 'Xi\'s Red Ribbon', 'Tie it to your door, and she will find you.', ['Both Hands', 31486], ['Light Sleeper', 31484],
    'One knife is for bread. She has never said which.'],
  ['Brother Bell', 33003, 3, HELPS, 1, 'Brother Bell\'s Clapper', 'He cannot ring without it, and he is getting nervous.', ['Deep Breath', 31483], ['Second Helping', 31481],
    'He rings before he strikes. It is only polite.'],
  ['Anvil Kong', 33004, 4, DEFENDS, 2, 'Kong\'s Bent Nail', 'He bends one for every promise.', ['Iron Shoulders', 31482], ['Big Breakfast', 31481],
    'He was a smith until the anvil gave in.'],
  ['Inkstone Pei', 33005, 4, HELPS, 2, 'Pei\'s Dry Brush', 'Give it back and he will write you into the story.', ['Fine Print', 31493], ['Thick Paper', 31482],
    'He writes down how the fight ends, and then it does.'],
  ['Aunt Thunder', 33006, 5, ATTACKS, 3, 'A Spark in a Jar', 'It asks after you by name.', ['Short Temper', 31494], ['Grey Clouds', 31487],
    'Everybody\'s aunt. Nobody forgets her birthday twice.'],
  ['Lady Heron', 33007, 5, DEFENDS, 3, 'Lady Heron\'s Plume', 'White, and sharper than it looks.', ['One Leg', 31487], ['Still Water', 31483],
    'She waits, and waits, and then it is over.'],
  ['The Sun Marshal', 33008, 6, ATTACKS, 5, 'Sun Marshal\'s Seal', 'Too hot to hold, too proud to lie about.', ['High Noon', 31494], ['Golden Armour', 31482],
    'When he takes the field, shadows ask for leave.'],
];
// He comes only to whoever uses his seal.
const BY_SEAL = 8;

const baseOf = quality => [[LIFE, 24 + 4 * quality], [ATTACK, 1], [ARMOUR, 1]];
// What his skill that grows gives by level; he begins with the first.
const grownBy = level => [[LIFE, 10 * level]];
const powerOf = quality => power([...baseOf(quality), ...grownBy(1)]);

const generals = GENERALS.map(([name, model, quality, type, eggs, egg, says, first, second, desc], i) =>
  ({ id: i + 1, name, model, quality, type, eggs, egg, says, skills: [first, second], desc, eggId: FIRST_EGG + i, icon: 31650 + i, own: OWN[type] }));

write('pet_base', generals.map(who => ({
  key: who.id, name: who.name, modelID: who.model, quality: who.quality, race_type: who.type,
  base_attr: pairs(baseOf(who.quality)),
  conditionDesc: who.id === BY_SEAL ? 'Use his seal. He answers nothing else.' : '', iconID: who.icon, big_iconID: `companion-${who.model}`,
  egg_id: who.eggId, cost_egg_num: who.eggs, act_way: who.id === BY_SEAL ? 1 : 2, unlock_id: 108800 + who.id,
})));
write('function_show', [
  { key: 1087, type: 1, iconID: 1076, modelID: 0, combat: 0, desc: 'Generals', extra_desc: 'Nobody need travel alone. Old Spear Meng has packed already.' },
  ...generals.map(who => ({ key: 108800 + who.id, type: 2, iconID: '', modelID: who.model, combat: powerOf(who.quality), desc: who.name, extra_desc: who.desc })),
]);
write('itemdef', generals.map(who => ({
  key: who.eggId, item_id: who.eggId, name: who.egg, icon_id: who.icon, avatar_id: who.model, sub_type: 1, sf_type: 0, quality: who.quality, need_level: 24, use_type: 1,
  decompose: '19017;200', combat_effectiveness: powerOf(who.quality), type_desp: 'General', can_putaway: 1, can_remove: 0, tag_items_type: 17,
  desp: who.eggs === 1 ? `Calls ${who.name}. ${who.says}` : `${who.eggs} of them call ${who.name}. ${who.says}`,
  button_name: '222412;6451_24|1300', consign_price: 10, consign_max_price: 100, guild_depot_integral: 20, guild_depot_take_out_integral: 40,
})));

// Levels, with a breakthrough after every fifth
write('pet_level', range(1, LEVELS).map(level => ({
  key: level, exp: 10 * Math.ceil(level / 5) + (level % 5 ? 0 : 10), need_break: level % 5 === 0 && level < LEVELS ? 1 : 0,
  break_consume: level % 5 === 0 && level < LEVELS ? `${TALLY};${level / 5}` : '', next_id: level < LEVELS ? level + 1 : 0,
})));
write('slave_public', [{ key: 1, up_level_item_exp: pairs([[RATION, 10], [ROAST, 50]]) }]);

// Stars: what they give, and by how much each level gives more, in hundredths
write('pet_feed', generals.flatMap(who => range(0, STARS).map(star => ({
  key: who.id * 1000 + star, slave_id: who.id, star, base_aptitude: pairs([[LIFE, 600 + 40 * star]]),
  fix_attr: pairs([[LIFE, 8 * star], ...(who.own !== LIFE && star >= 3 ? [[who.own, 1]] : [])]),
  exp: star < STARS ? 10 * (star + 1) : 0, condition: star < STARS ? `${SEAL};10` : '', next_star: star < STARS ? star + 1 : 0,
}))));

// Awakenings: the row of a level says what it has given
write('slave_awake', generals.flatMap(who => range(0, AWAKENINGS).map(level => ({
  key: who.id * 1000 + level, slave_id: who.id, level, attribute: level ? pairs([[LIFE, 10 * level], [who.own === ARMOUR ? ARMOUR : ATTACK, 1]]) : '',
  cost: level < AWAKENINGS ? `${TALLY};${1 + 2 * level}` : '', next_level: level < AWAKENINGS ? level + 1 : 0, slave_level: level < AWAKENINGS ? 5 + 7 * level : 0,
}))));

// Skills: one that he casts, one that grows when he awakens, one that comes only then
const passive = (id, name, icon, level, last, values, desc) => ({
  key: id * 1000 + level, name, buff_type_id: id, buff_level: level, attributecolumn: pairs(values), desc: values.map(([, value]) => value).join(','), icon,
  next_level: level < last ? id * 1000 + level + 1 : 0,
});
const skills = [], triggers = [], texts = [];
for (const who of generals) {
  const [cast] = CASTS[who.type], add = (place, type, skill, level, awake) => skills.push({
    key: who.id * 100 + place * 10 + level, skill_type: type, belong_pet_id: who.id, real_skill_id: skill, level, need_awake_level: awake,
  });
  range(1, 3).forEach(level => add(1, 1, cast, level, level - 1));
  const [grows, late] = who.skills.map((_, i) => 219000 + who.id * 10 + i);
  [[1, 0], [2, 2]].forEach(([level, awake]) => {
    add(2, 2, grows, level, awake);
    triggers.push(passive(grows, ...who.skills[0], level, 2, grownBy(level)));
  });
  add(3, 3, late, 1, 1);
  triggers.push(passive(late, ...who.skills[1], 1, 1, [[LIFE, 15]]));
  for (const id of [grows, late]) texts.push({ key: id, desc: 'Life +@1 for you.' });
}
write('pet_skill', skills);
write('skilldef', Object.values(CASTS).flatMap(([id, name, icon, effect]) => range(1, 3).map(level => ({
  key: id * 100 + level, id: id * 100 + level, skill_id: id, t_name: name, t_pro_type: 0, t_grade: level, t_upgrade_limit: '1;0;0', mp_cost: 0, t_trigger_type: 1, t_cd: 8000,
  t_target: 0, t_dec: 120 + 40 * level, t_icon: icon, t_effect_name: effect, t_effect_time: 1000, t_effect_move_flag: 0, t_auto_select_target: 1, t_range_limit: 3,
  t_change_pos_time: 0, t_pos_change: 0, t_pos_change_type: 0, skill_attack_type: 1,
}))));
write('skilldef_desc', Object.values(CASTS).map(([id, , , , desc]) => ({ key: id, skill_id: id, desc, increase_desc: '@1%', release_Lock_Desc: '', can_move: 0 })));

// Formations: the first seat gives all of one value, the others a growing share of their generals' life
const FORMATIONS = [
  ['Crane Formation', -1, 30551, 'scene-clouds', ATTACK, 'Spread Wings', 31487, 'Attack +@1 while four generals hold their seats.'],
  ['Tiger Formation', 30, 31008, 'scene-war', ARMOUR, 'Closed Jaws', 31492, 'Armour +@1 while four generals hold their seats.'],
];
write('pet_embattle', FORMATIONS.map(([name, level, icon, texture], i) => ({ key: i + 1, name, act_level: level, icon, texture, sort: i + 1 })));
write('pet_formation', FORMATIONS.flatMap(([name, , , , own], i) => range(1, STEPS).map(level => ({
  key: (i + 1) * 1000 + level, formation_id: i + 1, formation_lv: level, formation_attr: pairs([[LIFE, 30 * level], [own, level > 1 ? 2 : 1]]),
  pos_attr: [`${own};10000`, ...range(1, 4).map(() => `${LIFE};${1000 + 3000 * level}`)].join('#'),
  name, skill_id: 219101 + i, skill_level: level, consume: level < STEPS ? `${MANUAL};${4 * level}` : '',
}))));
FORMATIONS.forEach(([, , , , own, name, icon, desc], i) => {
  range(1, STEPS).forEach(level => triggers.push(passive(219101 + i, name, icon, level, STEPS, [[own, level]])));
  texts.push({ key: 219101 + i, desc });
});
write('bufftrigger', triggers);
write('buffdef_desc', texts);

// Bonds: whoever of them is out strikes harder. GeneralRules.BondStrike says by how much.
const BONDS = [
  ['The Gate Watch', [1, 2], 31484], ['Bell, Book and Anvil', [3, 5, 4], 31493], ['Bad Weather', [6, 7, 8], 31494],
];
write('pet_fetter', BONDS.flatMap(([name, members, icon], i) => range(1, STEPS).map(level => ({
  key: (i + 1) * 10000 + level, fetterId: i + 1, fetter_level: level, attributr: pairs([[LIFE, 35 * level], [ATTACK, level > 1 ? 2 : 1]]),
  need_pet_info: members.join(';'), start_name: name, next_id: level < STEPS ? (i + 1) * 10000 + level + 1 : 0, pet_star: level > 1 ? 2 * level - 3 : 0,
  levelup_cost: `${MANUAL};${[2, 4, 6][level - 1]}`, skill_desc: `Whoever of them fights beside you strikes ${10 * level}% harder.`, skill_iconID: icon,
}))));

// Writes the track, tasks and wheels of the boss hunters: `node hunt.mjs`, after a change of the numbers here.
import { into, range } from '../../../../../tools/tables.mjs';

const write = into(import.meta.url);

const TEA = 1014, CUP = 1016, PASS = 5201, GONG = 5202, LOT = 5203, GEAR = 3051, FINE_GEAR = 3052, GRAND_GEAR = 3053, GEMS = 3054;
const KEEN = 3001, MASTER = 3002, SKY = 3003, SADDLECLOTH = 4766, BASKET = 6652, JADE = 19008, GOLD = 19011, MARKS = 19031;
const ELIXIR = 10049, BLESSING = 52001;

// The track: every fifth level has a great prize. Whoever has finished the first goes on with the second, again and again. Blessings
// stay for good, so only the first has them.
const LEVELS = 20, GREAT = 5;
const thing = (item, count) => `${item};${count};0;0`, blessing = level => `${BLESSING};${level};0;1`;
const extras = [thing(LOT, 1), thing(TEA, 1), thing(PASS, 1), thing(KEEN, 5)];
const paid = (level, great) => level % GREAT ? [thing(GONG, 1), extras[level % extras.length]]
  : [great(level / GREAT), thing(GONG, 1), thing(LOT, 3)];
const track = (key, price, grade, great) => ({
  key, price, exp: range(1, LEVELS).map(level => 100 + level * 30).join(';'),
  freeAwards: range(1, LEVELS).map(() => thing(JADE, 20)).join('#'), payAwards: range(1, LEVELS).map(level => paid(level, great).join('|')).join('#'),
  nextId: 2, bigAwardLevel: range(1, LEVELS / GREAT).map(i => i * GREAT).join(';'), nRechargeType: grade,
});
write('BossTargetPrivilege', [track(1, 30, 1236051, blessing), track(2, 68, 1236052, () => thing(GRAND_GEAR, 1))]);

write('bufftrigger', range(1, LEVELS / GREAT).map(level => ({
  key: BLESSING * 1000 + level, name: 'Steady Hand', buff_type_id: BLESSING, buff_level: level, attributecolumn: `32;${level * 10}`, desc: 10,
  icon: 31486, next_level: level < LEVELS / GREAT ? BLESSING * 1000 + level + 1 : 0,
})));
write('buffdef_desc', [{ key: BLESSING, desc: 'Attack +@1 with every level.' }]);

// Tasks of a day: how many, the kind by the function of its page (0: any), from which level, what to read, whose head, the way, and what comes with the marks.
const TABS = [
  ['Every day', [
    [3, 0, 16, 'Defeat 3 bosses of any kind', 1, '1179;1179', TEA], [8, 0, 16, 'Defeat 8 bosses of any kind', 10, '1179;1103', LOT],
    [15, 0, 16, 'Defeat 15 bosses of any kind', 30, '1179;1103', LOT], [1, 1236, 16, 'Defeat a world boss', 16, '1179;1103', LOT],
    [4, 1236, 16, 'Defeat 4 world bosses', 17, '1179;1103', TEA],
  ]],
  ['Lairs', [
    [3, 1179, 16, 'Defeat 3 personal bosses', 20, '1179;1179', LOT], [2, 1104, 19, 'Defeat 2 secret bosses', 26, '1179;1104', PASS],
    [1, 1107, 23, 'Defeat a VIP boss', 22, '1179;1107', LOT], [2, 1302, 27, 'Defeat 2 power bosses', 24, '1179;1302', TEA],
    [1, 123602, 30, 'Defeat a supreme boss', 3, '1179;123602', PASS],
  ]],
  ['Far lairs', [
    [1, 1237, 49, 'Defeat a mount boss', 9, '123800;-1', LOT], [3, 1237, 49, 'Defeat 3 mount bosses', 23, '123800;-1', CUP],
    [1, 1105, 49, 'Defeat a far boss', 2, '1237;1105', LOT], [3, 1105, 49, 'Defeat 3 far bosses', 13, '1237;1105', CUP],
  ]],
];
write('BossTargetTaskPanel', TABS.map(([name, tasks], i) => ({ key: i + 1, level: Math.min(...tasks.map(task => task[2])), name })));
write('BossTargetTask', TABS.flatMap(([, tasks], i) => tasks.map(([times, kind, level, words, head, way, gift], j) => ({
  key: (i + 1) * 100 + j + 1, belongType: i + 1, taskType: kind, level, targetNum: times, awards: `${MARKS};100|${gift};1`, task_desc: words,
  task_icon: `Big_head_Boss_${head}`, open_panel_uid: way,
}))));

// Fourteen prizes with their weights; 1 marks the great ones, whose weight is small.
const WHEELS = [
  ['Hunter\'s wheel', 1, '1;huntprize', [
    [GRAND_GEAR, 1, 2, 1], [KEEN, 5, 12], [TEA, 1, 10], [GOLD, 5000, 14], [GEAR, 1, 12], [GEMS, 1, 10], [PASS, 1, 8], [SKY, 2, 3, 1], [GOLD, 2000, 16], [KEEN, 3, 14],
    [FINE_GEAR, 1, 6], [MASTER, 2, 8], [LOT, 2, 3, 1], [GEMS, 2, 6],
  ]],
  ['Tiger\'s wheel', 3, '2;36004', [
    [SADDLECLOTH, 1, 1, 1], [SKY, 2, 10], [GOLD, 20000, 14], [BASKET, 1, 8], [TEA, 3, 10], [FINE_GEAR, 1, 12], [MASTER, 5, 12], [GRAND_GEAR, 2, 2, 1], [GEMS, 3, 12], [PASS, 2, 10],
    [ELIXIR, 1, 8], [GOLD, 10000, 16], [LOT, 6, 2, 1], [GRAND_GEAR, 1, 6],
  ]],
];
write('BossTargetTreasure', WHEELS.map(([typeName, lots, bigAward, prizes], i) => ({
  key: i + 1, id: i + 1, pond: prizes.map(([item, count, weight, great = 0]) => [item, count, weight, 0, great].join(';')).join('|'),
  consume: `1;${LOT};${lots}|10;${LOT};${lots * 10}`, typeName, bigAward,
})));

// The cards: one opens the first throne hall, the last one all three.
const CARDS = [['Bronze Card', 30, 31110, 'first', 30], ['Silver Card', 68, 31101, 'second', 45], ['Golden Card', 128, 31111, 'third', 65]];
write('BossPrivilege', CARDS.map(([name, price, modelId, hall, level], i) => ({
  key: i + 1, id: i + 1, name, recharge_id: 13521 + i, next_id: i + 1 < CARDS.length ? i + 2 : 0,
  active_award: `19009;${price * 10};0|${GONG};${i + 2};0`, daily_award: `19009;${(i + 1) * 20};0|${TEA};${i + 1};0`, zzboss_can_enter: i + 1, modelId,
  PrivilegeDes: `Opens the ${hall} throne hall, for level ${level}#Its supreme bosses leave Grand Gear Chests#Bound jade and Waking Gongs at once#More bound jade and Strong Tea every day#It never runs out`,
})));

write('RechargeGrade', [
  ...CARDS.map(([name, price], i) => [13521 + i, price, name]), [1236051, 30, 'Hunter\'s Licence'], [1236052, 68, 'Great Hunter\'s Licence'],
].map(([key, rechargePrice, goodsName]) => ({ key, rechargePrice, goodsName, rechargeType: key, productId: `hunt_${key}` })));

import type { Content } from '../Content';
import { reward } from '../goods';
import { homeButton } from '../homeButton';
import { First, hollow, LORDS } from '../lords';
import { goalPass } from './payments';

const LEAVES = 97;
const TRIAL = 95;
/** Numbers of maps, monsters and rows. Those of the trial between servers stand before all others, which keeps them out of it. */
const Id = { trial: 101, place: 9600, beast: 2951, model: 4851, box: 7240, row: 9600, need: 96_000, vault: 12_001 } as const;
const FLOORS = [
  { age: '幼年', level: 20, condition: '' },
  { age: '成年', level: 50, condition: '10' },
  { age: '上古', level: 80, condition: '20' },
] as const;
const BEASTS = ['青龙', '白虎', '朱雀', '玄武'] as const;
const Group = { trial: 60, beast: 61, mounts: 10, sea: 9, warlords: 11, ascension: 46, asura: 47, spirits: 596 } as const;
/** The number of the first floor of the war spirits: by it the game knows them. */
const SPIRIT_FLOOR = 10;
const POINTS = 342;
/** Packs of the beasts, of their vault, of the asura, and of each kind of relic. */
const PACKS = [900_563, 900_564, 900_565, 900_566, 607_013, 900_518, 900_517, 900_560, 900_567] as const;
/** Rewards for fights with the asura's bosses. */
const PASS = { id: 900_519, group: 435 } as const;
const ALWAYS = { timeType: 1, startTime: 1, overTime: 9999, showStartTime: 1, showOverTime: 9999 } as const;

interface Boss {
  name: string;
  level: number;
  at: number;
  /** What it leaves to its owner beside the usual. */
  prize?: string;
}
/** A boss in a hollow of its own: the monster, the map and the way there, all with the same place in their tables. */
function boss(c: Content, { name, level, at, prize }: Boss, alone = false): { monsterId: number; place: number } {
  const strength = 60 + 34 * level ** 1.55;
  const monsterId = Id.beast + at;
  if (!(monsterId in c.tables.monster))
    c.monster(
      {
        id: monsterId,
        name,
        model: Id.model + at,
        head: Id.model + at,
        scale: 160,
        type: 4,
        isBoss: 1,
        bloodY: 116,
        showLevel: level,
        bossDrop: Id.box,
      },
      {
        level,
        hp: Math.round(strength * 5),
        attack: [4 * level, 6 * level],
        defence: Math.round(1.3 * level),
        exp: Math.round(300 + 90 * level ** 1.4),
        fierce: true,
        respawn: 300,
        drops: { 赤晶: 60, 灵羽: 60, ...(prize && { [prize]: 100 }) },
      },
    );
  const place = Id.place + at + (alone ? 50 : 0);
  const size = alone ? 30 : 40;
  c.map(
    { id: place, name: alone ? `${name}试炼` : `${name}之野`, img: place, cls: LEAVES, safe: 0, night: 1, ...(alone && { duplicate: 1 }) },
    {
      ground: hollow(size),
      start: [size / 2, size - 8],
      npcs: [],
      herds: [{ monster: monsterId, x: size / 2, y: size / 2 - 3, radius: 0, count: 1 }],
    },
  );
  c.row('deliver', place, { id: place, showName: name, toMapId: place, showText: `${level}级` });
  return { monsterId, place };
}

/** The holy beasts: two floors each, with a trial behind every floor, and the vault, which opens to who has enough points. */
function writeBeasts(c: Content): void {
  for (const [floor, { level }] of FLOORS.entries())
    c.row('conditions', Id.need + 40 + floor, { conditionType: 1, conditionParam: level, txt: `达到${level}级` });
  for (const [beast, name] of BEASTS.entries())
    for (const [floor, { age, level, condition }] of FLOORS.entries()) {
      const at = FLOORS.length * beast + floor;
      const need = Id.need + at;
      const track = 16 + beast;
      c.row(
        'conditions',
        need,
        condition
          ? { conditionType: 245, conditionParam: `${track}#${condition}#9999`, txt: `${name}血脉${condition}星` }
          : { conditionType: 1, conditionParam: level, txt: `达到${level}级` },
      );
      const one = { name: age + name, level, at, prize: `${name}魂元` };
      const { monsterId, place } = boss(c, one);
      const shown = { monsterId, showRewards: Id.box, condition: need };
      c.row('xingdou', Id.row + at, {
        id: Id.row + at,
        groupId: Group.beast + beast,
        param: floor + 1,
        map: place,
        deliver1: place,
        ...shown,
        showText1: `${['一', '二', '三'][floor]}层 ${age}`,
        Add2Time: 7200,
        belongingAdd2: 1,
      });
      const trial = boss(c, one, true).place;
      c.row('duplicate', trial, {
        id: trial,
        mapId: trial,
        duplicateType: TRIAL,
        totalTime: 600,
        ...shown,
        condition: Id.need + 40 + floor,
        param: beast + 1,
        sequence: floor + 1,
        needitems: `${c.id('item', '赤晶')}#${5 + 5 * floor}`,
      });
    }
  c.row('conditions', Id.need + 20, { conditionType: POINTS, conditionParam: '800#999999', txt: '圣兽积分达到800' });
  for (const [at, [name, type1, condition, txt]] of (
    [
      ['镇库麒麟', 120, '', '周末夜里，麒麟从藏宝之地醒来。先出手的人得归属，归属者得全部掉落。'],
      ['守匣饕餮', 121, Id.need + 20, ''],
    ] as const
  ).entries()) {
    const { monsterId, place } = boss(c, { name, level: 70, at: 20 + at });
    const row = { type: Id.vault + at, type1, type2: 1, condition, typeName: name, txt, showReward: Id.box };
    c.row('bossTiaoZhan', row.type, { ...row, showid: monsterId, deliver: place, mapid: place });
  }
  c.row('global', 630_001, { value: [100, 200, 400, 800].map((point, at) => `${point}#${First.box + at}`).join('&') });
}

/** Floors on which the lords of the land stand: in the trial between servers, with mounts, in the holy domain, in the realm of the asura, in the boundless sea, on the way up, and with the war spirits. */
function writeFloors(c: Content): void {
  let id: number = Id.trial;
  const lord = (groupId: number, param: number | undefined, at: number, more: object = {}): void => {
    const place = at % LORDS.length;
    const facts = { monsterId: First.monster + place, map: First.field + place, deliver1: First.field + place };
    const needs = { condition: First.need + place, showText: `${LORDS[place]!.level}级可挑战` };
    // Operators write these two as texts.
    const texts = { param: param && String(param), map: String(facts.map) };
    c.row('xingdou', id, { id, groupId, ...facts, ...texts, ...needs, showRewards: First.box + place, ...more });
    id++;
  };
  for (const [floor, showText1] of ['前庭', '中庭', '后庭'].entries())
    for (const at of [0, 1, 2]) lord(Group.trial, floor + 1, 2 * floor + at, { showText1, ownerDropCount: 5 });
  id = Id.row + 20;
  for (const at of [0, 1, 2, 3]) lord(Group.mounts, undefined, at);
  for (const at of [2, 3, 4, 5]) lord(Group.mounts, 101, at);
  for (const [set, showText1] of ['风雷', '水火', '日月', '天地', '阴阳'].entries())
    for (const at of [set, set + 1]) lord(Group.mounts, 102 + set, at, { showText1 });
  const buffs = [40_006_001, 4_422_001, 4_453_001, 4_454_001, 4_423_101];
  for (const buff of buffs) c.row('buff', buff, { id: buff, name: '共鸣', icon: 'magic-shield', tipstxt: '两位首领同气连枝，先后现身。' });
  const asura = Id.need + 30;
  c.row('conditions', asura, { conditionType: 245, conditionParam: '14#5#9999', txt: '修罗血脉1阶' });
  c.row('conditions', asura + 1, { conditionType: 317, conditionParam: 20, txt: '魔装总阶数20阶' });
  for (const [floor, showText1] of ['血池', '骨林', '焚天殿', '无间'].entries())
    for (const at of [0, 1, 2])
      lord(Group.asura, floor + 1, floor + at, { showText1, condition: floor < 2 ? First.need + floor : `${asura}&${asura + 1}` });
  c.row('lang', 9911, '修罗魔域有四层，层层有首领。<br>先出手的人得归属，每日次数有限。<br>血脉与魔装越高，能去的地方越深。');
  const attempts = { Add2Time: 7200, belongingAdd2: 1, ownerDropCount: 5 };
  // The fields of the warlords have no veins: nothing is swept there.
  const never = Id.need + 32;
  c.row('conditions', never, { conditionType: 1, conditionParam: 9999, txt: '敬请期待' });
  for (const groupId of [Group.sea, Group.warlords, Group.ascension])
    for (const [floor, showText1] of ['东境', '南境', '西境', '北境'].entries())
      for (const at of [0, 1, 2])
        lord(groupId, floor + 1, floor + at, {
          showText1,
          param1: '3#50',
          ...attempts,
          ...(groupId === Group.warlords && { sweepCondition2: never }),
        });
  for (const [floor, showText1] of ['初阶', '中阶', '高阶', '绝境'].entries())
    for (const at of [0, 1, 2]) lord(Group.spirits, SPIRIT_FLOOR + floor, floor + at, { showText1, ...attempts });
}

/** The places of the villa. */
function writeVilla(c: Content): void {
  const goods = reward(c, '龙骨 1，赤晶 5，灵羽 10，强化石 50');
  const row = (type: number, typeName: string, lords: readonly number[], more: object = {}): void => {
    const field = First.field + lords[0]!;
    const showid = lords.map(at => First.monster + at).join('#');
    c.row('bossTiaoZhan', type, { type, type1: 98, typeName, showid, showReward: goods, deliver: field, mapid: field, ...more });
  };
  const two = { deliver: `${First.field}#${First.field + 1}`, showReward: `${goods}|${reward(c, '狼牙 20，经验丹 2')}` };
  for (const type of [401, 407]) row(type, '跨服圣物', [0], two);
  for (const type of [402, 408]) row(type, '跨服首领', [0, 1, 2]);
  for (const type of [403, 409]) row(type, '跨服魔神', [2, 3, 4, 5, 6]);
  row(405, '蛮荒古城', [4]);
  row(413, '上古首领', [5], { txt: '首领每日正午苏醒，击败后所有参与者均可获得奖励。' });
  row(414, '无尽首领', [6], { txt: '首领倒下后立刻重生，且一次比一次强。' });
  c.row('global', 38_401, { value: '0#0' });
}

export function write(c: Content): void {
  c.row('box', Id.box, {
    items: ['龙骨-1', '赤晶-5', '灵羽-8', '经验丹-2', '强化石-30']
      .map(held => held.replace(/^[^-]+/, name => String(c.id('item', name))))
      .join(';'),
  });
  writeBeasts(c);
  writeFloors(c);
  writeVilla(c);
  for (const [at, id] of PACKS.entries()) {
    const recharge = 9601 + at;
    const rmb = 6 * (at + 1);
    c.row('activitys', id, { id, group: 0, name: '首领礼包', showType: 0, ...ALWAYS });
    c.row('recharge', recharge, { id: recharge, rmb, name: '首领礼包', cost: `${c.id('item', '代金券')}#${rmb}` });
    const pack = {
      id: recharge,
      activityId: id,
      index: 1,
      desc: '首领礼包',
      rmb,
      recharge,
      time: 3,
      reward: reward(c, '赤晶 10，灵羽 20'),
    };
    c.row('purchase', id, { [recharge]: pack });
  }
  c.row('activitys', PASS.id, { ...PASS, name: '魔域奖励', showType: 165, ...ALWAYS });
  Object.assign(c.tables.activitys![PASS.id] as object, goalPass(c, PASS.id));
  homeButton(c, { id: 3040, name: '圣兽', icon: 'sea-dragon', data: '3040', from: 20, move2: 1 });
  homeButton(c, { id: 766, name: '上古战魂', icon: 'horned-skull', data: '766#1#2', from: 40, move2: 1 });
}

import type { Gains } from '../../zone/gains';
import { gainsOf } from '../blessing';
import type { Content } from '../Content';
import { reward } from '../goods';
import { homeButton } from '../homeButton';
import { EVENTS, eventOf } from './events';

/** The fight of the guilds, and the siege between groups of servers: their maps, plays and daily times. */
const FIGHT = { map: 1308, mapType: 33, activity: 138 } as const;
const SIEGE = { map: 1309, mapType: 75, activity: 20 } as const;
/** The castle is fought for on Sundays: a button of the home screen counts down to it, and opens the page that tells of it. */
export const SIEGE_TIME = { weekday: 7, startTime: 20 * 60, overTime: 21 * 60 } as const;
const SIEGE_BUTTON = 63;
const SIEGE_PAGE = 1110;

/** What a score in the fight of the guilds is worth. */
const STAGES: [point: number, goods: string][] = [
  [100, '强化石 10，灵羽 2'],
  [300, '赤晶 2，灵羽 5'],
  [600, '赤晶 5，经验丹 1，灵羽 10'],
  [1000, '龙骨 1，赤晶 10，灵羽 20'],
  [2000, '山君宝箱 1，龙骨 2，赤晶 20'],
];

/** What so many ten thousands for the castle bring, and what the five who give most get. */
const GIFTS: readonly [gifts: number, gains: string, row: Gains][] = [
  [3, '生命 +2000', { attribute: gainsOf({ 生命: 2000 }) }],
  [10, '攻击 +200', { attribute: gainsOf({ 攻击: 200 }) }],
  [20, '防御 +150', { attribute: gainsOf({ 防御: 150 }) }],
  [50, '生命、攻击与防御 +2%', { percentage: gainsOf({ 生命: 200, 攻击: 200, 防御: 200 }) }],
];
const DONORS = ['龙骨-3;赤晶-30;灵羽-20', '龙骨-2;赤晶-20;灵羽-15', '龙骨-1;赤晶-15;灵羽-10', '赤晶-10;灵羽-5', '赤晶-5;灵羽-5'];
const FIRST_BOX = 9750;

/** Who is paid for a siege, and what. */
const SPOILS: [name: string, goods: string][] = [
  ['胜方会长', '山君宝箱 2，龙骨 3，赤晶 30'],
  ['胜方副会长', '龙骨 2，赤晶 20'],
  ['胜方成员', '赤晶 10，灵羽 20'],
  ['参战玩家', '强化石 20，灵羽 5'],
];
/** Between groups of servers there is more to win. */
const CROSS_SPOILS: typeof SPOILS = [
  ['胜方盟主', '山君宝箱 5，龙骨 6，赤晶 60'],
  ['胜方成员', '龙骨 1，赤晶 20'],
];

function writeSpoils(c: Content): void {
  const rows = [...SPOILS, ...CROSS_SPOILS].map(([name, goods], at) => ({
    name,
    reward: reward(c, goods),
    cross: Number(at >= SPOILS.length),
  }));
  c.rows('sbkrewardshow', Object.fromEntries(rows.map((row, at) => [at + 1, row])));
}

/** The points of the castle: whoever stands there long enough takes them. */
const POINTS: [name: string, x: number, y: number][] = [
  ['东城楼', 29, 20],
  ['西城楼', 15, 20],
  ['皇宫', 22, 12],
];
const GUARDS = '断戟残兵';

function writePoints(c: Content): void {
  const castle = c.places.get(SIEGE.map)!;
  // Its result is told like that of an instance.
  c.row('duplicate', SIEGE.map, { id: SIEGE.map, mapId: SIEGE.map });
  for (const [at, [name, x, y]] of POINTS.entries()) {
    const npcid = c.npc({ name, title: name, little: name, depiction: '城头的灯，为守城的人亮着。', model: 4399, dialog: 617 });
    castle.npcs.push({ id: npcid, x, y, dir: 4 });
    c.row('sbkjudian', at + 1, { id: at + 1, name, mapName: name, npcid, posX: x, posY: y, round: 3, time: 10, score: 5 });
    castle.herds.push({ monster: c.id('monster', GUARDS), x, y, radius: 3, count: 1 });
  }
}

function writeGifts(c: Content): void {
  for (const [at, [gifts, gains, row]] of GIFTS.entries())
    c.row('sj', at + 1, { id: at + 1, txt: `捐满 ${gifts} 万：${gains}`, gifts: 10_000 * gifts, ...row });
  for (const [at, goods] of DONORS.entries())
    c.row('box', FIRST_BOX + at, { items: goods.replace(/\p{Script=Han}+/gu, name => String(c.id('item', name))) });
  c.row('global', 135_318, { value: DONORS.map((_, at) => FIRST_BOX + at).join('&') });
  homeButton(c, { id: 464, name: '沙城捐赠', icon: 'coins-pile', data: '464', from: 45, move2: 1 });
}

export function write(c: Content): void {
  writeGifts(c);
  writePoints(c);
  writeSpoils(c);
  const day = { startTime: 0, overTime: 24 * 60 };
  for (const [{ map, mapType, activity }, name, time] of [
    [FIGHT, '行会争霸', day],
    [SIEGE, '沙城争夺', SIEGE_TIME],
  ] as const) {
    c.row('mapPlay', map, { id: map, name, mapType });
    c.row('dailyActivityTime', activity, { id: activity, name, activityType: activity, ...time });
  }
  const page = `536#${EVENTS}#${eventOf(SIEGE_PAGE)}`;
  homeButton(c, { id: SIEGE_BUTTON, name: '沙城争夺', icon: 'castle', data: page, from: 50 });
  for (const [at, [point, goods]] of STAGES.entries()) c.row('gangFightingWNFCReward', at + 1, { point, reward: reward(c, goods) });
  c.rows('lang', {
    2316: '击败场中妖兽获得积分，积分达到后即可领取奖励。<br>每获得一层增益，属性提高三成。',
    6059: '<font color="#ffe066">{0}</font> 占领了沙城，坚守 {1} 分钟即可获得奖励',
    6069: '<font color="#ff0101">{0}</font> 占领了沙城，坚守 {1} 分钟即可获得奖励',
  });
  // The effect over who holds the map of the guild fight; then what holding the castle is worth, and when.
  c.rows('global', { 18105: { value: '384' }, 26605: { value: '10' }, 42310: { value: '720#1200#1260' } });
}

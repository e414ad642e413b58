import type { Content } from '../Content';
import { reward } from '../goods';

const ISLAND = 1310;
const FIELD = 1302;
const WAR = 60;
const SPOILS = 97_400;
const RIFT = { id: 91, name: '时空裂缝', activityType: 713, startTime: 0, overTime: 24 * 60 } as const;

const FLAGS: [name: string, coulour: string, x: number, y: number, goods: string][] = [
  ['观潮旗', '7FDCC0', 28, 20, '强化石 5，灵羽 2'],
  ['听涛旗', 'F4C566', 16, 20, '强化石 10，灵羽 4'],
  ['凌云旗', 'FF9A4A', 22, 14, '赤晶 2，灵羽 8'],
];

/** What the wars on the arenas pay, and their rules. */
export function write(c: Content): void {
  for (const [at, [name, coulour, x, y, goods]] of FLAGS.entries()) {
    const id = at + 11;
    const npcid = c.npc({ name, title: name, little: name, depiction: '旗在风里，谁占着就替谁说话。', model: 4399, dialog: 617 });
    c.places.get(ISLAND)!.npcs.push({ id: npcid, x, y, dir: 4 });
    const place = { npcid, posX: x, posY: y, round: 3, time: 10 };
    c.row('xiandao', id, { id, type: 1, name, mapName: name, coulour, ...place, score: 5 * (at + 1), reward: reward(c, goods) });
  }
  c.row('mapPlay', ISLAND, { id: ISLAND, name: '仙岛', mapType: 37 });
  c.row('box', SPOILS, { items: `${c.id('item', '赤晶')}-10;${c.id('item', '灵羽')}-20;${c.id('item', '强化石')}-30` });
  c.row('duplicate', FIELD, { id: FIELD, mapId: FIELD, duplicateType: WAR, totalTime: 600, tips: '两界原', showRewards: SPOILS });
  c.row('dailyActivityTime', RIFT.id, RIFT);
  c.rows('lang', {
    50013: '站在旗下即为行会夺旗。占有的旗每五秒带来积分，积分到达即可领取奖励。',
    1331: '神魔两营交战。击败敌营得积分，魔族统帅倒下时全营士气大振。',
    50020: '裂缝中有兽王与兽王之王，倒下后按时重现。',
  });
  c.rows('global', {
    18503: { value: '1#2#3' }, // titles of the demon lord, of demons and gods
    44306: { value: '1=2131' }, // the battle of the servers: its reward, the way there, and how much honour a day brings
    44307: { value: '1#1311' },
    431015: { value: '500' },
    350014: { value: '2000#2000' }, // what each layer of bloodlust gives
  });
}

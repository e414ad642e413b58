import type { Content } from '../Content';
import { homeButton } from '../homeButton';
import { bossFacts } from '../monsters';

const AGE = 45_206;
const PLATFORM = 1;
/** Both guilds fight for it in the maze. */
export const MAZE_DRAGON = '迷阵魔龙';

/** The guild war: what it asks for, what it pays, and its rules. */
export function write(c: Content): void {
  const goods = (...list: [string, number][]) => list.map(([name, count]) => `${c.id('item', name)}#${count}`).join('&');
  const pay = (type: number, rank: number, worth: number) => ({
    type,
    rank,
    item: goods(['龙骨', worth], ['赤晶', 6 * worth], ['灵羽', 10 * worth]),
    item2: goods(['赤晶', 3 * worth], ['灵羽', 5 * worth]),
  });
  c.rows('fzRewardConfig', {
    1: Object.fromEntries([1, 2, 3, 4, 5, 6, 7, 8].map(place => [place, pay(1, place, 9 - place)])),
    2: Object.fromEntries([5, 4, 3, 2, 1].map((rank, at) => [at + 1, pay(2, rank, 4 * rank)])),
    3: Object.fromEntries([5, 4, 3, 2, 1].map((rank, at) => [at + 1, pay(3, rank, 2 * rank)])),
    4: { 1: pay(4, 1, 3), 2: pay(4, 2, 1) },
  });
  c.rows('xiandaoreward', {
    1: Object.fromEntries(
      [50, 100, 200, 400].map((param, at) => [at + 1, { id: at + 1, param, reward: goods(['赤晶', at + 1], ['灵羽', 5]) }]),
    ),
  });
  const shares = (...all: number[]) => all.map((share, at) => `${5 - at}#${share}`).join('&');
  const kills = [5, 4, 3, 2, 1].map(worth => goods(['赤晶', 4 * worth], ['灵羽', 5 * worth], ['强化石', 10 * worth])).join('|');
  // The sample server never grows older than a week, and takes part on every day of a month.
  c.row('conditions', AGE, { conditionType: 9, conditionParam: -31, txt: '开服1天' });
  c.rows('global', {
    45203: { value: `${shares(3000, 1500, 500, 200, 100)}|${shares(1500, 800, 250, 100, 50)}` },
    45204: { value: kills },
    45205: { value: String(PLATFORM) },
    [AGE]: { value: String(AGE) },
  });
  c.rows('lang', {
    1606: '每月一届，行会无需报名：报名截止时，按行会战力选出参赛行会。\n\n小组赛：八个行会一组，每日21:30对战一轮，共七轮。胜者得3分。\n小组前四名晋级天榜，五至八名晋级地榜。\n\n世界赛：两日四轮，败者止步。每轮21:30、22:00开战。\n\n每轮先由双方五位高手逐一对决，随后全体成员进入迷阵夺旗。',
    1607: '高手对决\n双方各出五位高手，按出战顺序一对一比试。开战第一分钟内，会长可以更换己方出战顺序。胜一场得一分。',
    1608: '迷阵夺旗\n迷阵中有三面战旗。在旗下站满时间，战旗便归己方，每分钟为行会带来积分。魔龙现身后，持有归属的一方另得积分。\n\n时间结束时积分高者获胜。',
    1609: '小组赛共七轮，八个行会两两对战。\n\n胜场多者名次在前；胜场相同，比较各轮积分之和。轮空的一轮计为胜场。\n\n每轮开战前请提前进入战场。对决奖励与杀敌奖励在每轮结束后由邮件发放。',
  });
  c.monster(
    { name: MAZE_DRAGON, model: 4520, head: 4520, scale: 110, type: 4, isBoss: 1, bloodY: 116 },
    { ...bossFacts(60), respawn: 3600, drops: { 龙骨: 100, 赤晶: 100 } },
  );
  homeButton(c, { id: 85, index: 85, name: '行会争霸', icon: 'castle', data: '331', from: 50, move2: 1 });
}

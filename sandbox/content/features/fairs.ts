import type { Content } from '../Content';
import { type Activity, Counted, writeActivities } from './activity';

/** The group that a button of the home screen opens. */
const FAIRS = 211;
const FIRST = 8200;
const DAYS = ['金创药 20', '回春丹 10', '强化石 20', '灵羽 5', '经验丹 1', '赤晶 3', '龙骨 1，赤晶 10'];
const ALWAYS = 4600;
/** One payment in hundredths counts a step of the page. */
const STEP = 5000;
const PAID = 8;
/** Clothes, a wing and a weapon that the goals lead to. */
const LOOK = '201#101#301#0';

type Goals = NonNullable<Activity['goals']>;
const hunts = (counts: number[], more?: (at: number) => Record<string, unknown>): Goals =>
  counts.map((count, at) => [count, `击败 ${count} 只怪物`, DAYS[(at + 2) % DAYS.length]!, more?.(at)]);
const days = (more?: (at: number) => Record<string, unknown>, shift = 0): Goals =>
  DAYS.map((_, at) => [at + 1, `累计登录 ${at + 1} 天`, DAYS[(at + shift) % DAYS.length]!, more?.(at)]);

/** Fairs: the same goals in all the forms that pages have for them. */
const PAGES: Omit<Activity, 'id' | 'group'>[] = [
  {
    name: '首领福利',
    showType: 19_826,
    description: '山里山外，各有各的好处。',
    counts: Counted.kills,
    goals: ['山里', '山外'].flatMap((pranm, side) =>
      hunts(
        [5, 30, 80].map(count => count + 10 * side),
        () => ({ pranm, type: side + 1, link: '1#549' }),
      ),
    ),
  },
  {
    name: '双份登录礼',
    showType: 19_828,
    description: '每天一份礼，另有一份更重。',
    counts: Counted.logins,
    goals: [...days(at => ({ index: at + 1 })), ...days(at => ({ index: at + 1, cost: 1 }), 3)],
  },
  {
    name: '灯市请柬',
    showType: 34_001,
    description: '灯市今日开张，来者有礼。',
    more: { param2: ALWAYS },
    counts: Counted.logins,
    goals: [[1, '登录即可领取', '新手礼包 1，灵羽 5，强化石 20']],
  },
  {
    name: '步步累充',
    showType: 34_002,
    description: '每满五十元，再送一份。',
    counts: PAID,
    goals: [1, 2, 3, 4].map(step => [step * STEP, `第 ${step} 个五十元`, DAYS[step + 2]!]),
  },
  {
    name: '一轮一礼',
    showType: 34_010,
    description: '领完这一轮，才有下一轮。',
    counts: Counted.kills,
    goals: hunts([5, 20, 50, 100], at => ({ turn: at < 2 ? 1 : 2 })),
  },
  { name: '曲径寻灯', showType: 34_011, description: '弯弯绕绕，尽头有大礼。', counts: Counted.kills, goals: hunts([3, 10, 25, 60, 120]) },
  {
    name: '新衣入梦',
    showType: 34_012,
    description: '攒够了，就换上这一身。',
    more: { param: LOOK },
    counts: Counted.kills,
    goals: hunts([10, 40, 90]),
  },
  { name: '夜市寻宝', showType: 34_016, description: '夜里的集市，只认勤快人。', counts: Counted.kills, goals: hunts([8, 35, 70]) },
  { name: '七日登录', showType: 35_021, description: '连着来七天，最后一天最好。', counts: Counted.logins, goals: days() },
];

export function write(c: Content): void {
  writeActivities(
    c,
    PAGES.map((page, at) => ({ id: FIRST + at, group: FAIRS, ...page })),
  );
}

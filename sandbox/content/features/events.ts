import type { Content } from '../Content';

/** The group that a button of the home screen opens. */
export const EVENTS = 97;
const FIRST = 8_000_000;
/** The activity of a page, by the kind of the page. */
export const eventOf = (page: number): number => FIRST + page;

interface Event {
  page: number;
  name: string;
  description: string;
  more?: Record<string, unknown>;
}

const BOX = 46_020;
const BOXES = ['灵羽-10;强化石-30;回春丹-20', '龙骨-1;赤晶-10;经验丹-2'];

const PAGES: Event[] = [
  { page: 19, name: '冠名之争', description: '', more: { param: `${BOX}#100#${BOX + 1}#500#31` } },
  { page: 18, name: '开区冠名', description: '', more: { param: `${BOX}#100#${BOX + 1}#500#7` } },
  { page: 35_031, name: '一区之名', description: '谁的灯最亮，这片山水就叫谁的名字。', more: { param: `${BOX + 1}#100#7`, param3: 1 } },
];

const words = (c: Content, goods: string): string => goods.replace(/\p{Script=Han}+/gu, name => String(c.id('item', name)));

/** Events that gather players: each has a page of its own. */
export function write(c: Content): void {
  for (const [at, items] of BOXES.entries()) c.row('box', BOX + at, { items: words(c, items) });
  const naming = '充值最多的玩家，可以为这片山水取一个名字。';
  for (const id of [210_010, 210_011, 210_012]) c.row('global', id, { value: naming });
  c.row('global', 210_023, { value: BOX + 1 });
  c.row('activebuttons', 482, { id: 482, group: 3, index: 482, name: '精彩活动', icon: 'party-popper', data: `536#${EVENTS}`, effect: 0 });
  const time = { timeType: 1, startTime: 1, overTime: 30, showStartTime: 1, showOverTime: 30 };
  for (const [index, { page, name, description, more }] of PAGES.entries()) {
    const id = eventOf(page);
    c.row('activitys', id, { id, group: EVENTS, index, name, showType: page, description, ...time, ...more });
  }
}

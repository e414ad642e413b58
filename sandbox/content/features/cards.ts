/*
 * Writes the draw of ten star cards, the ticket it takes and the atlas entry behind each card. A
 * card's position in CARDS fixes its item id, from 500300 on, and its atlas row, from 1 on. CARDS
 * and FIRST_CARD are exported, so reordering the list also moves whatever is built on those
 * positions elsewhere.
 */
import type { Content } from '../Content';
import { homeButton } from '../homeButton';

const DRAW = 500_297;
const HUNT = 10;
export const FIRST_CARD = 500_300;
/** Name, silhouette, grade; the better the card, the rarer. */
export const CARDS: readonly (readonly [string, string, number])[] = [
  ['角木蛟', 'sea-dragon', 5],
  ['亢金龙', 'double-dragon', 6],
  ['心月狐', 'fox', 4],
  ['尾火虎', 'tiger', 4],
  ['房日兔', 'rabbit', 3],
  ['昴日鸡', 'rooster', 3],
  ['星日马', 'horse-head', 2],
  ['虚日鼠', 'rat', 2],
  ['室火猪', 'pig', 1],
  ['轸水蚓', 'snake', 1],
];

/** The draw of star cards, and what each card stands for in the atlas. */
export function write(c: Content): void {
  const ticket = c.item({ name: '星灯券', icon: 'paper-lantern', quality: 4, stack: 999, description: '抽取星卡所需。' });
  for (const [at, [name, icon, grade]] of CARDS.entries()) {
    const id = FIRST_CARD + at;
    // useParam holds the number of the atlas row written next, which ties the item to its entry.
    c.item({ id, name: `${name}·星卡`, icon, quality: grade, stack: 1, useParam: at + 1, description: `${name}的一缕星魂。` });
    // Types go round in fives, so 角木蛟 and 昴日鸡, at positions 0 and 5, both get type 1.
    c.row('tulu', at + 1, { id: at + 1, name, isShow: icon, model: 0, type: 1 + (at % 5), sort: at });
    c.row('jlmj', id, { type: grade });
  }
  // The box borrows the number of the first card as its key; boxes and items are separate tables.
  c.row('box', FIRST_CARD, { items: CARDS.map((_, at) => `${FIRST_CARD + at}-1`).join(';') });
  c.row('fortreasures', DRAW, { type: HUNT, activityId: DRAW, showPriority: 1, showBoxid: FIRST_CARD });
  const always = { timeType: 1, startTime: 1, overTime: 9999, showStartTime: 1, showOverTime: 9999 };
  c.row('activitys', DRAW, { id: DRAW, group: 0, showType: 0, name: '群星抽卡', param: `${HUNT}`, ...always });
  homeButton(c, { id: 419, name: '群星图录', icon: 'black-book', data: '419', from: 45, move2: 1 });
  c.row('global', 82_001, { value: `${DRAW}#${ticket}` });
}

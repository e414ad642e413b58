/*
 * Flattens the nested book of pages, tabs and inner tabs into one numbered table of entries, each
 * unlocked with torn leaves. The leaf item is made first because the costs quote its id.
 */
import type { Content } from '../Content';
import { openAt } from '../steps';

/** The book: first-level pages, their tabs, the tabs below those, and the entries of each. */
const PAGES: readonly (readonly [name: string, tabs: readonly (readonly [name: string, inner: Record<string, string>])[]])[] = [
  [
    '山川',
    [
      ['名山', { 东岳: '晴雪 云海 松涛 石阶', 西岭: '断崖 孤亭 残阳' }],
      ['长河', { 上游: '源泉 浅滩 石桥' }],
    ],
  ],
  [
    '百兽',
    [
      ['林兽', { 走兽: '苍狼 赤狐 山君 白鹿 野猪 黑熊 灰兔', 飞禽: '白鹤 苍鹰 夜枭' }],
      ['水族', { 深潭: '玄龟 锦鲤 青蛟' }],
      ['异兽', { 传闻: '九尾 烛龙 麒麟' }],
    ],
  ],
  ['百工', [['器物', { 市井: '纸灯 油伞 陶埙 木鸢 铜镜' }]]],
];
const ICONS = ['wolf-head', 'fox-head', 'tiger-head', 'turtle', 'eagle-head', 'rabbit', 'horse-head', 'snake'];
const HIGHEST = 5;

/** The collection book. */
export function write(c: Content): void {
  const leaf = c.item({
    name: '图鉴残页',
    icon: 'scroll-unfurled',
    quality: 3,
    stack: 999,
    description: '缺了角的画，认得出是什么。各处首领身上常有。',
  });
  c.refers('tujianIds', 'cost', 'item', 'cost');
  c.refers('tujianIds', 'condition', 'conditions', 'ids');
  let id = 0;
  for (const [i, [banner1, tabs]] of PAGES.entries())
    for (const [j, [banner2, inner]] of tabs.entries())
      for (const [k, [banner3, names]] of Object.entries(inner).entries())
        for (const [at, name] of names.split(' ').entries()) {
          // The number runs on across all pages and feeds the icon and the attributes. An entry
          // added in the middle therefore renumbers and changes those after it; adding at the very
          // end disturbs none.
          id++;
          // The cost starts again at one leaf in each inner tab, while attributes keep growing
          // with id. 苍狼 is entry 11 but first in its tab: one leaf, 1#95|7#4, and a set bonus
          // starting at 1#310. Only the second page, 百兽, gets upgrades and percentages.
          c.row('tujianIds', id, {
            id,
            type: 1,
            page1: i + 1,
            page2: j + 1,
            page3: k + 1,
            banner1,
            banner2,
            banner3,
            name,
            icon: ICONS[id % ICONS.length],
            condition: openAt(1),
            cost: `${leaf}#${1 + at}`,
            attribute: `1#${40 + id * 5}|7#${1 + (id % 4)}`,
            ...(i === 1 && { upgrada: HIGHEST, percentage: '1#10' }),
            suitAttribute: `1#${200 + id * 10}|4#6|5#10`,
            ...(i === 1 && { suitPercentage: '1#30' }),
          });
        }
}

import type { Content } from '../Content';
import { homeButton } from '../homeButton';

const ACTIVITY = 61_201;
const BOX = 61_201;
const WINDOW = 553;

/** Layers of tiles from below: columns, rows, and where the lowest left one lies. */
const LEVELS: [columns: number, rows: number, x: number, y: number][][] = [
  [
    [6, 3, 1.5, 1.5],
    [4, 3, 2.5, 1.5],
  ],
  [
    [7, 6, 1, 0],
    [6, 5, 1.5, 0.5],
    [5, 3, 2, 1.5],
    [3, 1, 3, 2.5],
  ],
];
const KINDS = [4, 7];

/** The daily puzzle: its boards, its reward, and the button that opens it. */
export function write(c: Content): void {
  for (const [at, layers] of LEVELS.entries()) {
    const tiles = layers.flatMap(([columns, rows, x, y], z) =>
      Array.from({ length: columns * rows }, (_, i) => ({ x: x + (i % columns), y: y + Math.floor(i / columns), z })),
    );
    c.row('sheepmap', at + 1, Object.fromEntries(tiles.map((tile, i) => [i + 1, tile])));
  }
  const prize = [
    ['赤晶', 3],
    ['灵羽', 5],
    ['经验丹', 2],
  ] as const;
  c.row('box', BOX, { items: prize.map(([name, count]) => `${c.id('item', name)}-${count}`).join(';') });
  const param = `${BOX}|${KINDS.map((kinds, at) => `${at + 1}#${kinds}`).join('&')}`;
  c.row('activitys', ACTIVITY, { id: ACTIVITY, group: 0, showType: 0, name: '叠牌', param });
  homeButton(c, { id: 612, name: '叠牌', icon: 'rune-stone', data: String(WINDOW), from: 14, move2: 1 });
  const questions = {
    211: '离开后，这一局不会保留。确定离开？',
    212: '将牌槽中最后三张移到一旁？',
    213: '打乱牌面上的所有牌？',
    214: '撤回上一张牌？',
  };
  for (const [id, text] of Object.entries(questions)) c.row('tipsBox', id, { id: Number(id), title: '叠牌', text, buttons: '取 消#确 定' });
}

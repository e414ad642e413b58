import { afterEach, beforeEach, expect, it, test } from 'vitest';
import { Answer } from '../../core/Answer';
import type { CallBack3 } from '../../core/callbacks';
import { gd, uim } from '../../core/live';
import { letTell } from '../../data/letTell';
import { requests } from '../../data/testGame';
import type { DisplayObject } from '../../engine/DisplayObject';
import '../../game/features';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { testWindows } from '../../ui/testWindows';
import { MiniGame, Status, type Tile } from './MiniGame';
import { MiniGamePanel } from './MiniGamePanel';

/** Tiles side by side: no one covers another. */
const flat = (count: number) =>
  Object.fromEntries(Array.from({ length: count }, (_, at) => [at, { x: at % 8, y: Math.floor(at / 8), z: 0 }]));
const tables = {
  sheepmap: { 1: flat(6), 2: flat(3), 3: { 0: { x: 0, y: 0, z: 0 }, 1: { x: 0.5, y: 0.5, z: 1 }, 2: { x: 1.5, y: 0, z: 1 } }, 4: flat(30) },
  activitys: { 61201: { id: 61201, param: '7|1#2&2#1' } },
};

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows(tables);
});
afterEach(() => world.close());

const play = (level: number, kinds: number, types?: number[]): MiniGame => {
  const game = new MiniGame();
  game.level = level;
  game.init(kinds);
  for (const [at, type] of (types ?? []).entries()) game.board[at]!.itemData.type = type;
  return game;
};
const take = (game: MiniGame, tile: Tile): number => {
  game.addRemoveQueue(tile, game.getTypeLastIndex(tile.itemData.type));
  game.removeTriple();
  return game.isOver();
};

it('deals triples evenly, the first kinds more', () => {
  const kinds = play(4, 4).board.map(({ itemData }) => itemData.type);
  expect([1, 2, 3, 4].map(kind => kinds.filter(one => one === kind).length)).toEqual([9, 9, 6, 6]);
});

it('covers what a later tile lies on, but not its neighbours', () => {
  const game = play(3, 1);
  const covered = () => game.board.map(({ itemData }) => itemData.isGray);
  expect(covered()).toEqual([true, false, false]);
  take(game, game.board[1]!);
  expect(covered()).toEqual([false, false]);
});

test.each([
  ['seven without a triple lose', [1, 1, 2, 2, 3, 3, 4], Status.lost],
  ['the seventh that completes a triple does not', [1, 1, 2, 2, 3, 3, 1], Status.playing],
])('%s', (_, types, status) => {
  const game = play(4, 4, types);
  expect(
    [...game.board]
      .slice(0, 7)
      .map(tile => take(game, tile))
      .at(-1),
  ).toBe(status);
});

it('goes on while tiles lie aside, and puts the last tile back once', () => {
  const game = play(2, 1, [1, 2, 3]);
  const [first, second, third] = game.board as [Tile, Tile, Tile];
  take(game, first);
  game.chehui();
  expect([game.board.length, game.removeQueue.length, game.isChehui()]).toEqual([3, 0, false]);
  take(game, first);
  take(game, second);
  game.yichu();
  expect([take(game, third), game.yichuItems.length, game.isYichu()]).toEqual([Status.playing, 2, false]);
  expect([take(game, first), take(game, second)]).toEqual([Status.playing, Status.lost]);
});

it('is won level by level, pays the first victory of a day, and asks before a tool is used', () => {
  const sent = requests(ActivityModel.ins(), 'send144');
  const page = world.open(MiniGamePanel);
  const { game } = page as unknown as { game: MiniGame };
  world.pass(600);
  const { items } = page as unknown as { items: Map<Tile, DisplayObject> };
  /** Takes all tiles of the level, kind by kind. */
  const solve = () => {
    for (const tile of game.board.sort((a, b) => a.itemData.type - b.itemData.type)) {
      world.tap(items.get(tile)!);
      world.pass(200);
    }
  };
  const taken = items.get(game.board[0]!)!;
  world.tap(taken);
  world.pass(200);
  world.tap(taken); // it lies in the tray
  expect([game.board.length, game.removeQueue.length]).toEqual([5, 1]);
  solve();
  uim.hideUIByESC(); // asks first
  letTell(gd.serv, 'day'); // the run goes on over midnight
  expect([game.level, page.txt_level.text]).toEqual([2, '第2关']);
  world.tap(page.btn_mix);
  (world.questions.at(-1)![2] as CallBack3).exec(Answer.AGREE);
  expect(page.btn_mix.enabled).toBe(false);
  solve();
  expect([page.grp_win.visible, sent]).toEqual([true, [['send144', 61201]]]);
  gd.activity.sheepRewardStatus = 1;
  gd.activity.puzzleSolved();
  expect([page.grp_win.visible, game.level, game.isDaLuan()]).toEqual([false, 1, true]);
});

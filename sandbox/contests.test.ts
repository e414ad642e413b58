import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { uim } from '../src/core/live';
import { clock } from '../src/engine/clock';
import type { Stage } from '../src/engine/Stage';
import { UnionModel } from '../src/net/modules/UnionModel';
import { AlertDlgManager } from '../src/ui/AlertDialog';
import { hideAllPopup } from '../src/util/logic/links';
import { all, joinGame, open, pass, press } from './joined';
import { strike } from './zone/fight';
import type { Player } from './zone/Player';
import type { Zone } from './zone/Zone';

const LEVEL = 90;
const Window = { matches: 664, hub: 318, ladder: 590 } as const;

let stage: Stage;
let zone: Zone;
const player = (): Player => zone.online[0]!;

beforeAll(() => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockReturnValue();
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-25T12:00:00Z') });
  ({ zone, stage } = joinGame(true));
  zone.level(LEVEL);
  zone.give('元宝', 100_000);
  UnionModel.ins().send4('听松会', 1, true, 1);
  live(2000);
});
beforeEach(() => {
  AlertDlgManager.ins.destroy();
  hideAllPopup();
  zone.goto(zone.home);
  live(3000);
});
afterAll(() => {
  clock.release();
  vi.useRealTimers();
});

/** Time passes for the zone and for the client. */
function live(ms: number): void {
  for (; ms > 0; ms -= 100) {
    vi.setSystemTime(Date.now() + 100);
    zone.tick();
    pass(2, stage);
  }
}
const tap = (words: string) => press(stage, words);

/** Beats whoever stands there. */
function win(): void {
  const { world } = player();
  for (const foe of world.monsters) {
    if (foe.died) continue;
    foe.hp = 1;
    strike(player(), foe, 10101, zone.now);
  }
}
/** Is beaten by one of them. */
function lose(): void {
  player().hp = 1;
  strike(player().world.monsters.find(foe => !foe.died)!, player(), 10101, zone.now);
}

/** What a result says, whichever way its window says it. */
function verdict(type: number): string | undefined {
  const window = uim.getUI(type) as unknown as
    | Record<'img_own' | 'img_verdict' | 'txt_rank', { caption?: string; text?: string }>
    | undefined;
  return window && (window.txt_rank?.text ?? window.img_verdict?.caption ?? window.img_own?.caption);
}

const inHub = (name: string) => () => {
  open(stage, Window.hub);
  tap(name);
  tap('快速匹配');
};
const matches = () => {
  open(stage, Window.matches);
  tap('战队管理/报名');
  if (all('报名').length) tap('报名');
  hideAllPopup();
  open(stage, Window.matches);
  tap('匹配');
  tap('快速匹配');
};
const ladder = () => {
  open(stage, Window.ladder);
  tap('开始匹配');
};

it.each<[name: string, enter: () => void, result: number, won: string, lost: string]>([
  ['决战云州', matches, 865, '胜', '败'],
  ['王者争霸', ladder, 772, '胜', '败'],
  ['决战海岛', inHub('决战海岛'), 741, '1', '2'],
  ['跨服争霸', inHub('跨服争霸'), 793, '胜', '败'],
  ['勇者峡谷', inHub('勇者峡谷'), 753, '1', '6'],
  ['群雄逐鹿', inHub('群雄逐鹿'), 789, '胜', '败'],
])('%s is won once and lost once, and leads home', (_, enter, result, ...verdicts) => {
  const told = [win, lose].map(fight => {
    enter();
    for (let waited = 0; player().world.id === zone.home && waited < 60; waited++) live(200);
    live(300);
    fight();
    live(3000);
    const said = verdict(result);
    uim.getUI(result)?.closeUI();
    live(3000);
    return [said, player().world.id];
  });
  expect(told).toEqual(verdicts.map(said => [said, zone.home]));
});

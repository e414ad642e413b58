import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd, goLive } from '../core/live';
import { clock } from '../engine/clock';
import { UserModel } from '../net/modules/UserModel';
import { WorldGardenModel } from '../net/modules/WorldGardenModel';
import { NetManager } from '../net/NetManager';
import { heard, requests, testGame } from './testGame';

const DAY = 86_400_000;
const MIDNIGHT = 19_000 * DAY;

let beats: unknown[][];
beforeEach(() => {
  clock.freeze(1000);
  testGame();
  requests(WorldGardenModel.ins(), 'send2');
  beats = requests(UserModel.ins(), 'send9');
});
afterEach(() => {
  gd.serv.stopHeartBeats();
  clock.release();
  vi.restoreAllMocks();
});

it('sends a heartbeat every third second, however often it is started, and none once stopped', () => {
  gd.serv.startHeartBeats();
  gd.serv.startHeartBeats();
  clock.advance(2000);
  expect(beats).toHaveLength(0);
  clock.advance(4000);
  expect(beats).toHaveLength(2);
  clock.advance(3_600_000, 3_600_000); // a pause of the page
  clock.advance(1000);
  expect(beats).toHaveLength(3);
  gd.serv.stopHeartBeats();
  clock.advance(6000);
  expect(beats).toHaveLength(3);
});

it('gives a line up that stays silent for fifteen seconds of a page that runs and is seen', () => {
  const lost = vi.spyOn(NetManager.Instance, 'lose').mockReturnValue();
  const arrived = vi.spyOn(NetManager.Instance, 'arrived', 'get').mockReturnValue(1);
  const run = (seconds: number, frame = 50): void => {
    clock.advance(seconds * 1000, frame);
  };
  gd.serv.startHeartBeats();
  run(14);
  arrived.mockReturnValue(2);
  run(14);
  run(60, 20_000); // three frames, as on a machine that is busy with something else
  goLive({ game: { isActivate: false } as never });
  run(60);
  goLive({ game: { isActivate: true } as never });
  run(14);
  expect(lost).not.toHaveBeenCalled();
  run(2);
  expect(lost).toHaveBeenCalledOnce();
});

it('keeps the server clock and the delay of the last heartbeat', () => {
  const told = heard(gd.serv);
  clock.freeze(400_000);
  gd.serv.heart(1_000_000);
  expect([gd.serv.servertime, gd.serv.networkData]).toEqual([600_000, 0]);
  gd.serv._lastTime = 400_000;
  clock.freeze(400_180);
  gd.serv.heart(1_000_180);
  expect(gd.serv.networkData).toBe(180);
  expect(told).toEqual([['heartbeat'], ['heartbeat']]);
});

it('lets a midnight pass while playing, and catches up a day with each answer after a long absence', () => {
  const { serv, player } = gd;
  Object.assign(serv, { curZeroTime: MIDNIGHT, curWeekDay: 6, openDay: 10, createDay: 4, hefuDay: 3 });
  const told = heard(serv);
  const newDays = (): number => told.filter(([id]) => id === 'day').length;
  serv.heart(MIDNIGHT + DAY - 1);
  expect(newDays()).toBe(0);

  player.shareCount = 5;
  gd.activity.isFirstOpenLim = { 7: true };
  serv.heart(MIDNIGHT + DAY);
  expect([newDays(), serv.curWeekDay, serv.openDay, serv.createDay, serv.hefuDay, serv.curZeroTime]).toEqual([
    1,
    7,
    11,
    5,
    3,
    MIDNIGHT + DAY,
  ]);
  expect([player.shareCount, gd.activity.isFirstOpenLim]).toEqual([0, {}]);

  serv.hefu = true;
  serv.heart(MIDNIGHT + 4 * DAY);
  expect([newDays(), serv.curWeekDay, serv.hefuDay]).toEqual([2, 1, 4]);
  serv.heart(MIDNIGHT + 4 * DAY + 3000);
  serv.heart(MIDNIGHT + 4 * DAY + 6000);
  serv.heart(MIDNIGHT + 4 * DAY + 9000);
  expect([newDays(), serv.curZeroTime]).toEqual([4, MIDNIGHT + 4 * DAY]);
});

it('repeats the platform notice at its interval', () => {
  const { serv, chat } = gd;
  const show = vi.fn();
  Object.assign(chat, { showSpecPlatAnnouce: show, specAnnouceOpen: true, specAnnouceInterval: 60 });
  serv.curZeroTime = MIDNIGHT;
  for (const second of [0, 1, 30, 61.5, 100, 122]) serv.heart(MIDNIGHT + second * 1000);
  expect(show).toHaveBeenCalledTimes(2);
});

import { afterAll, expect, it, vi } from 'vitest';
import type { Cm } from '../config/cm';
import { cm, game, gd, goLive } from '../core/live';
import type { Gd } from '../data/gd';
import { NetManager } from '../net/NetManager';
import { IdleWatch } from './IdleWatch';

const before = { cm, game, gd };
afterAll(() => goLive(before));

const TOWN = 1001;
it.each<[row: string, ends: boolean]>([
  [`60#30#${TOWN}`, true],
  [`60#31#${TOWN}`, false],
  [`60#0#${TOWN}`, false],
  [`60#-5#${TOWN}`, false],
  [`60##${TOWN}`, false],
  [`60#never#${TOWN}`, false],
])('ends the game of who stands still in the safe zone, by "%s": %s', (value, ends) => {
  const reloadGame = vi.fn();
  const player = { level: 10 };
  const serv = { servertime: 0 };
  goLive({
    cm: { global: { 990113: { value } } } as unknown as Cm,
    gd: { player, serv, xunhang: {}, map: { curMapId: TOWN }, arpgInst: { issafe: true } } as unknown as Gd,
    game: { reloadGame } as unknown as typeof game,
  });
  vi.spyOn(NetManager.Instance, 'disconnect').mockReturnValue();
  const watch = new IdleWatch();
  watch.check(5, 5);
  serv.servertime = 30_000;
  watch.check(5, 5);
  expect(reloadGame).toHaveBeenCalledTimes(Number(ends));
});

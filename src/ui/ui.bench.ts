import { median, type OwnFigure } from '../../test/measure';
import { Item } from '../config/item';
import { gd, goLive, uim } from '../core/live';
import { UIData } from '../core/UIData';
import { DataManager } from '../data/DataManager';
import { clock } from '../engine/clock';
import { Stage } from '../engine/Stage';
import { baseLayer } from './MainLayer';
import { UIManager } from './UIManager';

const TIMES = 1000;
const SHARE = 100;
/** The heap itself grows and shrinks a little, and others use the machine. */
const ROUNDS = 5;
const PURCHASE = 853;

/** Opens and closes one window, as often as is asked, and tells how long each time took. */
async function opener(): Promise<(times: number) => number[]> {
  await import('../game/features');
  clock.freeze();
  const stage = new Stage();
  const item = { 2: { [Item.name]: '元宝' }, 7: { [Item.name]: '金锤', [Item.quality]: 5 } };
  const cm = new Proxy({} as never, { get: (_, table) => (table === 'item' ? item : {}) });
  goLive({ mStage: stage, cm });
  DataManager.Instance.init();
  Object.assign(gd.bag, { getCount: () => 500 });
  baseLayer.initContainer(stage);
  UIManager.create().init();
  const argument = new UIData({ buyItem: '7#1', costItem: '2#120', fakeItem: '2#0', maxNum: 99 });
  const once = () => {
    const start = performance.now();
    uim.show(PURCHASE, argument);
    clock.advance(40, 20);
    stage.settle();
    uim.hide(PURCHASE);
    return performance.now() - start;
  };
  return times => Array.from({ length: times }, once);
}

/** How long an opening takes that nothing else on the machine disturbs. */
const undisturbed = (times: number[]): number => times.sort((a, b) => a - b)[times.length / 10]!;

/** The last of a thousand openings against the first ones, after everything has been compiled. */
export async function thousandthOpening(): Promise<OwnFigure> {
  const open = await opener();
  open(TIMES);
  return {
    figure() {
      const thousands = Array.from({ length: ROUNDS }, () => open(TIMES));
      return median(thousands.map(times => undisturbed(times.slice(-SHARE)) / undisturbed(times.slice(0, SHARE))));
    },
    limit: 1.1,
  };
}

/** Bytes that stay for each opening of a window that is closed again. */
export async function keptAfterClosing(): Promise<OwnFigure> {
  const open = await opener();
  const heap = () => {
    (globalThis as { gc?: () => void }).gc?.();
    return process.memoryUsage().heapUsed;
  };
  open(TIMES);
  return {
    figure() {
      const before = heap();
      for (let round = 0; round < ROUNDS; round++) open(TIMES);
      return (heap() - before) / (ROUNDS * TIMES);
    },
    limit: 100,
  };
}

import { feature } from '../../core/features';
import { gd, hm } from '../../core/live';
import type { AnglerData } from '../../ui/AnglerData';
import { entered, hints, open, reset } from '../../ui/hints/hint';
import { Logic } from '../../util/Logic';

const rows = hints({
  checkWarflagHit: { flag: 'warflagHint', on: [596, 'WarflagPanl'], gates: [reset, entered, open(596, 3)], when: () => false },
  checkUpJuLing: { flag: 'julingUp', on: [507], off: 0, gates: [], when: () => hm.checkLevelUpJuLing() },
});

const checks = {
  tianfuHint: false,
  /** Talent classes with an upgrade: 1. The talents mark them while they are asked. */
  tianfuClsHint: {} as Record<number, number>,
  checkTianFuHint(notify = true): void {
    this.tianfuHint = false;
    this.tianfuClsHint = {};
    if (!entered() || !Logic.checkOpenLevel(507, 8)) return;
    this.tianfuHint = !!gd.tianf.checkAllTianFUpgrade();
    if (notify) this.tell('hints');
  },

  feishengHit: false,
  feishengTaskHit: false,
  checkFeiShengHit(): void {
    this.feishengHit = this.feishengTaskHit = false;
    if (!Logic.checkOpenLevel(577, 5)) return;
    this.feishengHit = !!gd.feisheng.checkFeiShengUp();
    this.feishengTaskHit = !!gd.feisheng.checkFeiShengTask();
    this.tell('hints');
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });

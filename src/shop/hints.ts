import type { Cell, Table } from '../config/cm';
import type { JubaoRow, StoreshangguRow } from '../config/rows';
import { cost, setting } from '../config/setting';
import { splitText } from '../config/split';
import { feature } from '../core/features';
import { cm, gd } from '../core/live';
import type { AnglerData } from '../ui/AnglerData';
import { entered, hints, open } from '../ui/hints/hint';
import { isRunning } from '../ui/hints/running';
import { covered } from '../ui/hints/steps';
import { DateUtil } from '../util/DateUtil';
import { Logic } from '../util/Logic';

declare module '../config/rows' {
  interface JubaoRow {
    upgrade?: Cell;
  }
  interface StoreshangguRow {
    sellId?: number;
  }
}

declare module '../config/cm' {
  interface Cm {
    jubao: Table<JubaoRow>;
    /** Offers of the ancient store; those without a price are free. */
    storeshanggu: Table<StoreshangguRow>;
  }
}

const seconds = (): number => DateUtil.serverNow() / 1000;

const rows = hints({
  checkNewFakeVipHint: { flag: 'newFakeVipHint', on: [576], gates: [open(576)], when: () => gd.newFakeVipData.checkHint() },
  checkNewFakeVipHint2: {
    flag: 'newFakeVipHint2',
    on: [577, 'ValdorPanel', 'EquipRoadPanel'],
    gates: [open(577)],
    when: () => gd.newFakeVipData.checkHint(true) || gd.newFakeVipData.checkEquipActive(),
  },
});

/** What fills the ancient store anew before its time. */
export const ancientRefresh = setting(135503, cost);

const checks = {
  jubaoHint: false,
  jubaoUp: false,
  /** Treasure gathering: a level to buy, and treasures to gather today. */
  checkJuBaoHit(notify = true): void {
    this.jubaoHint = this.jubaoUp = false;
    if (!entered() || !Logic.checkOpenLevel(629, 2)) return;
    const { cfgId, count = 0, hasJuBaoPower, juBaoTime = 0 } = gd.jubao;
    this.jubaoUp = covered(cm.jubao[cfgId + 1]?.upgrade, true);
    const isDue = hasJuBaoPower || juBaoTime === 0 || juBaoTime <= seconds();
    this.jubaoHint = isDue && gd.jubao.most > count;
    if (notify) this.tell('hints');
  },

  shangGuHint: false,
  /** The ancient store can be refreshed. */
  miZangRefresh: false,
  checkShangGuHint(): boolean {
    this.miZangRefresh = false;
    if (!Logic.checkOpenLevel(766, 5)) return false;
    this.miZangRefresh = covered(ancientRefresh(), true);
    const isFree = gd.shanggu.listData.some(({ cfgId, state }) => !state && cm.storeshanggu[cfgId] && !cm.storeshanggu[cfgId]?.sellId);
    this.shangGuHint = gd.shanggu.firstOpen || this.miZangRefresh || isFree;
    return this.shangGuHint;
  },

  sm_redtab1: false,
  sm_redtab2: false,
  /** The secret shop offers a refresh: a free one, or one that an item pays. */
  checkSMRed(notify = true): boolean {
    this.sm_redtab1 = false;
    const shop = gd.store.sm_storeData1;
    const row = cm.activitys[shop?.activityId ?? 0];
    if (shop && isRunning(row)) {
      const [, interval, cost] = splitText(row?.param, '|');
      this.sm_redtab1 = (shop.flushTime ?? 0) + Number(interval) <= seconds() || covered(cost);
    }
    if (notify) this.tell('hints');
    return this.sm_redtab1;
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });

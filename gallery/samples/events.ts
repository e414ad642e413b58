import { eventOf } from '../../sandbox/content/features/events';
import { rowsOf } from '../../src/config/cm';
import type { ActivityRow } from '../../src/config/rows';
import { cm, gd, uim } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { clock } from '../../src/engine/clock';
import type { Long } from '../../src/net/Long';
import { samples, scenes } from '../game';

const DAY = 86_400;
const now = (): number => Math.floor(gd.serv.servertime / 1000);

/** The player may name the zone and has paid for the first box. */
function name(): void {
  gd.serv.curZeroTime = gd.serv.servertime;
  const rid = gd.player.uid as unknown as Long;
  const naming = { statue: 0, serverName: '', roleName: '青衫不改', rid, isReward: [], resetTime: now() + 5 * DAY, openDayTime: 0 };
  gd.activity.getZaraGuanming(naming);
  gd.activity.zaraGuanmingMoneyInfo = { dailyRecharge: 68, totalRecharge: 268 };
}

/** The stores of the exchange pages, of which some goods were bought. */
function stock(): void {
  const bought = (storeId: number, dayBuyNum: number) => ({ storeId, dayBuyNum, weekBuyNum: 0, monthBuyNum: 0, lifeBuyNum: dayBuyNum });
  for (const storeClassId of [8801, 8802])
    gd.store.updateStore({ storeClassId, nextFreshTime: 0, storeInfo: [bought(46_200, 1), bought(46_202, 1)] } as never);
}

/** What the server has told before a page opens, by the kind of the page. */
const TOLD: Record<number, (activityId: number) => void> = {
  88: stock,
  312: stock,
  18: name,
  19: name,
  35031: name,
  111: () => {},
  154: () => {},
  155: () => {},
  508: () => {},
  1110: () => {},
  311: activityId => {
    const beanList = rowsOf(cm.change).map((_, at) => ({ cfgId: at + 1, changeCount: at }));
    gd.activity.updateLuxuryExcharge({ activityId, beanList, count: 3 });
  },
  30006: () => {
    gd.player.trialInfo = rowsOf(cm.trial).map(({ id: cfgId }, day) => ({
      ...{ cfgId, hasAllReward: false },
      beans: [0, 1, 2].map(at => ({
        ...{ goalId: 46_300 + 10 * day + at, boxId: 46_020, count: 8 },
        isFinish: !day,
        isTaked: !day && !at,
      })),
    }));
  },
};
for (const [page, tell] of Object.entries(TOLD))
  scenes[`events-${page}`] = () => {
    gd.serv.openDay = 2;
    gd.serv.openTime = gd.serv.servertime - DAY * 1000;
    const { id, group } = cm.activitys[eventOf(Number(page))] as ActivityRow;
    tell(id);
    uim.show(536, new UIData(null, group, id));
    return () => uim.hide(536);
  };

Object.assign(samples, {
  629: () => {
    const itemList = [{ itemId: 63, count: 92_000 }];
    clock.after(100, () => gd.activity.updateDabaoInfo({ activityId: 0, itemList, count: 3, limitCount: 10 }));
    return new UIData();
  },
  640: () => {
    const list = ['青衫不改', '山中人', '一剑霜寒', '月下听蝉'].map((name, at) => ({ name, recharge: 1280 - 300 * at }));
    gd.activity.zaraGuanmingMoneyInfoArr = { recharge: 1280, list };
    clock.after(100, () => gd.activity.sendNotif(966));
    return new UIData();
  },
  651: () => new UIData(),
});

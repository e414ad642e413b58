import { activityOf, PAGES } from '../../sandbox/content/features/packs';
import type { ActivityRow } from '../../src/config/rows';
import { cm, gd, uim } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import type { PurchaseRow } from '../../src/util/conditions/purchase';
import { content, scenes } from '../game';

/** A server on its second day, on which the first pack was bought and the second once. */
function buySome(activity: number): void {
  gd.serv.openDay = 2;
  gd.serv.openTime = gd.serv.servertime - 86_400_000;
  const packs = Object.values((content.tables.purchase?.[activity] ?? {}) as Record<number, PurchaseRow>);
  gd.recharge.PurchaseInfo = Object.fromEntries(packs.slice(0, 2).map(({ id: cfgId }) => [cfgId, { cfgId, count: 1, hasDrawCount: 0 }]));
}

/** Pages of packs by their kind, and what the server has told before they open. */
const TOLD: Record<number, () => void> = {
  467: () => Object.assign((gd.activity.rechargeRewardInfo ??= {}), { [activityOf(467)]: 2 }),
};
for (const { page } of PAGES)
  scenes[`packs-${page}`] = () => {
    const { id, group } = cm.activitys[activityOf(page)] as ActivityRow;
    buySome(id);
    TOLD[page]?.();
    uim.show(536, new UIData(null, group, id));
    return () => uim.hide(536);
  };

import { gd } from '../../core/live';
import { present } from '../../core/present';
import type { In } from '../../net/records';
import type { BagData } from '../BagData';

/** What the server counts beside the bag for other features. */
export const counters = {
  updateExchange(count: In<10040>): void {
    this.exchangeNum = count;
    this.sendNotif(469);
  },
  setRedBag(count: In<10065>): void {
    this.redBagNum = count;
    this.sendNotif(470);
  },
  updateWelfareCard(list: In<10067>): void {
    for (const { type, time } of present(list)) this.welfareCards[type] = time;
  },
  /** Goals of a piece that grows with every kill. */
  changeKillmonster({ lid, goals }: In<10042>): void {
    const entry = this.bagDic[lid.toString()];
    if (entry) entry.goals = goals;
  },
  updateConsumeItemCount({ itemId, count }: In<10072>): void {
    this.consumeItemList[itemId] = count;
    gd.store.sendNotif(116);
  },
  updateAttrItemCount(list: In<10074>): void {
    this.attrItemList = Object.fromEntries(present(list).map(({ itemId, count }) => [itemId, count]));
    this.sendNotif(117);
  },
  setEquipBagInfo(list: In<10078>): void {
    this.equipBag = Object.fromEntries(present(list).map(({ itemId, itemCount }) => [itemId, itemCount]));
    this.sendNotif(1200);
  },
  setZhenYanInfo(list: In<10200>): void {
    this.zhenYanInfo = Object.fromEntries(present(list).map(({ pos, level }) => [pos, level]));
    this.sendNotif(1201);
  },
  setGuaGuaLeTotal(total: In<10203>): void {
    this.guaGuaLeTotal = total.toNumber();
    this.sendNotif(1243);
  },
  updateCompoundCount(list: In<31008>): void {
    this.compoundCountList = Object.fromEntries(present(list).map(({ cfgId, count }) => [cfgId, count]));
  },
  getUpgradeInfo(record: unknown): void {
    this.sendNotif(719, record);
  },
} satisfies ThisType<BagData>;

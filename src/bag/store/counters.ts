import { gd } from '../../core/live';
import { present } from '../../core/present';
import type { In } from '../../net/records';
import type { BagData } from '../BagData';

/** What the server counts beside the bag for other features. */
export const counters = {
  updateExchange(count: In<10040>): void {
    this.exchangeNum = count;
    this.tell('exchanges');
  },
  setRedBag(count: In<10065>): void {
    this.redBagNum = count;
    this.tell('redPackets');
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
    gd.store.rowChanged();
  },
  updateAttrItemCount(list: In<10074>): void {
    this.attrItemList = Object.fromEntries(present(list).map(({ itemId, count }) => [itemId, count]));
    this.tell('pills');
  },
  setEquipBagInfo(list: In<10078>): void {
    this.equipBag = Object.fromEntries(present(list).map(({ itemId, itemCount }) => [itemId, itemCount]));
    this.tell('pouch');
  },
  setZhenYanInfo(list: In<10200>): void {
    this.zhenYanInfo = Object.fromEntries(present(list).map(({ pos, level }) => [pos, level]));
    this.tell('arrayEyes');
  },
  setGuaGuaLeTotal(total: In<10203>): void {
    this.guaGuaLeTotal = total.toNumber();
    this.tell('scratchTotal');
  },
  updateCompoundCount(list: In<31008>): void {
    this.compoundCountList = Object.fromEntries(present(list).map(({ cfgId, count }) => [cfgId, count]));
  },
  /** Something became a better item. */
  getUpgradeInfo(itemId: In<357002>): void {
    this.tell('upgrade', itemId);
  },
} satisfies ThisType<BagData>;

import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { named, setting, texts } from '../../config/setting';
import { splitNum, splitText } from '../../config/split';
import { Answer, agreed } from '../../core/Answer';
import { cellCount } from '../../core/bounded';
import { CallBack3 } from '../../core/callbacks';
import { itemHandling } from '../../core/doors';
import { alerts, cm, gd, ncm } from '../../core/live';
import { present } from '../../core/present';
import type { Long } from '../../net/Long';
import { BagModel } from '../../net/modules/BagModel';
import { MapModel } from '../../net/modules/MapModel';
import type { In } from '../../net/records';
import { keptBy } from '../../ui/item/pieceStates';
import { Html } from '../../util/Html';
import { gainLine, lossLine } from '../../util/itemLines';
import type { BagData } from '../BagData';

/** An entry of a bag beside the main one. */
export type Stack = Omit<In<10085>['list'][number] & object, 'business'> & { business?: number };
export type Inscription = In<10011>['mingWenList'][number] & object;

const INSCRIPTION = 228;
const ANTIQUES = 1200;
const NO_AUTO_USE = 405;
/** What a further cell of the warehouse costs: the item, and how many of it up to which cell. */
const cellCosts = setting(135320, named('item|last cell#count&last cell#count…', texts('|')));
const MOST_IN_TRADE = 10;
/** What the count dialog does: its first argument. */
export const Handling = { store: 1, takeOut: 2, discard: 3, takeFind: 4, trade: 5, devour: 6 } as const;

const keyed = <T extends { lid: Long }>(list: readonly T[]): Record<string, T> =>
  Object.fromEntries(list.map(entry => [entry.lid.toString(), entry]));
const isInscription = ({ mingWenId }: Inscription): boolean => cm.item[mingWenId]?.[Item.useType] === INSCRIPTION;

/** Inscriptions, rune stones, hero cards, antiques and souls have bags of their own; then there are the warehouse and trade. */
export const sideBags = {
  setMingweninfo({ mingWenList }: In<10011>): void {
    this.MingwenList = present(mingWenList).filter(isInscription);
    this.MingWenDic = keyed(this.MingwenList);
    this.tell('inscriptions', true);
  },
  changeMingweninfo({ mingWenList, removedIdList }: In<10010>): void {
    for (const entry of present(mingWenList).filter(isInscription)) this.MingWenDic[entry.lid.toString()] = entry;
    for (const lid of present(removedIdList)) delete this.MingWenDic[lid.toString()];
    this.MingwenList = Object.values(this.MingWenDic);
    this.tell('inscriptions', true);
  },

  updateFuWenData({ runewordList, maxGridCount, emptyGridCount }: In<10069>): void {
    this.fuwenDic = keyed(present(runewordList));
    this.maxFuWenCnt = maxGridCount;
    this.limitFuWenCnt = emptyGridCount;
    this.runesChanged();
  },
  updateFuWenDataChange({ action, runewordList, removedIdList }: In<10068>): void {
    const lines: string[] = [];
    for (const entry of present(runewordList)) {
      const gain = entry.count - (this.fuwenDic[entry.lid.toString()]?.count ?? 0);
      if (gain > 0) lines.push(gainLine(entry.itemId, gain, true));
      if (gain < 0) lines.push(lossLine(entry.itemId, -gain, true));
      this.fuwenDic[entry.lid.toString()] = entry;
      this.checkEquipGet(cm.item[entry.itemId], entry, true, action);
    }
    for (const lid of present(removedIdList)) {
      const entry = this.fuwenDic[lid.toString()];
      if (entry) lines.push(lossLine(entry.itemId, entry.count, true));
      delete this.fuwenDic[lid.toString()];
    }
    ncm.show(lines);
    this.runesChanged();
  },
  runesChanged(): void {
    this.tell('runes');
    gd.angler.checkFuWenEquipHint();
  },
  /** The first stack counts. */
  getFuWenEquipCnt(itemId: number): number {
    return rowsOf(this.fuwenDic).find(entry => entry.itemId === itemId)?.count ?? 0;
  },

  setQunXiongBagInfo({ emptyGridCount, maxGridCount, qunXiongList }: In<10076>): void {
    this.qunXiongEmptyCount = emptyGridCount;
    this.qunXiongMaxCount = maxGridCount;
    const cards = present(qunXiongList);
    this.qunXiongBag = keyed(cards);
    this.qxItemCount = {};
    for (const card of cards) this.changeQXItemCount(null, card);
    this.cardsChanged();
  },
  updateQunXiongBagInfo({ qunXiongList, removedIdList }: In<10075>): void {
    const lines: string[] = [];
    for (const card of present(qunXiongList)) {
      const held = this.qunXiongBag[card.lid.toString()];
      const gain = card.count - (held?.count ?? 0);
      this.changeQXItemCount(held ?? null, card);
      this.qunXiongBag[card.lid.toString()] = Object.assign(held ?? {}, card);
      const isUsed = cm.item[card.itemId]?.[Item.autoUse] === 1 && card.itemId !== NO_AUTO_USE;
      if (gain > 0 && isUsed) this.sendReqUseItem(card.count, card.itemId);
      if (gain < 0) lines.push(lossLine(card.itemId, -gain));
    }
    for (const lid of present(removedIdList)) {
      const held = this.qunXiongBag[lid.toString()];
      if (!held) continue;
      this.changeQXItemCount(held, null);
      delete this.qunXiongBag[lid.toString()];
      lines.push(lossLine(held.itemId, held.count));
    }
    if (lines.length > 0) ncm.show(lines);
    this.cardsChanged();
  },
  /** The zone tells of the hero that has risen by the cards in a message of its own: the red dot waits for both. */
  cardsChanged(): void {
    this.tell('cards');
    gd.angler.immediatelyCheck('checkTuluHint');
  },
  changeQXItemCount(old: Stack | null, card: Stack | null): void {
    for (const [stack, sign] of [[old, -1] as const, [card, 1] as const]) {
      if (!stack) continue;
      const sum = (this.qxItemCount[stack.itemId] ?? 0) + sign * stack.count;
      if (sum > 0) this.qxItemCount[stack.itemId] = sum;
      else delete this.qxItemCount[stack.itemId];
    }
  },

  setSpecBag({ group, maxGridCount, emptyGridCount, list }: In<10085>): void {
    const entries = present(list);
    this.SpecMaxCnt[group] = cellCount(maxGridCount);
    this.SpecEmptyCnt[group] = emptyGridCount;
    this.SpecBagDic[group] = keyed(entries);
    this.SpecBagList[group] = [];
    for (const entry of entries) this.SpecBagList[group]![entry.gridIndex] = entry;
    this.specialChanged(group);
  },
  changeSpecBag({ group, list, removedIdList }: In<10084>): void {
    const held = (this.SpecBagDic[group] ??= {});
    const cells = (this.SpecBagList[group] ??= []);
    const lines: string[] = [];
    for (const entry of present(list)) {
      const lid = entry.lid.toString();
      const before = held[lid];
      const gain = entry.count - (before?.count ?? 0);
      if (before && cells[before.gridIndex] === before) delete cells[before.gridIndex];
      held[lid] = entry;
      cells[entry.gridIndex] = entry;
      if (gain > 0) {
        this.offerSpecial(group, entry, gain);
        lines.push(gainLine(entry.itemId, gain));
      } else if (gain < 0) lines.push(lossLine(entry.itemId, -gain));
    }
    for (const lid of present(removedIdList)) {
      const entry = held[lid.toString()];
      if (!entry) continue;
      delete held[lid.toString()];
      if (cells[entry.gridIndex] === entry) delete cells[entry.gridIndex];
      lines.push(lossLine(entry.itemId, entry.count));
    }
    this.SpecShowArrs[group] = lines;
    if (lines.length > 0) ncm.show(lines);
    this.specialChanged(group);
  },
  /** A better antique or soul can be worn at once, and an antique that isn't opened by itself can be used. */
  offerSpecial(group: number, entry: Stack, gain: number): void {
    const row = cm.item[entry.itemId];
    const worth = row && this.worthOf(row, entry);
    if (worth) this.offerWear(entry, ...worth);
    if (group === ANTIQUES && row && !row[Item.useParam] && !gd.activity.checkAutoOpenAntique()) this.checkTip(row, entry, false, gain);
  },
  /** A delivery between cities, as it was told last. */
  checkLuoyangDeliver(record: In<72002>): void {
    this.cityDelivery = record;
  },
  specialChanged(group: number): void {
    if (group === ANTIQUES) gd.angler.checkAntiqueHit();
    else gd.angler.checkShengHunHint();
    this.tell('special', true);
  },
  getSpecEquipCnt(itemId: number, group: number): number {
    return rowsOf(this.SpecBagDic[group] ?? {}).reduce((sum, entry) => sum + (entry.itemId === itemId ? entry.count : 0), 0);
  },

  storageInfo({ maxGridCount, itemList }: In<10022>): void {
    this.s_maxGridCount = maxGridCount;
    this.storageList = keyed(present(itemList));
    this.tell('warehouse');
  },
  updateStorage({ itemList, removedIdList }: In<10023>): void {
    for (const entry of present(itemList)) this.storageList[entry.lid.toString()] = entry;
    for (const lid of present(removedIdList)) delete this.storageList[lid.toString()];
    this.tell('warehouse');
  },
  updateStorageGridCount(cells: In<10027>): void {
    this.s_maxGridCount = cells;
    this.tell('warehouse');
  },

  /** Into the warehouse, to a cell or (-1) to any; more than one asks how many. */
  storageIn(itemId: number, lid: Long, cell: number, count: number): void {
    if (count > 1) return this.askCount(Handling.store, itemId, lid, cell, count);
    this.updatecck(lid);
    BagModel.ins().send25(lid, cell, count);
  },
  storageOut(itemId: number, lid: Long, cell: number, count: number): void {
    if (count > 1) return this.askCount(Handling.takeOut, itemId, lid, cell, count);
    BagModel.ins().send24(lid, cell, count);
  },
  askCount(handling: number, itemId: number, lid: Long, cell: number | null, count: number): void {
    itemHandling.open(handling, [itemId, lid, cell, count]);
  },

  /** What each side of a trade offers. */
  tradeItemChange(record: In<10030>): void {
    this.tradeItem[record.rid.toString()] = record;
    if (gd.player.uid?.equals(record.rid)) this.myTradeItemByLid = keyed(present(record.itemList));
    this.tell('offers');
  },
  /** Offers more of a stack: a single piece at once, of several the player says how many. */
  offerInTrade(lid: Long, itemId: number, count: number): void {
    if (Object.keys(this.myTradeItemByLid).length >= MOST_IN_TRADE) return;
    if (count > 1) this.askCount(Handling.trade, itemId, lid, null, count);
    else this.offerMore(lid, itemId, count);
  },
  /** The zone wants to know all that is on offer of a stack. */
  offerMore(lid: Long, itemId: number, more: number): void {
    this.sendReqTradeItem(lid, itemId, more + (this.myTradeItemByLid[lid.toString()]?.count ?? 0));
  },
  sendReqTradeItem(lid: Long | undefined, itemId: number, count: number): void {
    if (!lid) return;
    const state = keptBy(lid);
    if (state) ncm.err(`${state}状态的装备无法交易`);
    else BagModel.ins().send29(lid, itemId, count);
  },
  /** Throws a thing away, after a question that the player can do without for the rest of the session. */
  throwAway(itemId: number, lid: Long, count: number): void {
    const row = cm.item[itemId];
    const go = () => this.sendReqGiveUpItem(itemId, lid, count);
    if (!this.showDiscardAlert || keptBy(lid)) return go();
    const name = Html.str(row?.[Item.name] ?? '', Html.getItemColor(row?.[Item.quality] ?? 0));
    const answer = new CallBack3((choice: number) => {
      if (choice === Answer.AGREE_SELECT) this.showDiscardAlert = false;
      if (agreed(choice)) go();
    });
    alerts.showAlert(`确定丢弃 ${name} 吗？`, '', ['取消', '丢弃'], answer, { showClose: true, showselect: true });
  },
  sendReqGiveUpItem(itemId: number, lid: Long, count: number): void {
    const state = keptBy(lid);
    if (state) return ncm.err(`${state}状态的装备无法丢弃`);
    if (count > 1) return this.askCount(Handling.discard, itemId, lid, -1, count);
    this.updatecck(lid);
    MapModel.ins().send46(lid, count);
  },

  /** What each locked cell of the warehouse costs, by its number. */
  initUnlockLibraryData(): void {
    const [item, costs] = cellCosts();
    this.unlockLibraryID = Number(item ?? 0);
    this.gridCostData = {};
    let cell = 1;
    for (const part of splitText(costs, '&')) {
      const [last = 0, cost = 0] = splitNum(part);
      for (; cell <= last; cell++) this.gridCostData[cell] = cost;
    }
  },
  /** Offers as many further cells as the player can pay. */
  onlockLibrary(): void {
    const { unlockLibraryID: item, gridCostData: costs } = this;
    if (!item) return;
    const held = this.getCount(item, true);
    const name = cm.item[item]?.[Item.name] ?? '';
    let cells = 0;
    let total = 0;
    let next = costs[this.s_maxGridCount + 1];
    if (next === undefined) return;
    while (next !== undefined && total + next <= held) {
      total += next;
      next = costs[this.s_maxGridCount + ++cells + 1];
    }
    const unlock = new CallBack3((answer: unknown) => void (agreed(answer) && BagModel.ins().send66(cells || 1)));
    if (cells > 0) {
      const question = `可以增加${cells}个格子,但需要消耗${total}个${name}\n你需要扩展背包吗？`;
      alerts.showAlert(question, '', ['取 消', '确 认'], unlock);
    } else alerts.showAlert(`解锁1个格子需要消耗${next}个${name}\n你的${name}不足`, '', ['确 认'], unlock);
  },
} satisfies ThisType<BagData>;

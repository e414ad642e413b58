import { BigType, Item } from '../../config/item';
import { potions } from '../../config/sharedSettings';
import { notice } from '../../core/Answer';
import { cellCount } from '../../core/bounded';
import {
  bagWindow,
  claimedGains,
  companionChoice,
  cutGains,
  gained as gainedItems,
  ingotGains,
  recoveredGains,
  scratchCard,
} from '../../core/doors';
import { featured } from '../../core/features';
import { isForeignReview } from '../../core/host';
import { cm, gd, ncm, platform, uim } from '../../core/live';
import { present } from '../../core/present';
import { clock } from '../../engine/clock';
import type { Long } from '../../net/Long';
import { BagModel } from '../../net/modules/BagModel';
import { RoleModel } from '../../net/modules/RoleModel';
import type { In } from '../../net/records';
import { keptBy } from '../../ui/item/pieceStates';
import { gainLine, gainVerb, lossLine } from '../../util/itemLines';
import { Logic } from '../../util/Logic';
import type { BagData, ItemEntry } from '../BagData';
import { blindBox } from '../doors';

declare module '../../core/features' {
  interface Contributions {
    /** Items that are used as soon as they come, by their use type, and when. */
    usedAtOnce: Record<number, (param: number) => boolean>;
  }
}

/** Items gained by one change: id -> amount. */
export type Gains = Record<number, number>;

/** Where the store keeps each currency by name. */
const CURRENCIES = {
  1: 'gold',
  499: 'binding_gold',
  2: 'money',
  6: 'binding_money',
  20: 'krb',
  41: 'bind_krb',
  3: 'boss_point',
  7: 'union_gx',
  19: 'fame',
  27: 'sheng_wang',
  61: 'xunbao_source',
  86: 'rongyu',
  107: 'xinfasuipian',
  171: 'tujianJingyan',
  601: 'jingHua1',
  602: 'jingHua2',
  603: 'jingHua3',
  604: 'jingHua4',
  610: 'ngJinghua',
  13: 'honour',
  93: 'fengyin',
  222: 'ItemID_222',
} as const satisfies Record<number, keyof BagData>;
const SEALING = 93;

/** Currencies of which a free and a bound kind are counted together. */
const TOGETHER: Record<number, readonly number[]> = { 1: [1, 499], 499: [1, 499], 2: [2, 6], 6: [2, 6], 20: [20, 41], 41: [20, 41] };

const LISTS = { [BigType.item]: 'itemList', [BigType.equipment]: 'equipList', [BigType.rune]: 'runeList' } as const;

/** What an update brings; the entry stays the same object in its cell. */
const UPDATED = [
  ...(['bind', 'count', 'extraType', 'extraValue', 'itemId', 'time', 'business', 'itemStarBean', 'healStoneBean'] as const),
  ...(['jingLianLevel', 'refineSoulLevel', 'jiPinBean', 'mingWenListBean'] as const),
];

/** Reasons of a change that have a meaning for its display. */
const Action = { blindBox: 887, scratchCard: 962, autoRecycled: 501, cut: 546, compounded: 355, noOffer: 27 } as const;
const MUCK_BOX = 484;
const OPENED_BOX = 45;
const LATE = 572;
/** How long the lines of a change wait for the play before them. */
const LATE_LINES = 3000;
/** Reasons that show their gains in a window beside the lines: its type, and whether it hears the reason. */
const SHOWN_IN: Record<number, [uiType: number, withAction: boolean, report?: number]> = {
  852: [337, false],
  960: [337, false],
  876: [337, true],
  938: [337, true],
  963: [337, true],
  920: [337, true, 4],
  919: [337, true, 14],
  932: [340, true],
};

const NO_AUTO_USE = 405;
const PET_CHOICE = [58808, 58809];
const RUNE_STONE = 12;
const SPECIAL_BAGS = [2001, 1200];
const QUICK_WAIT = 1000;
/** Items that switch their setting on. */
const SWITCHES_ON = { from: 194, to: 197, setting: 1125 };
/** What a build under review uses at once. */
const REVIEW_ITEMS = [90, 4673, 11021, 11031, 11041, 11051, 11061, 11071];

const listOf = (itemId: number): (typeof LISTS)[keyof typeof LISTS] | undefined =>
  LISTS[cm.item[itemId]?.[Item.bigType] as keyof typeof LISTS];

const isPotion = (itemId: number): boolean => potions()[0]?.includes(itemId) ?? false;

const withoutEntry = (list: ItemEntry[], entry: ItemEntry): ItemEntry[] => list.filter(one => one !== entry);

export const hasInscription = ({ mingWenListBean }: ItemEntry): boolean =>
  Object.values(mingWenListBean ?? {}).some(one => (one as { mingWenId?: number } | null)?.mingWenId);

/** Tells in a box what was gained, where the zone wants that (action 134). */
const tellGains = notice<[things: string]>(60);

/** The bag as the server lists it and changes it. The store decides nothing, it shows what came of it. */
export const changes = {
  /** The whole bag. */
  setBagInfo(record: In<10002>): void {
    this.handItems = {};
    this.emptyItemGridCount = record.emptyGridCount;
    const cells = cellCount(record.maxGridCount);
    if (this.maxItemGridCount !== cells) {
      this.maxItemGridCount = cells;
      this.tell('filled');
    }
    this.addGridCount = record.addGridCount;
    this.bagDic = {};
    this.itemCount = {};
    this.coins = {};
    for (const { itemId, count } of present(record.coinList)) {
      this.coins[itemId] = count.toNumber();
      this.updateCoin(itemId, count.toNumber(), false);
    }
    this.tell('money');
    this.itemList = [];
    this.equipList = [];
    this.runeList = [];
    for (const entry of present(record.itemList)) {
      this.changeItemCount(null, entry);
      const list = listOf(entry.itemId);
      if (!list) {
        console.warn('错误的类型', cm.item[entry.itemId]?.[Item.bigType], entry.itemId);
        continue;
      }
      this[list].push(entry);
      this.bagDic[entry.lid.toString()] = entry;
      this.updateHandItem(entry);
    }
    this.readRecycleTables();
    this.foreignSHAutoUse();
    this.tell('items', true);
  },

  /** A change of the bag, with the reason for it. Without `autoUse` nothing that came is used or announced. */
  change(record: In<10003>, autoUse = true, wearNotice = true): void {
    const { action } = record;
    this.showArrs = [];
    // The windows show what came before the bag takes it over.
    if (action === Action.blindBox && blindBox.window) return this.tell('boxOpened', record);
    if (action === Action.scratchCard && scratchCard.window) return this.tell('flags', record);
    const gains: Gains = {};
    const coins = present(record.coinList);
    for (const { itemId, count } of coins) {
      const value = count.toNumber();
      const gain = value - this.getCount(itemId);
      if (gain > 0) gains[itemId] = gain;
      this.coins[itemId] = value;
      this.updateCoin(itemId, value);
    }
    if (coins.length > 0) this.tell('money');
    const items = present(record.itemList);
    const batch: Long[] = [];
    for (const item of items) this.takeItem(item, action, { autoUse, wearNotice, gains, batch });
    if (batch.length > 0) BagModel.ins().send201(batch);
    const removed = present(record.removedIdList);
    for (const lid of removed) this.dropItem(lid);
    const changed = items.length > 0 || removed.length > 0;
    this.emptyItemGridCount = this.maxItemGridCount - Object.keys(this.bagDic).length;
    this.showChange(action, gains, changed);
    this.tryUpdateHandItems();
    this.foreignSHAutoUse();
    this.tell('items', changed);
    this.checkResolved();
    if (action === Action.compounded) this.tell('keys');
    if (changed) this.makeRoom();
  },

  /** A new or changed stack. */
  takeItem(
    item: ItemEntry,
    action: number,
    { autoUse, wearNotice, gains, batch }: { autoUse: boolean; wearNotice: boolean; gains: Gains; batch: Long[] },
  ): void {
    const { itemId } = item;
    const row = cm.item[itemId];
    const list = listOf(itemId);
    if (!row || !list) {
      console.warn('错误的类型', row?.[Item.bigType], itemId);
      return;
    }
    const lid = item.lid.toString();
    const held = this.bagDic[lid];
    const gain = item.count - (held?.count ?? 0);
    this.changeItemCount(held ?? null, item);
    if (held) {
      for (const field of UPDATED) (held[field] as unknown) = item[field];
      this.updateHandItem(held);
      if (gain < 0) this.startWait(held);
    } else {
      this.bagDic[lid] = item;
      this[list].push(item);
      this.updateHandItem(item);
      this.checkEquipGet(row, item, wearNotice, action);
    }
    if (itemId >= SWITCHES_ON.from && itemId <= SWITCHES_ON.to) RoleModel.ins().send23(SWITCHES_ON.setting, true, null, -1, -1);
    if (gain <= 0) return;
    gains[itemId] = (gains[itemId] ?? 0) + gain;
    if (gd.player.TQAutoUse[itemId] && (gd.player.attribute[4101] ?? 0) > 0) batch.push(item.lid);
    else if (autoUse && row[Item.autoUse] === 1 && itemId !== NO_AUTO_USE) {
      if (Logic.check_item_can_be_use(row, item.lid)) this.sendReqUseItem(item.count, itemId);
    } else if (autoUse) this.showArrs.push(gainLine(itemId, gain));
    if (featured('usedAtOnce')[row[Item.useType] ?? 0]?.(Number(row[Item.useParam]))) this.sendReqUseItem(item.count, itemId);
    if (row[Item.autoUse] === 1 && row[Item.useType] === 222 && PET_CHOICE.includes(itemId)) companionChoice.open({ config: row });
    this.checkTip(row, held ?? item, action === Action.noOffer, gain);
  },

  /** A stack that is gone. */
  dropItem(lid: Long): void {
    const entry = this.bagDic[lid.toString()];
    if (!entry) return;
    this.changeItemCount(entry, null);
    const list = listOf(entry.itemId);
    if (list) this[list] = withoutEntry(this[list], entry);
    this.startWait(entry);
    delete this.bagDic[lid.toString()];
    this.removeHandItem(entry);
    this.showArrs.push(lossLine(entry.itemId, entry.count));
  },

  /** After a use, the item's quick key waits for a moment, and its cell pulses. */
  startWait(entry: ItemEntry): void {
    const { itemId } = entry;
    if (itemId in gd.player.itemKeys && cm.item[itemId]?.[Item.cooldown]) {
      this.itemCDs[itemId] = clock.now + QUICK_WAIT;
      gd.player.itemRests(itemId);
    }
    if (this.canUseHandItem(entry.gridIndex) || bagWindow.window) this.storageCostItems(itemId);
  },

  /** Tells what a change brought: in a window, as lines, or both. */
  showChange(action: number, gains: Gains, changed: boolean): void {
    const gained = Object.keys(gains).length > 0;
    if (gained && action === Action.autoRecycled) {
      claimedGains.open(gains);
      return this.tell('changed', changed);
    }
    if (gained && action === Action.cut) return void cutGains.open(gains);
    const lines = this.showArrs;
    if (lines.length === 0) return;
    const show = () => ncm.show(lines);
    if (action === 140 || action === 422) {
      if (this.recyRewardTipsDialog && gained && !recoveredGains.window) recoveredGains.open(gains);
      return;
    }
    if (action === MUCK_BOX) {
      const ingots = Object.fromEntries(Object.entries(gains).filter(([id]) => id === '20' || id === '41'));
      if (Object.keys(ingots).length > 0 && !ingotGains.window) ingotGains.open(ingots);
      return;
    }
    if (action === 134) {
      const verb = gainVerb();
      const texts = lines.flatMap(line => (line.startsWith(verb) ? line.slice(verb.length) : []));
      return void tellGains(texts.join(''));
    }
    if (action === LATE) return void clock.after(LATE_LINES, show);
    if (action === OPENED_BOX) {
      const box = gd.activity.welFareBoxIndex;
      gainedItems.open(gains, ...(box ? [{ showEffectUrl: `openbox/open_box_${box}` }] : []));
    }
    const window = SHOWN_IN[action];
    if (window) {
      const [uiType, withAction, report] = window;
      uim.show(uiType, gainedItems.tell(gains, ...(withAction ? [action] : [])));
      if (report) platform.reportCustomEvent(report);
    }
    show();
  },

  /** Keeps the count by item: one entry of the two may be missing. */
  changeItemCount(old: ItemEntry | null, entry: ItemEntry | null): void {
    const add = ({ itemId }: ItemEntry, count: number) => {
      const sum = (this.itemCount[itemId] ?? 0) + count;
      if (sum > 0) this.itemCount[itemId] = sum;
      else delete this.itemCount[itemId];
    };
    if (old) add(old, -old.count);
    if (entry) add(entry, entry.count);
  },

  /** Sets a currency by its id, and announces the difference. */
  updateCoin(itemId: number, value: number, showLine = true): void {
    const field = CURRENCIES[itemId as keyof typeof CURRENCIES];
    if (!field) return;
    const difference = value - this[field];
    this[field] = value;
    if (showLine && difference > 0) this.showArrs.push(gainLine(itemId, difference, true));
    if (showLine && difference < 0) this.showArrs.push(lossLine(itemId, -difference, true));
    if (itemId === SEALING) gd.angler.checkTianZaiHint();
  },

  get allmoney(): number {
    return this.money + this.binding_money;
  },

  changeAddCount({ addGridCount, emptyGridCount, maxGridCount }: In<10008>): void {
    Object.assign(this, { addGridCount, emptyItemGridCount: emptyGridCount, maxItemGridCount: maxGridCount });
    this.tell('size', addGridCount);
  },

  /**
   * How many of an item or a currency the player holds: the one count of the client. `withBase` adds those of the item it
   * counts as. For equipment, pieces that carry a fused star-arm, an inscription or an enchantment can be left out.
   */
  getCount(itemId: number, withBase = false, withFused = true, withInscribed = true, withEnchanted = true): number {
    const row = cm.item[itemId];
    if (!row) return 0;
    const kind = row[Item.kind] ?? 0;
    if (kind === RUNE_STONE) return this.getFuWenEquipCnt(itemId);
    if (SPECIAL_BAGS.includes(kind)) return this.getSpecEquipCnt(itemId, kind);
    if (row[Item.bigType] === BigType.currency) {
      const kinds = (withBase && TOGETHER[itemId]) || [itemId];
      return kinds.reduce((sum, id) => sum + (this.coins[id] ?? 0), 0);
    }
    const base = row[Item.base];
    const other = withBase && base && base !== itemId ? base : 0;
    if (row[Item.bigType] !== BigType.equipment || (withFused && withInscribed && withEnchanted)) {
      const counts = itemId in this.qxItemCount ? this.qxItemCount : this.itemCount;
      return (counts[itemId] ?? 0) + (counts[other] ?? 0);
    }
    if (!this.itemCount[itemId]) return this.itemCount[other] ?? 0;
    // Red dots count through thousands of recipes: no list is made here.
    let free = this.itemCount[other] ?? 0;
    for (const entry of this.equipList)
      if (
        entry.itemId === itemId &&
        (withFused || !this.getStarArmId(entry.extraType, entry.extraValue)) &&
        (withInscribed || !hasInscription(entry)) &&
        (withEnchanted || !this.getMohunId(entry.extraType, entry.extraValue))
      )
        free += entry.count;
    return free;
  },

  /** Pieces without upgrades in the bag, and the worn one of the same kind. */
  getBodyOrBagItemNum(itemId: number): number {
    const row = cm.item[itemId];
    const held = this.freeCount(itemId);
    const worn = row?.[Item.bigType] === BigType.equipment && gd.player.equipInfo[row[Item.slot] ?? 0];
    if (!row || !worn || this.getMohunId(worn.extraType, worn.extraValue) || hasInscription(worn as unknown as ItemEntry)) return held;
    return held + Number(worn.itemId === itemId || (!!row[Item.base] && worn.itemId === row[Item.base]));
  },

  /** The first piece of a kind that may be used up: neither fused nor kept by a state. */
  getEquipByItemId(itemId: number): ItemEntry | null {
    const isFree = (entry: ItemEntry) => !this.getStarArmId(entry.extraType, entry.extraValue) && !keptBy(entry.lid);
    return this.equipList.find(entry => entry.itemId === itemId && isFree(entry)) ?? null;
  },

  /** The quick bar takes its entries' cells at the end of the bag. */
  canUseHandItem(gridIndex: number): boolean {
    return gridIndex >= this.handItemGridStartIndex;
  },
  updateHandItem(entry: ItemEntry): void {
    if (this.canUseHandItem(entry.gridIndex)) this.handItems[entry.gridIndex] = entry;
  },
  removeHandItem(entry: ItemEntry): void {
    if (this.handItems[entry.gridIndex] !== entry) return;
    delete this.handItems[entry.gridIndex];
    this.costHandItemId = entry.itemId;
    this.handItemEmptyGridIndex = entry.gridIndex;
  },
  /** A quick-bar cell whose stack was used up gets the next stack of the same item. */
  tryUpdateHandItems(): void {
    const next = this.itemList.find(entry => entry.itemId === this.costHandItemId && !this.canUseHandItem(entry.gridIndex));
    if (next) BagModel.ins().send33(next.lid, this.handItemEmptyGridIndex);
    else if (isPotion(this.costHandItemId) && !Object.values(this.handItems).some(({ itemId }) => isPotion(itemId)))
      this.tell('handItems', true);
    this.costHandItemId = this.handItemEmptyGridIndex = Number.NaN;
  },
  /** Whether an item was used since its cell was drawn last: each use lets it pulse once. */
  checkIsCostByItemId(itemId: number): boolean {
    const wasUsed = this.costItemIds.includes(itemId);
    if (wasUsed) this.costItemIds = this.costItemIds.filter(one => one !== itemId);
    return wasUsed;
  },
  storageCostItems(itemId: number): void {
    if (!this.costItemIds.includes(itemId)) this.costItemIds.push(itemId);
  },

  /** A build under review has no use for these. */
  foreignSHAutoUse(): void {
    if (!isForeignReview()) return;
    for (const { itemId, count } of this.itemList) if (REVIEW_ITEMS.includes(itemId)) this.sendReqUseItem(count, itemId);
  },

  updatecck(lid: Long): void {
    this.nowcck = lid;
  },
} satisfies ThisType<BagData>;

import type { Cell } from '../../config/cm';
import { BigType, Item, type ItemRow } from '../../config/item';
import { numbers, setting } from '../../config/setting';
import { splitNum, splitText } from '../../config/split';
import { demonBookPiece, rebirthHub } from '../../core/doors';
import { cm, gd } from '../../core/live';
import type { Long } from '../../net/Long';
import { homePlaces } from '../../ui/homePlaces';
import { turns } from '../../ui/turns';
import { CommonUtils } from '../../util/CommonUtils';
import type { AtlasRow } from '../../util/conditions/growth';
import { Logic } from '../../util/Logic';
import type { BagData } from '../BagData';

/** An item that came into one of the bags. */
export interface Gained {
  lid: Long;
  itemId: number;
  count: number;
}

/** A notice at the side of the screen that offers to use or wear an item. */
export interface OfferNotice {
  readonly entry: Gained;
  /** The home screen hides it together with itself. */
  visible: boolean;
  /** Of several that come together one is offered, the others wait. */
  hasTurn: boolean;
  dispose(): void;
}

/** What opens the notices: the feature's windows put themselves here. */
export const notices: {
  use?: (entry: Gained, gain: number) => OfferNotice;
  wear?: (entry: Gained, gain: number | null, owner: Long | null) => OfferNotice;
} = {};

/** The items that are offered for use as soon as the player gets them. */
const worthUsing = setting(9701, numbers());
const IN_LEVELS = 10;
const ASKS_HINT = 283;
const AUTO_USES = 4101;
/** A change after which nothing is offered to wear. */
const NO_WEAR = 697;

/** Offers what is worth using or wearing as soon as the player gets it. */
export const offers = {
  /** A stack that grew: offers to use it. */
  checkTip(row: ItemRow, entry: Gained, quiet: boolean, gain: number): void {
    if (quiet || row[Item.bigType] !== BigType.item || (row[Item.level] ?? 0) > gd.player.level) return;
    if (row[Item.career] && row[Item.career] !== gd.player.career) return;
    if (this.isWorthUsing(row, entry.itemId)) this.showViewShow(entry, gain);
  },
  isWorthUsing(row: ItemRow, itemId: number): boolean {
    const suits = Logic.itemConditon(row);
    if (worthUsing().includes(itemId)) {
      const [from = 0, to = Number.POSITIVE_INFINITY] = splitNum(splitText(row[Item.useParam], ';')[0]);
      const isDue = row[Item.useType] === IN_LEVELS ? gd.player.level >= from && gd.player.level <= to : suits;
      if (isDue) return true;
    }
    const isUsedAnyway = gd.player.TQAutoUse[itemId] && (gd.player.attribute[AUTO_USES] ?? 0) > 0;
    if (row[Item.quickUse] !== 1 || isUsedAnyway) return false;
    return row[Item.useType] === ASKS_HINT ? Logic.checkBagItemHint(row) : suits;
  },
  /** One notice for each item: one that is open already takes the news. */
  showViewShow(entry: Gained, gain: number): void {
    if (this.ViewShowId[entry.itemId]) return this.tell('gained', { id: entry.itemId, addc: gain, item: entry });
    const notice = notices.use?.(entry, gain);
    if (!notice) return;
    this.ViewShowId[entry.itemId] = true;
    this.useItemNotices.push(notice);
  },
  /** A notice of this kind is gone. */
  closeViewShow(notice: OfferNotice): void {
    delete this.ViewShowId[notice.entry.itemId];
    this.useItemNotices = this.useItemNotices.filter(one => one !== notice);
  },

  /** A new piece: offers to wear it when it is better than the worn one. */
  checkEquipGet(row: ItemRow | undefined, entry: Gained, wearNotice: boolean, action: number): void {
    if (!row || !wearNotice || action === NO_WEAR || row[Item.bigType] !== BigType.equipment) return;
    const slot = row[Item.slot] ?? 0;
    if (Logic.conditionShenEquip(slot)) return;
    const worth = this.worthOf(row, entry);
    if (worth) this.offerWear(entry, ...worth);
  },
  /**
   * What wearing a piece gains, and who would wear it; nothing for a piece that isn't better, or that the player has laid down.
   * Where the rank decides, no gain is named.
   */
  worthOf(row: ItemRow, entry: Gained): [gain: number | null, owner?: Long | null] | null {
    if (gd.player.hasWorn(entry.lid)) return null;
    const slot = row[Item.slot] ?? 0;
    const isSpirit = Logic.isZLEquip(slot) || Logic.isZLEquip1(slot);
    if (!isSpirit && !Logic.itemConditon(row)) return null;
    const worth = CommonUtils.gainNow(entry);
    return worth && isSpirit ? [1, null] : worth;
  },
  /** One notice shows, the others wait for their turn. */
  offerWear(entry: Gained, gain: number | null = null, owner: Long | null = null): void {
    const notice = notices.wear?.(entry, gain, owner);
    if (!notice) return;
    notice.hasTurn = this.wearEquipTipsArr.length === 0;
    this.wearEquipTipsArr.push(notice);
  },
  /** The bag's pieces may have become worth wearing. */
  checkAllEquip(): void {
    for (const entry of [...this.equipList]) this.checkEquipGet(cm.item[entry.itemId], entry, true, 0);
  },
  /** Shows the next notice that is still right, and drops those that aren't. */
  updateWearEquipTipsInfo(): void {
    for (const notice of [...this.wearEquipTipsArr]) {
      const row = cm.item[notice.entry.itemId];
      if (row && this.worthOf(row, notice.entry)) {
        notice.hasTurn = true;
        return;
      }
      notice.dispose();
    }
  },
  removeCurWearEquipTips(notice: OfferNotice): void {
    this.wearEquipTipsArr = this.wearEquipTipsArr.filter(one => one !== notice);
  },
  /** The home screen hides the notices together with itself. */
  someTipsShowOrHinde(show: boolean): void {
    for (const notice of this.useItemNotices) notice.visible = show;
    const [first] = this.wearEquipTipsArr;
    if (first) first.visible = show;
    if (show) homePlaces.makeWay(); // some have no room
  },

  /** A piece of the demon catalogue can be had: offered once. */
  checkMoWuJiActive(row: AtlasRow & { condition2?: Cell }): void {
    if (gd.tujian.checkTuJianState(row) || !Logic.checkCondition(row.condition2)) return;
    this.tell('suits', row);
    if (!this.xiangyaopuTips || this.offeredEntries.has(row.id)) return;
    turns.offer(demonBookPiece, () => {
      if (gd.tujian.checkTuJianState(row) || rebirthHub.window) return undefined;
      this.offeredEntries.add(row.id);
      return demonBookPiece.open(row);
    });
  },
} satisfies ThisType<BagData>;

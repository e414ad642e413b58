import type { Cell, Table } from '../../config/cm';
import { Item } from '../../config/item';
import { lists, named, numbers, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { cm } from '../../core/live';
import { present } from '../../core/present';
import { clock } from '../../engine/clock';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';
import type { FreeUse, PlayerData } from './PlayerData';

declare module '../../config/cm' {
  interface Cm {
    monthCard: Table<MonthCardRow>;
  }
}

export interface MonthCardRow {
  group?: number;
  model?: Cell;
  /** Items used by themselves while the card is held. */
  use?: Cell;
  /** The card opens the recycle window. */
  recovery?: number;
}

declare module '../../config/rows' {
  interface BuffRow {
    parameter?: Cell;
    /** Milliseconds until the buff can come again. */
    cdTime?: number;
  }
}

/** The slots of the dragon pattern: each item frees the use of another one. */
const DRAGON_SLOTS = [301, 302, 303, 304, 305, 306];
const LOOK_AGAIN = 500;
/** The pieces whose things have this index look as if they had this quality. */
const extraQuality = setting(990114, named('index#quality', numbers()));
const PICK_UP_PET = 87;
const PICK_UP_PET2 = 90;
const AUTO_USE_CARD = 31;
const REST_OF_PICK_UP = 1800;

const seconds = (): number => DateUtil.serverNow() / 1000;

/** Which buff (`buff`) tells that a player has a privilege card (`monthCard`). */
const cardBuffs = setting(37201, lists('&', named('card#buff', numbers())));

/** Free use of items, privilege cards, and special items in use. */
export const privileges = {
  /** Finds which items may be used for nothing, by what is worn. */
  checkNotCostBuff(): void {
    const free: Record<number, FreeUse> = {};
    for (const slot of DRAGON_SLOTS) {
      const buffId = Number(this.equipInfo[slot]?.config?.[Item.buffs] ?? 0);
      const buff = cm.buff[buffId];
      if (!buff) continue;
      const itemId = Number(buff.parameter);
      free[itemId] = this.lwBuffStaticByItemid[itemId] ?? { buffId, endTime: 0, cdEndTime: seconds() + (buff.cdTime ?? 0) / 1000 };
    }
    this.lwBuffStaticByItemid = free;
    this.tell('buffTime');
    this.checkMinBuffTime();
  },

  /** Ends what has run out, and finds when to look again. */
  checkMinBuffTime(): void {
    const now = seconds();
    const coming: number[] = [];
    let changed = false;
    for (const free of Object.values(this.lwBuffStaticByItemid)) {
      if (free.endTime > now) coming.push(free.endTime);
      else if (free.endTime > 0) {
        free.endTime = 0;
        changed = true;
      }
      if (free.cdEndTime > now) coming.push(free.cdEndTime);
      else if (free.cdEndTime) {
        free.endTime = -1;
        free.cdEndTime = 0;
        changed = true;
      }
    }
    this.minBuffTime = coming.length > 0 ? Math.min(...coming) : 0;
    if (this.minBuffTime) this.updateLwBuffTime();
    if (changed) this.tell('buffTime');
  },

  /** Looks twice a second until the next time has come. */
  updateLwBuffTime(): void {
    this.lwBuffTimeId ||= clock.every(LOOK_AGAIN, () => this.updateLwBuffTime());
    if (seconds() < this.minBuffTime) return;
    clock.cancel(this.lwBuffTimeId);
    this.lwBuffTimeId = 0;
    this.checkMinBuffTime();
  },

  getExpBuff(value: number): void {
    const on = value !== 0;
    if (on === this.isExpBuff) return;
    this.isExpBuff = on;
    this.tell('buff');
  },

  initTQData(list: In<28001>): void {
    this.TQFlag = false;
    this.needCheckAutoTakeBackHero = true;
    this.TQData = {};
    for (const card of present(list)) this.holdCard(card);
    this.tell('privileges');
    for (const itemId of splitNum(cm.monthCard[AUTO_USE_CARD]?.use, '&')) this.AutoUseItems[itemId] = true;
    this.TQGlobel = Object.fromEntries(cardBuffs());
  },

  changeTQData(card: In<28003>): void {
    this.needCheckAutoTakeBackHero = true;
    this.holdCard(card);
    this.tell('privilege');
  },

  /** Keeps a card and marks the items that are used by themselves because of it. */
  holdCard(card: { cardId: number }): void {
    this.TQData[card.cardId] = card;
    for (const itemId of splitNum(cm.monthCard[card.cardId]?.use, '&')) this.TQAutoUse[itemId] = true;
  },

  /** The highest held card that has a level of its own; 0 for none. */
  getMaxGMTQ(): number {
    return Math.max(
      0,
      ...Object.keys(this.TQGlobel)
        .map(Number)
        .filter(cardId => this.TQData[cardId]),
    );
  },

  UpdateUsedAttrItemList(list: In<10090>): void {
    this.useSpeItemList = present(list);
    this.tell('attributeItems');
    for (const { itemId, expiredTime } of present(list)) {
      if (itemId === PICK_UP_PET) {
        this.petOverTime = expiredTime;
        if (this.shiquState !== 2) this.shiquState = 1;
      }
      if (itemId === PICK_UP_PET2) {
        this.shiquState = 2;
        return;
      }
    }
  },

  UpdateAttrItemBySubtype(list: In<10091>): void {
    const [index, quality] = extraQuality();
    for (const { subtype, itemBean } of present(list)) {
      const items = present(itemBean);
      this.useSpeItemList2[subtype] = items;
      if (quality !== undefined && items.some(item => item.index === index)) this.subtypeQuality[subtype] = quality;
    }
  },

  UpdateMapTeQuanItemList(list: In<73057>): void {
    this.tequanItemList = list;
  },

  UpdateFlagItemUseList(list: In<8086>): void {
    this.flagItemUseList = present(list);
    this.tell('flagItems');
  },

  /** The call of the dragon god: whether it runs and until when. */
  setShenlong(record: In<8047>): void {
    this.slBuff = record;
  },

  /** Whether the pet picks up drops now. */
  autoPet(): boolean {
    return seconds() < this.petOverTime || (this.attribute[1002] ?? 0) > 0;
  },

  autoPet2(): boolean {
    return this.petOverTime2 + REST_OF_PICK_UP > seconds();
  },
} satisfies ThisType<PlayerData>;

import type { Cell } from '../config/cm';
import { Item } from '../config/item';
import type { MonsterRow } from '../config/rows';
import { splitNum } from '../config/split';
import { notice } from '../core/Answer';
import { purchase } from '../core/doors';
import { cm, emIns, gd, ncm } from '../core/live';
import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';
import { MapModel } from '../net/modules/MapModel';
import { ShangguModel } from '../net/modules/ShangguModel';
import type { In } from '../net/records';
import type { Entity } from '../scene/Entity';
import { CommonUtils } from '../util/CommonUtils';
import { Html } from '../util/Html';

declare module '../data/gd' {
  interface Gd {
    cangbaotu: CangBaoTuData;
  }
}

/** Whether a spot can be gathered now. */
const Pick = { dig: 1, never: 0, dear: -1, gather: -2, over: -4 } as const;

const ANCIENT_MAP = 310001;
const GATHER = 1;
const SHOP_ROW = 23;
/** Tells what was dug up with a treasure map. */
const tellFinds = notice<[things: string]>(69);

/** Digging with treasure maps: each further dig of a map may cost something. */
export class CangBaoTuData extends DataBase {
  override readonly news = ['changed'] as const;

  /** The map that is being dug with, and the spots that it has dug. */
  bookItemid = 0;
  bookDugIndexs: number[] = []; // places where the player has dug already
  /** How many digs the day still has. */
  cbtLeftCount = 0;
  /** 1 once the boss of the instance is dead. */
  cbtBossState = 0;

  getDugBookInfo({ cbtLeftCount, ...book }: In<71013>): void {
    this.cbtLeftCount = cbtLeftCount;
    this.changeDugBook(book);
  }
  changeDugBook({ bookItemid, bookDugIndexs }: In<71014>): void {
    Object.assign(this, { bookItemid, bookDugIndexs: present(bookDugIndexs) });
    this.tell('changed');
  }
  getCbtBossState(state: In<71021>): void {
    this.cbtBossState = state;
    this.tell('changed');
  }
  clear(): void {
    Object.assign(this, { bookItemid: 0, bookDugIndexs: [], cbtBossState: 0 });
  }

  /** What the next dig with the present map costs; none after the last one. */
  private get next(): { cost?: Cell } | undefined {
    return cm.baotucost[this.bookItemid]?.[this.bookDugIndexs.length + 1];
  }
  private get missing(): number {
    const [item = 0, count = 0] = splitNum(this.next?.cost);
    return item ? Math.max(0, count - gd.bag.getCount(item, true)) : 0;
  }

  checkCanPick(_row: MonsterRow, entity: Entity | undefined): number {
    if (!entity || !CommonUtils.checkIsCJ(entity as never)) return Pick.never;
    if (gd.map.curMapId === ANCIENT_MAP) return Pick.dig;
    if (!this.bookItemid) return Pick.gather;
    if (!this.next) return Pick.over;
    return this.missing > 0 ? Pick.dear : Pick.dig;
  }

  /** The player touches a spot. True when a dig was asked for. */
  sendCaiji(entityId: Long, row: MonsterRow): boolean {
    const pick = this.checkCanPick(row, emIns.getEntity(entityId.toString()));
    if (pick === Pick.over) ncm.err('次数不足');
    if (pick === Pick.dear) purchase.open({ storeId: SHOP_ROW, initNum: this.missing });
    if (pick !== Pick.dig && pick !== Pick.gather) return false;
    gd.arpgInst.miningTargetUid = entityId;
    if (pick === Pick.dig && gd.map.curMapId === ANCIENT_MAP) ShangguModel.ins().send6(row.id, entityId);
    else MapModel.ins().send41(GATHER, entityId);
    return pick === Pick.dig;
  }

  getReward(list: In<71022>): void {
    const lines = present(list).map(({ itemId, count }) => {
      const row = cm.item[itemId];
      return `\n${Html.str(row?.[Item.name] ?? '', Html.getItemColor(row?.[Item.quality] ?? 0))}X${count}`;
    });
    tellFinds(lines.join(''));
  }
}

import { type Cell, rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { cellCount } from '../../core/bounded';
import { cm, gd, ncm } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { RoleSetting } from '../../data/player/settings';
import type { Long } from '../../net/Long';
import type { In } from '../../net/records';
import { gainLine, lossLine } from '../../util/itemLines';
import { Logic } from '../../util/Logic';

declare module '../../data/gd' {
  interface Gd {
    gossip: GossipData;
  }
}

declare module '../../tips/rows' {
  interface GossipRow {
    /** What it costs to reach the level. */
    cost?: Cell;
    /** "currency#amount" that a piece of this level yields beside its own worth. */
    showhuishou?: Cell;
  }
}

/** One of the eight positions. */
export interface BaguaPosition {
  subtype: number;
  isLock: boolean;
  lid: Long;
  itemId: number;
  intensifySize: number;
}

/** A piece in the piece bag. */
export interface BaguaPiece {
  gridIndex: number;
  lid: Long;
  itemId: number;
  intensifySize: number;
}

export const POSITIONS = [1, 2, 3, 4, 5, 6, 7, 8];

const kindOf = ({ itemId }: { itemId?: number }): number => cm.item[itemId ?? 0]?.[Item.slot] ?? 0;
const gradeOf = ({ itemId }: { itemId?: number }): number => cm.item[itemId ?? 0]?.[Item.step] ?? 0;

/** The eight-trigram pieces: worn ones, their bag and what is resolved by itself. */
export class GossipData extends DataBase {
  override readonly news = ['worn', 'items'] as const;

  baguaInfo: BaguaPosition[] = [];
  wearDic: Record<number, BaguaPosition> = {}; // worn pieces, by place
  itemList: BaguaPiece[] = [];
  bagDic: Record<string, BaguaPiece> = {}; // by unique id
  emptyItemGridCount = 0;
  maxItemGridCount = 0;
  setlist: Record<number, boolean> = {}; // role setting 3007 to 3011 -> on

  /** Takes over one of the settings of what is resolved by itself. */
  setFenJieInfo(setting: RoleSetting): void {
    this.setlist[setting.key] = setting.state;
  }

  updateInfo(list: In<216001>): void {
    this.baguaInfo = present(list);
    for (const position of this.baguaInfo) this.wearDic[position.subtype] = position;
    this.changed('worn');
  }
  updateBaGuaBag({ emptyGossipCount, maxGossipCount, bagGossipList }: In<216002>): void {
    this.emptyItemGridCount = emptyGossipCount;
    this.maxItemGridCount = cellCount(maxGossipCount);
    this.itemList = present(bagGossipList);
    this.bagDic = Object.fromEntries(this.itemList.map(piece => [String(piece.lid), piece]));
    this.changed('items');
  }

  /** Pieces come and go. A piece that is held already stays as it is. */
  changeBag({ bagGossipList, removedIdList }: In<216006>): void {
    const lines: string[] = [];
    for (const piece of present(bagGossipList)) {
      lines.push(gainLine(piece.itemId, 1));
      if (this.bagDic[String(piece.lid)]) continue;
      this.bagDic[String(piece.lid)] = piece;
      this.itemList.push(piece);
    }
    for (const lid of removedIdList) {
      const piece = this.bagDic[String(lid)];
      if (!piece) continue;
      lines.push(lossLine(piece.itemId, 1));
      delete this.bagDic[String(lid)];
      this.itemList = this.itemList.filter(one => one !== piece);
    }
    if (lines.length > 0) ncm.show(lines);
    this.changed('items');
  }
  private changed(change: GossipData['news'][number]): void {
    gd.angler.checkBaGuaHit();
    this.tell(change);
  }

  private worn(): BaguaPosition[] {
    return rowsOf(this.wearDic).filter(({ itemId }) => itemId);
  }
  /** The first free position that is open; 0 for none. */
  getNextPos(): number {
    return POSITIONS.find(at => this.wearDic[at] && !this.wearDic[at].isLock && !this.wearDic[at].itemId) ?? 0;
  }
  /** Only one piece of a kind can be worn. */
  isCanWear(kind: number): boolean {
    return !this.worn().some(piece => kindOf(piece) === kind);
  }
  /** Whether a piece is better than the worn one of its kind. */
  judgePower(piece: { itemId?: number }): boolean {
    return !this.worn().some(other => kindOf(other) === kindOf(piece) && gradeOf(other) >= gradeOf(piece));
  }

  checkUp(): boolean {
    return this.worn().some(({ itemId, intensifySize }) => {
      const next = cm.gossip[itemId]?.[intensifySize + 1];
      return !!next && Logic.checkCostItems(next.cost);
    });
  }
  checkByPos(at: number): boolean {
    const position = this.wearDic[at];
    if (!position || position.isLock) return false;
    if (!position.itemId) return this.itemList.some(piece => this.judgePower(piece));
    return this.itemList.some(piece => kindOf(piece) === kindOf(position) && gradeOf(piece) > gradeOf(position));
  }
  checkWear(): boolean {
    return this.baguaInfo.some(({ subtype }) => this.checkByPos(subtype));
  }
  checkBaGuaRed(): boolean {
    return this.checkUp() || this.checkWear();
  }
}

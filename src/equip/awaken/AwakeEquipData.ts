import { rowsOf } from '../../config/cm';
import { splitCosts } from '../../config/split';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';
import { seriesPiece } from '../seriesPiece';

declare module '../../data/gd' {
  interface Gd {
    awake: AwakeEquipData;
  }
}

declare module '../../data/EquipGridData' {
  interface EquipGridData {
    /** Its awakening level when it was put on. */
    awakeQh?: number;
  }
}
const FIRST = 531;
const LAST = 539;

/** Awakening: the strengthen level of each slot. */
export class AwakeEquipData extends DataBase {
  override readonly news = ['changed'] as const;

  awakeLevels: Record<number, number> = {}; // slot -> level

  setAwakeInfo({ slotBeanList, equipBeanList }: In<341001>): void {
    for (const { index, level } of present(slotBeanList)) this.awakeLevels[index] = level;
    for (const piece of present(equipBeanList)) this.putOn(piece);
    this.tell('changed');
  }
  changeAwakeInfo(piece: In<341002>): void {
    if (piece.itemId) this.putOn(piece);
    else delete gd.player.equipInfo[piece.index];
    this.tell('changed', piece.index);
    gd.player.wornChanged([piece.index]);
  }
  changeAwakeLevel({ index, level }: In<341003>): void {
    this.awakeLevels[index] = level;
    this.tell('changed', index);
  }
  private putOn({ index, itemId, uniqueId, fromBean }: In<341002>): void {
    const piece = seriesPiece(index, { itemId, lid: uniqueId, fromBean });
    gd.player.equipInfo[index] = Object.assign(piece, { awakeQh: this.awakeLevels[index] ?? 0 });
  }

  /** Whether the next level of a slot can be paid. */
  checkQh(slot: number): boolean {
    const next = cm.awakeStrong[(this.awakeLevels[slot] ?? 0) + 1];
    const [cost] = splitCosts(next?.cost);
    return !!next && (!cost || gd.bag.getCount(cost[0]) >= cost[1]);
  }
  checkHint(): boolean {
    const worn = rowsOf(gd.player.equipInfo);
    return worn.some(({ index, itemId }) => itemId > 0 && index >= FIRST && index <= LAST && this.checkQh(index));
  }
}

import { cm, gd } from '../core/live';
import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import { EquipGridData } from '../data/EquipGridData';
import type { In } from '../net/records';

declare module '../data/gd' {
  interface Gd {
    lingbao: LingbaoData;
  }
}

type Treasure = In<50017>;

/** The spirit treasures that the character wears. They are among its worn pieces too, so that all rules for those hold. */
export class LingbaoData extends DataBase {
  override readonly news = ['changed'] as const;

  /** By role id and slot. */
  mineLingbao: Record<string, Record<number, EquipGridData>> = {};

  private get own(): Record<number, EquipGridData> {
    return (this.mineLingbao[String(gd.player.uid)] ??= {});
  }

  /** All of them, at login. An empty list changes nothing. */
  putOnEquip(list: In<50019>): void {
    const treasures = present(list);
    if (!treasures.length) return;
    for (const slot of Object.keys(this.own)) this.takeOff(Number(slot));
    for (const treasure of treasures) this.put(treasure);
  }

  /** One slot has another treasure, or none. */
  changeInfo(treasure: Treasure): void {
    if (treasure.itemId) this.put(treasure);
    else this.takeOff(treasure.index);
    this.tell('changed', treasure.uniqueId.isZero() ? undefined : treasure.index);
  }

  private put({ index, uniqueId, itemId, fromBean }: Treasure): void {
    const piece = (this.own[index] ??= new EquipGridData());
    const clientIndex = EquipGridData.getClientIndexByServerIndex(index);
    gd.player.equipInfo[index] = Object.assign(piece, { index, clientIndex, lid: uniqueId, itemId, fromBean, config: cm.item[itemId] });
  }
  private takeOff(slot: number): void {
    delete this.own[slot];
    delete gd.player.equipInfo[slot];
  }
}

import { gd } from '../core/live';
import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import type { EquipGridData } from '../data/EquipGridData';
import type { In } from '../net/records';
import { Logic } from '../util/Logic';
import { SuitUtil } from '../util/SuitUtil';
import { type SeriesEquips, seriesPiece } from './seriesPiece';

declare module '../data/gd' {
  interface Gd {
    lianhunEq: LianhunEquipData;
  }
}
/** A change of what the own role wears. */
const OWN = 1;

/** The chained-soul equipment that is worn. */
export class LianhunEquipData extends DataBase {
  override readonly news = ['worn'] as const;

  roleData?: SeriesEquips;

  getEquip(): SeriesEquips {
    this.roleData ??= { fightPower: 0, equips: {} };
    return this.roleData;
  }

  setLianHunEquip(roles: readonly ({ fightPower: number; equips: readonly (Partial<EquipGridData> | null)[] } | null)[]): void {
    this.roleData = undefined;
    for (const { fightPower, equips } of present(roles)) {
      const pieces = present(equips).map(item => seriesPiece(item.index ?? 0, item));
      this.roleData = { fightPower, equips: Object.fromEntries(pieces.map(piece => [piece.index, piece])) };
      Object.assign(gd.player.equipInfo, this.roleData.equips);
    }
    this.tell('worn');
  }

  updateLianHunEquip({ fightPower, type, equipChange }: In<81006>): void {
    const { equips } = Object.assign(this.getEquip(), { fightPower });
    for (const { equipIndex: slot, changeEquip } of present(equipChange)) {
      const wasComplete = SuitUtil.ifLianhunSuit(slot);
      for (const worn of type === OWN ? [equips, gd.player.equipInfo] : [equips]) {
        if (changeEquip) worn[slot] = seriesPiece(slot, changeEquip);
        else delete worn[slot];
      }
      if (!wasComplete && SuitUtil.ifLianhunSuit(slot)) Logic.showSuitEff();
      this.tell('worn', changeEquip ? slot : undefined);
    }
  }
}

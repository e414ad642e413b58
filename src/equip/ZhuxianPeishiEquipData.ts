import { gd } from '../core/live';
import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import type { In } from '../net/records';
import { Logic } from '../util/Logic';
import { SuitUtil } from '../util/SuitUtil';
import { type SeriesEquips, seriesPiece } from './seriesPiece';

declare module '../data/gd' {
  interface Gd {
    zhuxainpeishi: ZhuxianPeishiEquipData;
  }
}

/** The worn ornaments of the immortal-slaying series. */
export class ZhuxianPeishiEquipData extends DataBase {
  override readonly news = ['ornaments'] as const;

  roleData?: SeriesEquips;

  getEquip(): SeriesEquips {
    this.roleData ??= { fightPower: 0, equips: {} };
    return this.roleData;
  }

  setZhuxianPeishiEquip({ fightPower, equipList }: In<13020>): void {
    const pieces = present(equipList).map(item => seriesPiece(item.index, item));
    this.roleData = { fightPower, equips: Object.fromEntries(pieces.map(piece => [piece.index, piece])) };
    Object.assign(gd.player.equipInfo, this.roleData.equips);
  }

  updateZhuxianPeishiEquip({ fightPower, equipChange }: In<13021>): void {
    const { equips } = Object.assign(this.getEquip(), { fightPower });
    let last: number | undefined;
    for (const { equipIndex: slot, changeEquip } of present(equipChange)) {
      const wasComplete = SuitUtil.ifPeishiSuit(slot);
      if (changeEquip) {
        equips[slot] = gd.player.equipInfo[slot] = seriesPiece(slot, changeEquip);
        last = slot;
      } else {
        delete equips[slot];
        delete gd.player.equipInfo[slot];
      }
      if (!wasComplete && SuitUtil.ifPeishiSuit(slot)) Logic.showSuitEff();
    }
    this.tell('ornaments', last);
  }
}

import { named, number, numbers, setting } from '../../config/setting';
import { gd } from '../../core/live';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    jubao: JuBaoData;
  }
}

/** How often a day a player can gather treasures with his bowl. */
const gatherings = setting(135312, number());
/** The power of the bowl: the row of `recharge` that brings it, and how much more often one can gather with it. */
export const bowlPower = setting(135314, named('recharge#times', numbers()));

/** Treasure gathering. */
export class JuBaoData extends DataBase {
  override readonly news = ['state'] as const;

  cfgId = 0; // row of `jubao`
  /** How often the player has gathered today. */
  count?: number;
  hasJuBaoPower?: boolean;
  /** When the player can gather again, in seconds; 0 is at once. */
  juBaoTime?: number;

  /** How often the player can gather on a day. */
  get most(): number {
    return gatherings() + (this.hasJuBaoPower ? (bowlPower()[1] ?? 0) : 0);
  }

  updateInfo({ juBaoId, hasJuBaoPower, count, juBaoTime }: In<218003>): void {
    Object.assign(this, { cfgId: juBaoId, hasJuBaoPower, count, juBaoTime });
    gd.angler.checkJuBaoHit();
    this.tell('state');
  }
}

import { gd } from '../../core/live';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    jubao: JuBaoData;
  }
}

/** Treasure gathering. */
export class JuBaoData extends DataBase {
  override readonly news = ['state'] as const;

  cfgId = 0; // row of `jubao`
  /** How often the player has gathered today. */
  count?: number;
  hasJuBaoPower?: boolean;
  /** When the player can gather again, in seconds; 0 is at once. */
  juBaoTime?: number;

  updateInfo({ juBaoId, hasJuBaoPower, count, juBaoTime }: In<218003>): void {
    Object.assign(this, { cfgId: juBaoId, hasJuBaoPower, count, juBaoTime });
    gd.angler.checkJuBaoHit();
    this.tell('state');
  }
}

import { rowsOf } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { DataBase } from '../../data/DataBase';

declare module '../../data/gd' {
  interface Gd {
    shenbao: ShenBaoData;
  }
}
const FIRE_SLOT = 404;

/** The divine-treasure level, and the strange fire that goes with it. */
export class ShenBaoData extends DataBase {
  override readonly news = ['model'] as const;

  shenbaoLv = 0; // row of `shenbao`

  updateModel(level: number): void {
    this.shenbaoLv = gd.player.douqiLv = level;
    gd.angler.checkShenBaoHint();
    this.tell('model');
  }
  /** The fire whose form is worn; 0 for none. */
  getActiveyihuo(): number {
    const worn = gd.player.equipInfo[FIRE_SLOT]?.itemId;
    return (worn && rowsOf(cm.yihuo).find(({ product }) => splitNum(product)[0] === worn)?.id) || 0;
  }
}

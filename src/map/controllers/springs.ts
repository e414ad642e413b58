import { rowsOf, type Table } from '../../config/cm';
import { splitNum, splitText } from '../../config/split';
import { Capability } from '../../core/Capability';
import { CallBack0 } from '../../core/callbacks';
import { springPayout } from '../../core/doors';
import { cm, emIns, gd } from '../../core/live';
import { checkClose } from '../../scene/ai/ArpgAI';
import { SecondTimerUtil } from '../../util/SecondTimerUtil';
import { ARPGZombieHunterMap } from './owners';

declare module '../../config/cm' {
  interface Cm {
    /** Springs: "x#y&x#y". */
    kfpaodianPoint: Table<{ points?: string }>;
    bfpaodianPoint: Table<{ points?: string }>;
  }
}

const OWN_SERVER = 44;
const REACH = 4;

/** The springs across servers: the home screen leads to the next one. */
export class ARPGPaodianMap2 extends ARPGZombieHunterMap {
  private pointList: string[] = [];
  private Paodiantimer = 0;

  override init(): void {
    super.init();
    const table = cm.mapPlay[gd.map.curMapId]?.mapType === OWN_SERVER ? cm.bfpaodianPoint : cm.kfpaodianPoint;
    if (Capability.mobileUI) this.pointList = rowsOf(table).flatMap(({ points }) => splitText(points, '&').filter(Boolean));
    this.Paodiantimer = SecondTimerUtil.instance.addSecondTask(new CallBack0(() => this.checkPaoDianBtn()));
  }

  checkPaoDianBtn(): void {
    const { firstPlayer } = emIns;
    if (!Capability.mobileUI || !firstPlayer) return;
    const { gridX, gridY } = firstPlayer;
    const near = this.pointList.find(point => {
      const [x = 0, y = 0] = splitNum(point);
      return (x !== gridX || y !== gridY) && checkClose(x, y, gridX, gridY, REACH);
    });
    gd.arpgInst.nearSpring(near);
  }

  /** Everybody keeps the look in which he came: so many stand here. */
  override updateFashion(): void {}
  override updateEquip(): void {}

  override dispose(): void {
    super.dispose();
    SecondTimerUtil.instance.removeTask(this.Paodiantimer);
    gd.arpgInst.nearSpring();
    springPayout.close();
  }
}

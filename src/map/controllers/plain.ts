import { battleCountdown } from '../../core/doors';
import { gd } from '../../core/live';
import { ownInstance } from '../../ui/HudPage';
import { ARPGInstanceBase } from '../ARPGInstanceBase';

// Maps whose play shows in windows and on the home screen alone: their controllers do what every map does.

/** A safe place without effects. */
export class SafeUnEffectMap extends ARPGInstanceBase {}
/** The endless sea of monsters. */
export class ARPGWjfmMap extends ARPGInstanceBase {}
/** The ladder of duels. */
export class APRGTiantiMap extends ARPGInstanceBase {}
/** The fight for treasure. */
export class ARPGBattleTreasureMap extends ARPGInstanceBase {}
/** The war of the two camps. */
export class ARPGBiQiMap extends ARPGInstanceBase {}
/** The melee across servers. */
export class APRGKuafuMap extends ARPGInstanceBase {}
/** The battle for honour. */
export class ARPGHonourBattleMap extends ARPGInstanceBase {}
/** The king contest across servers. */
export class ARPGKuafuWzzbMap extends ARPGInstanceBase {}
/** Three against three: the teams wait for the start. */
export class ARPGTvTMap extends ARPGInstanceBase {
  /** When the match was created whose start was counted last: until the zone tells of the next one the store still holds it. */
  private static counted?: number;

  override init(): void {
    super.init();
    this.beginInstance();
  }
  override beginInstance(): void {
    const { createTime } = gd.arpgInst;
    if (!ownInstance() || createTime === ARPGTvTMap.counted) return;
    ARPGTvTMap.counted = createTime;
    battleCountdown.open();
  }
}
/** The capture of strongholds. */
export class ARPGQzjdMap extends ARPGInstanceBase {}
/** The springs where experience rises. */
export class ARPGPaodianMap extends ARPGInstanceBase {}
/** The relics of the demon world. */
export class ARPGMoJieYiJiMap extends ARPGInstanceBase {}

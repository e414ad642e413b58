import { dressForWar } from '../../control/ShenMoControl';
import { battleCountdown } from '../../core/doors';
import { emIns, gd } from '../../core/live';
import type { Player } from '../../scene/Player';
import { ownInstance } from '../../ui/HudPage';
import { Html } from '../../util/Html';
import { ARPGInstanceBase } from '../ARPGInstanceBase';

/** The war of gods and demons: everybody wears the colour, the title and the mark of a camp. */
export class ARPGShenmoMap extends ARPGInstanceBase {
  override decorate(player: Player): void {
    dressForWar(player);
  }
}

const FRIEND = 0xd9d9d9;

/** Two sides fight: the names of rivals are red. */
class SidesMap extends ARPGInstanceBase {
  protected get ownSide(): number | undefined {
    return gd.honourbattle.myCamp;
  }

  override init(): void {
    super.init();
    this.hear(gd.honourbattle, { myCamp: () => Object.values(emIns.getAllPlayer()).forEach(this.decorate, this) });
  }

  override decorate(player: Player): void {
    const { league } = player.playerObject;
    if (league && this.ownSide) player.setNameColor(league === this.ownSide ? FRIEND : Html.New165);
  }
}
/** The melee of the two camps. */
export class ARPGBiQiMap extends SidesMap {
  protected override get ownSide(): number {
    return gd.arpgInst.biqiMyGroup;
  }
}
/** The battle for honour. */
export class ARPGHonourBattleMap extends SidesMap {}
/** The king contest across servers. */
export class ARPGKuafuWzzbMap extends SidesMap {}
/** Three against three: the teams wait for the start. */
export class ARPGTvTMap extends SidesMap {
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

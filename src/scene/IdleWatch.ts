import { named, numbers, setting, text } from '../config/setting';
import { FIGHTS, MANUAL } from '../core/autoFight';
import { game, gd } from '../core/live';
import { Vars } from '../core/settings';
import { NetManager } from '../net/NetManager';
import { DateUtil } from '../util/DateUtil';

/**
 * Who stands still in the safe zone of a map for so many seconds loses his connection, and his page is loaded anew, up to a level. With 0
 * seconds nobody does.
 */
const idleLimit = setting(990113, named('highest level#seconds#map', numbers()));

/** Tells for how long somebody has stood on one point. */
class Stillness {
  private x = -1;
  private y = -1;
  private since = 0;

  reset(): void {
    this.x = this.y = -1;
    this.since = 0;
  }

  /** Seconds since the last move. */
  seconds(x: number, y: number): number {
    const now = DateUtil.serverNow() / 1000;
    if (x !== this.x || y !== this.y) {
      this.x = x;
      this.y = y;
      this.since = now;
    }
    return now - this.since;
  }
}

const CRUISE_MAP = 81;
const AVAILABLE = 1;
const RETURN_AFTER = 3;
/** Platforms whose newcomers stay in the game however long they stand still in the safe zone. */
const exempt = setting(100006, named('platform#platform…', text));

/** What happens when the own character stands still: a cruise begins, auto-fight goes on, or the safe zone sends it away. */
export class IdleWatch {
  private readonly inSafeZone = new Stillness();
  private readonly beforeCruise = new Stillness();
  private readonly onCruise = new Stillness();

  check(x: number, y: number): void {
    this.checkIsSleep(x, y);
    const [level = 0, seconds = 0, map] = idleLimit();
    if ((exempt() !== '' && exempt().includes(String(Vars.platform))) || gd.player.level > level) return;
    if (!gd.arpgInst.issafe || gd.map.curMapId !== map || !(seconds > 0)) return this.inSafeZone.reset();
    if (this.inSafeZone.seconds(x, y) < seconds) return;
    this.inSafeZone.reset();
    NetManager.Instance.disconnect();
    game.reloadGame();
  }

  private checkIsSleep(x: number, y: number): void {
    const { sleepState, autoStart, autoStartTime, state, cruises } = gd.xunhang;
    if (gd.map.curMapId !== CRUISE_MAP || sleepState !== 0 || !autoStart) this.beforeCruise.reset();
    else if (this.beforeCruise.seconds(x, y) >= autoStartTime) {
      this.beforeCruise.reset();
      if (state === AVAILABLE && gd.xunhang.isSetMap()) gd.xunhang.startXunHang();
    }
    if (gd.arpgInst.autoFightType !== MANUAL || !cruises) this.onCruise.reset();
    else if (this.onCruise.seconds(x, y) > RETURN_AFTER) {
      this.onCruise.reset();
      gd.arpgInst.setAutoFight(FIGHTS);
    }
  }
}

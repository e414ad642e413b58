import { cm } from '../../core/live';
import { clock } from '../../engine/clock';
import { met } from '../../ui/words';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { LauncherPage } from './LauncherPage';
import type { LauncherTile } from './LauncherTile';
import { PLACEHOLDER, type TileLink } from './tileLinks';

/** This window has a tile for each of its tabs. */
const CROSS_SERVER = 766;
/** No level opens this one. */
const WORLD_BATTLES = 331;
const SECOND = 1000;

/** What a tile shows, by its key: the window that it opens, for the tabs of the cross-server window 76600 and more. */
export interface Counter {
  tell?(tile: LauncherTile): void;
  isRed?(): unknown;
}

/** Attempts that come back one by one. */
interface Attempts {
  count: number;
  most: number;
  /** The second of the server's time at which the next one is back. */
  backAt: number;
}

const keyOf = ({ window, tab }: TileLink): number => (window === CROSS_SERVER ? 100 * window + (tab || 0) : window);
/** The function and the tab that must be open. */
const gateOf = ({ window, tab, sub }: TileLink): readonly [id: number, sub: number] =>
  window === CROSS_SERVER && sub ? [100 * window + tab, sub] : [window, tab];

/** A page whose tiles tell what is left of the day behind them. */
export abstract class CounterPage extends LauncherPage {
  protected abstract readonly counters: Readonly<Record<number, Counter>>;
  private timeId = 0;
  /** By key. Of two tiles with one key the later holds it. */
  private groupList: Record<number, LauncherTile> = {};
  private uiOpenList: Record<number, boolean> = {};
  /** When the zone was last asked about a tile. */
  private readonly askedAt = new Map<LauncherTile, number>();

  override refr(): void {
    this.groupList = {};
    this.uiOpenList = {};
    super.refr();
    for (const key of Object.keys(this.groupList)) this.markKey(Number(key));
    this.toUpdateTime();
  }

  protected override showTile(tile: LauncherTile, link: TileLink): void {
    const key = keyOf(link);
    this.groupList[key] = tile;
    this.uiOpenList[key] = link.window !== PLACEHOLDER && this.isOpen(link);
    tile.lead(link);
    tile.locked = true;
    tile.txt_time.text = '';
    const [id, sub] = gateOf(link);
    const reason = link.window === PLACEHOLDER ? '敬请期待' : cm.open_level[id]?.[sub]?.tips;
    const isTold = !this.uiOpenList[key] && link.window !== WORLD_BATTLES;
    tile.txt_num.html = isTold && reason ? met(reason, false) : '';
  }
  protected isOpen(link: TileLink): boolean {
    return Logic.checkOpenLevel(...gateOf(link));
  }

  /** Once a second while something runs. */
  private toUpdateTime(): void {
    for (const key of Object.keys(this.groupList)) this.tellKey(Number(key));
  }
  protected tellKey(key: number): void {
    const tile = this.groupList[key];
    if (!tile || !this.uiOpenList[key]) return;
    tile.locked = false;
    this.counters[key]?.tell?.(tile);
  }
  protected markKey(key: number): void {
    this.mark(this.groupList[key], this.counters[key]?.isRed?.());
  }

  /** Has the tiles told anew each second from now on. */
  protected run(): void {
    this.timeId ||= this.every(SECOND, () => this.toUpdateTime());
  }
  /** The seconds until a second of the server's time; the page counts them. */
  protected countTo(end: number): number {
    const left = Math.max(0, DateUtil.leftServerTime(end));
    if (left > 0) this.run();
    return left;
  }
  /** Tells how many attempts are left and when there will be one more. */
  protected tellAttempts(tile: LauncherTile, { count, most, backAt }: Attempts, ask: () => void): void {
    const left = count < most ? this.countTo(backAt) : 0;
    tile.txt_num.text = `${count}/${most}`;
    tile.txt_time.text = count >= most ? '次数已满' : left > 0 ? `${DateUtil.getTimeStrHMS(left)}后恢复1次` : '';
    if (count < most && left === 0) this.askAgain(tile, ask);
  }
  /** Something is due: the zone is asked every second, however soon it answers that there is nothing yet. */
  protected askAgain(tile: LauncherTile, ask: () => void): void {
    if (clock.now - (this.askedAt.get(tile) ?? Number.NEGATIVE_INFINITY) < SECOND) return;
    this.askedAt.set(tile, clock.now);
    this.run();
    ask();
  }
}

import { cm, gd } from '../../core/live';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { tween } from '../../engine/tween';
import type { MinimapRow } from '../../scene/rows';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { shownName } from '../../util/logic/names';

declare module '../../scene/rows' {
  interface MinimapRow {
    name?: string;
    /** Name on review builds. */
    nameSh?: string;
    condition?: string | number;
    /** How the place of a monster shows: nothing a point, 2 and 3 a picture, 4 one that goes while the boss lies in its tomb. */
    miniicon?: number;
    /** The time of return follows a tomb however far it is. */
    check?: number;
    mapid?: number;
  }
}

/** Picture, its size, where it stands on the point, and the heights of the name and of the ground below it. */
type Look = readonly [source: string, w: number, h: number, foot: number, nameY: number, groundY?: number];

const BOSS: Look = ['y_map_icon_0', 42, 34, 17, -22, -24];
const LOOKS: Readonly<Record<number, Look>> = {
  1: ['y_map_p_0', 10, 10, 5, -24],
  2: ['nmap_tp', 44, 46, 30, -50],
  3: ['y_map_p_3', 10, 10, 5, -22, -24],
  4: ['nmap_box', 26, 24, 12, -50],
  5: ['y_map_p_5', 50, 40, 20, -24],
  6: ['y_map_p_6', 30, 38, 19, -24],
  7: ['y_map_p_7', 40, 26, 13, -24],
};
const MONSTER = 1;
const BATTLEFIELD_BOSS = 14;
const LINE = 15;
const WIDTH = 140;

/** A line of text over a marker, in its middle. */
export const markerLabel = (y: number, size = 12): Label => {
  const label = new Label({ size, color: '#FFFFFF', stroke: 1, align: 'center' });
  label.setSize(WIDTH, 16).setPosition(-WIDTH / 2, y);
  return label;
};

/** "已刷新" in green: it is there. */
export const returned = (): string => Html.str('已刷新', ink.good);

/** A marked point of the area map: a picture with its name. */
export class MapIcon extends Group {
  readonly pointImg = new Image();
  readonly nameLabel = markerLabel(0);
  protected ground: Image | null = null;

  constructor() {
    super();
    this.addChild(this.pointImg);
    this.addChild(this.nameLabel);
  }

  /** Names the marker after a monster, where the kind of marker does so. */
  showTxt(_monsterId: number): void {}

  showInfo(entry: MinimapRow): void {
    const [source, w, h, foot, nameY, groundY] =
      entry.type === MONSTER && (entry.miniicon ?? 0) >= 2 ? BOSS : (LOOKS[entry.type] ?? LOOKS[1]!);
    this.pointImg.source = source;
    this.pointImg.setSize(w, h).setPosition(-w / 2, -foot);
    this.nameLabel.y = nameY;
    this.nameLabel.html = shownName(entry);
    if (groundY !== undefined) this.addBg(groundY);
    if (cm.monster[entry.mid ?? 0]?.type === BATTLEFIELD_BOSS) this.showOwner(entry);
  }

  /** A boss of the battlefield: whether it lives, and whose it was. */
  private showOwner({ x, y, mid = 0 }: MinimapRow): void {
    const { arpgInst } = gd;
    const state = this.addChild(markerLabel(LINE));
    const owner = this.addChild(markerLabel(2 * LINE));
    const isDead = arpgInst.getMonsterIsDieByXY(x, y, mid);
    state.html = isDead ? Html.str('11:00、16:00、21:00刷新', ink.bad) : returned();
    const last = arpgInst.votbOwnerList[mid];
    owner.html = last ? `上次归属：${Html.str(Html.esc(last.unionName), ink.good)}` : '';
  }

  addBg(y: number): void {
    this.ground ??= this.addChildAt(new Image('y_map_bg0', 88, 20), 0);
    this.ground.setPosition(-this.ground.width / 2, y);
  }
}

/** A beast of the time rift. */
export class SKLFMapIcon extends MapIcon {
  override showInfo(entry: MinimapRow): void {
    super.showInfo(entry);
    const states = gd.arpgInst.SKLFAllMonsterData;
    if (!states) return;
    const text = states[entry.mid ?? 0] === 0 ? Html.str('已击杀', ink.bad) : returned();
    this.addChild(markerLabel(-40)).html = text;
  }
}

/** Where the master of the maze may appear. */
export class FuZhanMapIcon extends MapIcon {
  override showInfo(entry: MinimapRow): void {
    super.showInfo(entry);
    const master = gd.serverWar.mazeBattle as { state: number; x: number; y: number } | undefined;
    const isHere = master?.state === 1 && Math.abs(master.x - entry.x) <= 3 && Math.abs(master.y - entry.y) <= 3;
    this.addChild(markerLabel(-40)).html = isHere ? returned() : Html.str('未刷新', ink.bad);
  }
}

/** A dragon that roams the map; one that the players called has a flag that blinks. */
export class DragonMapIcon extends MapIcon {
  private flag: Image | null = null;

  constructor() {
    super();
    this.pointImg.setSize(32, 32);
    this.nameLabel.style({ color: '#FFFF00' });
    this.nameLabel.setPosition(16 - WIDTH / 2, 30);
  }

  override showTxt(monsterId: number): void {
    this.nameLabel.text = cm.monster[monsterId]?.name;
  }

  showDragonTip(): void {
    this.flag ??= this.addChildAt(new Image('dragon_flag', 100, 100), 0);
    this.flag.setPosition(-34, -34);
    tween(this.flag, { loop: true }).to({ alpha: 0 }, 800).to({ alpha: 1 }, 800);
  }
}

import { mapOverview } from '../art/world/ground/overview';
import type { MapRow } from '../config/rows';
import { cm, emIns, gd, mStage, uim } from '../core/live';
import { ResUrl } from '../core/ResUrl';
import { js_gameVars, zara } from '../core/settings';
import { clock } from '../engine/clock';
import type { Touch } from '../engine/events';
import { pictureOf } from '../engine/pictures';
import { addresses } from '../engine/resources';
import { Shape } from '../engine/Shape';
import { skin, withSkin } from '../engine/skin';
import { groundMap } from '../map/groundMap';
import { UIBase } from '../ui/UIBase';

const WIDTH = 148;
const HEIGHT = 112;
/** One pixel of the small map is so many of the ground. */
const SCALE = 1 / 9;
const AREA_MAP = 547;
const STORE = 520;
const GUIDE = 604;

const SmaillMapSkin = skin('SmaillMapSkin', {
  w: 152,
  h: 170,
  parts: {
    grp_map: { at: [0, 4], w: WIDTH, h: HEIGHT },
    grp_ground: { in: 'grp_map' },
    mapImg: { kind: 'image', in: 'grp_ground' },
    grp_points: { in: 'grp_ground' },
    me: { kind: 'image', source: 'ui:point:FFF0C4', w: 14, h: 14, in: 'grp_map' },
    frame: { kind: 'image', source: 'ui:minimap', w: WIDTH, h: HEIGHT, in: 'grp_map' },
    txt_name: { size: 15, font: 'title', color: '#FFF0C4', at: [8, 1], w: 132, fit: true, in: 'grp_map' },
    img_0: { kind: 'rect', w: WIDTH, h: HEIGHT, opacity: 0, in: 'grp_map' },
    btn_store: { look: 'bare', icon: 'ui:activity:shop', iconSize: 44, at: [50, 120], w: 44, h: 44 },
    btn_active: { look: 'bare', icon: 'ui:activity:calendar', iconSize: 44, at: [100, 120], w: 44, h: 44 },
  },
});

/** Where the ground begins so that a point of it is in the middle, as far as the map reaches. */
const inside = (point: number, size: number, room: number): number =>
  size < room ? (room - size) / 2 : Math.min(0, Math.max(room - size, room / 2 - point));

/** The shape of the frame: its corners are cut out round. */
function outline(): Shape {
  const points: number[] = [];
  for (const [x, y, turn] of [
    [0, 0, 1],
    [WIDTH, 0, 2],
    [WIDTH, HEIGHT, 3],
    [0, HEIGHT, 0],
  ] as const)
    for (let part = 4; part >= 0; part--) {
      const angle = ((turn - 1 + part / 4) * Math.PI) / 2;
      points.push(x + 8 * Math.cos(angle), y + 8 * Math.sin(angle));
    }
  return new Shape().polygon(points);
}

/** The surroundings of the own character at the right edge. */
export class HomeSmallMapCtrl extends withSkin(UIBase, SmaillMapSkin) {
  private mapCfg: MapRow | null = null;

  protected override myCreated(): void {
    this.grp_ground.mask = this.grp_map.addChild(outline());
    clock.onFrame(this.follow);
    this.addAutoEventListener(this.clickHandler, this.img_0, this.btn_store, this.btn_active);
  }

  private clickHandler({ currentTarget }: Touch): void {
    if (currentTarget === this.img_0) uim.showOrHide(AREA_MAP);
    else uim.showOrHide(currentTarget === this.btn_store ? STORE : GUIDE);
  }

  override refr(): void {
    this.bindSubject(gd.player, gd.group);
    this.showBase();
  }

  showBase(): void {
    const row = cm.map[gd.map.curMapId];
    if (!row) return;
    this.mapCfg = row;
    this.txt_name.text = (js_gameVars.WXGS && row.nameSh) || row.name;
    const { width, height } = row;
    const size = [width * SCALE, height * SCALE] as const;
    this.mapImg.setSize(...size);
    const file = addresses.of(ResUrl.url(String(row.img), 6));
    this.mapImg.source = file ?? pictureOf(mapOverview(groundMap(row, gd.map.grid), ...size));
  }

  /** The ground moves under the own character. */
  private readonly follow = (): void => {
    const own = emIns.firstPlayer as { x: number; y: number } | undefined;
    if (!own || !this.mapCfg) return;
    const [x, y] = [own.x * SCALE, own.y * SCALE];
    this.grp_ground.setPosition(inside(x, this.mapCfg.width * SCALE, WIDTH), inside(y, this.mapCfg.height * SCALE, HEIGHT));
    this.me.setPosition(this.grp_ground.x + x - 7, this.grp_ground.y + y - 7);
  };

  override dispose(): void {
    clock.offFrame(this.follow);
    super.dispose();
  }

  override onResize(width: number): void {
    if (js_gameVars.foreignSH && zara.isIOSbuild) return;
    this.x = width - mStage.safeRight - this.width;
  }
}

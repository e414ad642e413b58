import type { MapRow } from '../config/rows';
import { areaMap, daily, store } from '../core/doors';
import { isForeignReview } from '../core/host';
import { cm, emIns, gd, mStage } from '../core/live';
import { js_gameVars } from '../core/settings';
import { clock } from '../engine/clock';
import type { Touch } from '../engine/events';
import { Image } from '../engine/Image';
import { Shape } from '../engine/Shape';
import { skin, withSkin } from '../engine/skin';
import { mapPicture } from '../map/ground/mapPicture';
import { baseLayer } from '../ui/MainLayer';
import { UIBase } from '../ui/UIBase';
import { shownName } from '../util/logic/names';
import { LoadInfoTest } from './LoadInfoTest';

const WIDTH = 148;
const HEIGHT = 112;
/** One pixel of the small map is so many of the ground. */
const SCALE = 1 / 9;

const SmaillMapSkin = skin('SmaillMapSkin', {
  w: 152,
  h: 170,
  parts: {
    grp_map: { at: [0, 4], w: WIDTH, h: HEIGHT },
    /** As large as the map: the mask hides nothing from fingers. */
    grp_ground: { in: 'grp_map', touch: false },
    mapImg: { kind: 'image', in: 'grp_ground' },
    grp_points: { in: 'grp_ground' },
    me: { kind: 'image', source: 'ui:point:FFF0C4', w: 14, h: 14, in: 'grp_map' },
    frame: { kind: 'image', source: 'ui:minimap', w: WIDTH, h: HEIGHT, in: 'grp_map' },
    txt_name: { size: 15, font: 'title', color: '#FFF0C4', at: [8, 1], w: 132, in: 'grp_map' },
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
  const corners = [
    [0, 0, 1],
    [WIDTH, 0, 2],
    [WIDTH, HEIGHT, 3],
    [0, HEIGHT, 0],
  ] as const;
  const points: number[] = [];
  for (const [x, y, turn] of corners)
    for (let part = 4; part >= 0; part--) {
      const angle = ((turn - 1 + part / 4) * Math.PI) / 2;
      points.push(x + 8 * Math.cos(angle), y + 8 * Math.sin(angle));
    }
  return new Shape().polygon(points);
}

/** Somebody who stands on the map. */
interface Standing {
  readonly x: number;
  readonly y: number;
  readonly id: string;
}
const FRIEND = '7FDCC0';
const OTHER = 'F4EAD3';
const FOE = 'FF7A66';
const POINT = 6;

/** The surroundings of the own character at the right edge, with whom it meets there. */
export class HomeSmallMapCtrl extends withSkin(UIBase, SmaillMapSkin) {
  private mapCfg: MapRow | null = null;

  protected override myCreated(): void {
    this.grp_ground.mask = this.grp_map.addChild(outline());
    this.btn_store.visible = !isForeignReview();
    clock.onFrame(this.follow);
    this.atEnd(() => clock.offFrame(this.follow));
    this.eachSecond(() => this.updateView());
    this.addAutoEventListener(this.clickHandler, this.img_0, this.btn_store, this.btn_active);

    this.hear(gd.arpgInst, { map: this.showBase });
  }

  private clickHandler({ currentTarget }: Touch): void {
    if (currentTarget === this.btn_active && js_gameVars.loadInfoTest)
      return void baseLayer.get('topLayer').addChild(new LoadInfoTest()).setPosition(50, 50);
    if (currentTarget !== this.img_0) return void (currentTarget === this.btn_store ? store : daily).toggle();
    areaMap.toggle();
    gd.newFakeVipData.clearGuide();
  }

  override refr(): void {
    this.showBase();
  }

  showBase(): void {
    const row = cm.map[gd.map.curMapId];
    if (!row) return;
    this.mapCfg = row;
    this.txt_name.text = shownName(row);
    const size = [row.width * SCALE, row.height * SCALE] as const;
    this.mapImg.setSize(...size);
    this.mapImg.source = mapPicture(row, ...size);
    this.updateView();
  }

  /** Marks everybody around: foes red, the own group green, others pale. */
  private updateView(): void {
    const world = emIns;
    const marks: [string, Standing][] = [
      ...Object.values(world.getAllMonster()).map(one => [FOE, one] as [string, Standing]),
      ...Object.values(world.getAllPlayer())
        .filter(one => one !== world.firstPlayer)
        .map(one => [gd.group.isTeamMenber(one.id) ? FRIEND : OTHER, one] as [string, Standing]),
    ];
    const { grp_points } = this;
    while (grp_points.numChildren < marks.length) grp_points.addChild(new Image(null, POINT, POINT));
    for (const [at, point] of (grp_points.children as Image[]).entries()) {
      const [color, one] = marks[at] ?? [];
      point.visible = one !== undefined;
      if (!one) continue;
      point.source = `ui:point:${color}`;
      point.setPosition(one.x * SCALE - POINT / 2, one.y * SCALE - POINT / 2);
    }
  }

  /** The ground moves under the own character. */
  private readonly follow = (): void => {
    const own = emIns.firstPlayer as Standing | undefined;
    if (!own || !this.mapCfg) return;
    const [x, y] = [own.x * SCALE, own.y * SCALE];
    this.grp_ground.setPosition(inside(x, this.mapCfg.width * SCALE, WIDTH), inside(y, this.mapCfg.height * SCALE, HEIGHT));
    this.me.setPosition(this.grp_ground.x + x - 7, this.grp_ground.y + y - 7);
  };

  override onResize(width: number): void {
    if (!isForeignReview()) this.x = width - mStage.safeRight - this.width;
  }
}

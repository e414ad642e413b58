import { cm, emIns, gd, uim } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { clock } from '../../engine/clock';
import { skin, withSkin } from '../../engine/skin';
import { MapModel } from '../../net/modules/MapModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { Logic } from '../../util/Logic';
import { treasureMap } from '../doors';

const CangBaoTuSkin = skin('CangBaoTuSkin', {
  frame: 'dialog',
  title: '藏宝图',
  w: 360,
  parts: {
    img_map: { source: 'ui:stage:treasure-map', w: 320, h: 170, touch: false },
    txt_map: { style: 'heading', w: 180 },
    txt_pos: { style: 'strong', w: 120, align: 'right' },
    btn_go: { look: 'main', w: 160 },
  },
  rows: `img_map
         txt_map ~ txt_pos
         ~ btn_go ~`,
});

const STEPS = { go: '前往寻宝', dig: '挖宝', digging: '正在挖宝' } as const;
const NEAR = 2;
const DIG = { totalTime: 3, limitTime: 3, typeStr: '挖宝中', digType: 1 };

/** Leads to the place that a treasure map names, and digs there. */
export class CangBaoTuCtrl extends withSkin(PopUpBase, CangBaoTuSkin) {
  private timer = 0;
  private step: keyof typeof STEPS = 'go';

  protected override myCreated(): void {
    this.addAutoEventListener(this.act, this.btn_go);

    this.hear(gd.arpgInst, { stopped: () => this.turnTo('go'), entered: this.findPath });
    this.hear(gd.player, { died: () => this.turnTo('go') });
  }

  private get place() {
    return treasureMap.neededBy(this);
  }
  private get mapId(): number {
    return cm.deliver[this.place.deliverId]?.toMapId ?? 0;
  }

  override refr(): void {
    // A link can open it, but says no place.
    if (!this.place) return this.closeUI();
    const map = cm.map[this.mapId];
    this.turnTo('go');
    this.txt_pos.text = `(${this.place.x},${this.place.y})`;
    this.txt_map.text = (js_gameVars.banshu && map?.nameSh) || map?.name;
  }

  private turnTo(step: keyof typeof STEPS): void {
    this.step = step;
    this.btn_go.label = STEPS[step];
  }
  private act(): void {
    if (this.step === 'dig') this.dig();
    else if (this.step === 'digging') return;
    else if (this.mapId === gd.map.curMapId) this.findPath();
    else Logic.deliverToFindNpc(this.place.deliverId);
  }

  /** Walks to the place, and offers to dig once the player stands near it. */
  private findPath(): void {
    this.turnTo('go');
    clock.cancel(this.timer);
    if (this.mapId !== gd.map.curMapId) return;
    gd.map.gotoStagePoint(this.place.x, this.place.y, this.mapId);
    this.timer = this.every(1000, () => this.arrive());
    this.arrive();
  }
  private arrive(): void {
    if (!this.isThere) return;
    clock.cancel(this.timer);
    this.turnTo('dig');
  }
  private get isThere(): boolean {
    const player = emIns.firstPlayer;
    const { x, y } = this.place;
    return !!player && this.mapId === gd.map.curMapId && Math.max(Math.abs(player.gridX - x), Math.abs(player.gridY - y)) <= NEAR;
  }

  private dig(): void {
    const callback = () => {
      if (!this.isThere) return; // who walked off has dug nothing, and still needs the way
      uim.hide(this.uiType);
      MapModel.ins().send47();
    };
    gd.arpgInst.beginProgress({ ...DIG, callback });
    this.turnTo('digging');
  }
}

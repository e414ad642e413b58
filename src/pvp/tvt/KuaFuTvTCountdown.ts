import { number, setting } from '../../config/setting';
import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { DateUtil } from '../../util/DateUtil';

/** Seconds until a 3v3 match begins. */
const wait = setting(330012, number(5));
const TICK = 66;

const KuaFuTvTCountdownSkin = skin('KuaFuTvTCountdownSkin', {
  w: 300,
  h: 200,
  parts: {
    txt_caption: { text: '战斗即将开始', style: 'heading', w: 300, align: 'center', stroke: 1.5 },
    txt_left: { at: [0, 40], w: 300, h: 150, size: 120, font: 'title', color: '#FFF0C4', align: 'center', valign: 'middle', stroke: 4 },
  },
});

/** Counts the seconds until a battle of three against three begins. */
export class KuaFuTvTCountdown extends withSkin(PopUpBase, KuaFuTvTCountdownSkin) {
  protected override myCreated(): void {
    this.showRect();
    gd.tvt.matchBegins();
    this.every(TICK, () => this.count());
    this.count();
  }
  private count(): void {
    const end = (gd.arpgInst.createTime ?? 0) + wait();
    const left = DateUtil.leftServerTime(end);
    this.txt_left.text = Math.max(0, left);
    if (left > 0) return;
    gd.arpgInst.fightBegins();
    this.closeUI();
  }
  override onResize(width: number, height: number): void {
    super.onResize(width, height);
    this._rect?.setSize(width, height).setPosition(-this.x, -this.y);
  }
}

import { gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { skin, withSkin } from '../../engine/skin';
import { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';

/** The war begins so many seconds before its phase ends. */
const BEGINS = 270;
const FIGHTING = 1;
const SHOWN = 2000;

const ShenMoTimeSkin = skin('ShenMoTimeSkin', {
  w: 360,
  h: 110,
  parts: {
    img_ground: { source: 'ui:toast', w: 360, h: 110 },
    txt_state: { style: 'heading', align: 'center', at: [0, 12], w: 360 },
    txt_count: { size: 44, font: 'title', color: '#F4C566', stroke: 2, align: 'center', at: [0, 40], w: 360 },
  },
});

/** Counts down to the war of gods and demons over the map. */
export class ShenMoTime extends withSkin(UIBase, ShenMoTimeSkin) {
  private timer = 0;
  private closing = 0;

  protected override myCreated(): void {
    this.touchChildren = false;

    this.hear(gd.arpgInst, { campState: this.begin });
  }
  override refr(): void {
    this.begin();
  }

  private begin(): void {
    clock.cancel(this.timer);
    clock.cancel(this.closing);
    const { shenmostate, shenmosytime } = gd.arpgInst;
    const secondsLeft = (): number => DateUtil.leftServerTime(Number(shenmosytime)) - BEGINS;
    if (shenmostate === FIGHTING || secondsLeft() <= 0) return this.closeUI();
    const tick = (): void => {
      const left = secondsLeft();
      this.txt_state.text = left > 0 ? '战斗即将开始' : '战斗开始！';
      this.txt_count.text = left > 0 ? left : '';
      if (left > 0) return;
      clock.cancel(this.timer);
      this.closing = this.after(SHOWN, () => this.closeUI());
    };
    this.timer = this.every(1000, tick);
    tick();
  }

  override onResize(width: number): void {
    this.setPosition((width - this.width) / 2, 100);
  }
}

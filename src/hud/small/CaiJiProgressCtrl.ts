import { gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { skin, withSkin } from '../../engine/skin';
import { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';

/** Something that takes a while: times are in seconds. */
export interface ProgressRecord {
  /** What the whole bar stands for, and what is still to come. */
  totalTime: number;
  limitTime: number;
  typeStr: string;
  callback?: (() => void) | null;
  /** 0 holding a place, 1 digging for treasure. */
  digType: number;
}

const TICK = 50;

const CaiJiProgressSkin = skin('CaiJiProgressSkin', {
  w: 260,
  h: 44,
  parts: {
    ground: { kind: 'image', source: 'ui:toast', w: 260, h: 44 },
    txt_type: { at: [0, 4], w: 260, size: 15, color: '#F4EAD3', stroke: 1.5, align: 'center' },
    bar_time: { at: [30, 26], w: 200, h: 10, fill: '5FBF6A' },
  },
});

/** Shows how far the character has come with what it is doing. */
export class CaiJiProgressCtrl extends withSkin(UIBase, CaiJiProgressSkin) {
  typeStr = '';
  private timer = 0;

  showProgress({ totalTime, limitTime, typeStr, callback }: ProgressRecord): void {
    this.create();
    this.typeStr = this.txt_type.text = typeStr;
    const end = DateUtil.serverNow() / 1000 + limitTime;
    const tick = () => {
      const left = end - DateUtil.serverNow() / 1000;
      this.bar_time.value = 1 - Math.max(0, left) / totalTime;
      if (left > 0) return;
      clock.cancel(this.timer);
      gd.arpgInst.stopProgress();
      callback?.();
    };
    clock.cancel(this.timer);
    this.timer = this.every(TICK, tick);
    tick();
  }
}

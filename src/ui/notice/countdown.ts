import { CallBack0 } from '../../core/callbacks';
import { mStage } from '../../core/live';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { stopTweens, tween } from '../../engine/tween';
import { DateUtil } from '../../util/DateUtil';
import { SecondTimerUtil } from '../../util/SecondTimerUtil';
import { baseLayer, type LayerName } from '../MainLayer';

const digits = (n: number) => String(n).padStart(2, '0');

/** A large countdown over the game. One runs at a time: asked again meanwhile it goes on as it is. */
class CountdownNotice {
  private group: Group | null = null;
  private task = 0;

  constructor(
    private readonly layer: LayerName,
    private readonly y: number,
    private readonly width: number,
    private readonly words: string,
    private readonly format: (seconds: number) => string,
  ) {}

  show(seconds: number): void {
    if (this.group) return;
    const end = DateUtil.endIn(seconds);
    const group = new Group();
    const number = new Label({ size: 30, font: 'title', color: '#FFF0C4', stroke: 2, align: 'center', valign: 'middle' });
    const words = new Label({
      size: 17,
      font: 'title',
      color: '#F4EAD3',
      stroke: 1.5,
      align: 'center',
      valign: 'middle',
      text: this.words,
    });
    group.addChild(new Image('ui:toast', this.width, 62));
    group.addChild(words.setSize(this.width, 26));
    group.addChild(number.setSize(this.width, 40)).y = 22;
    group.touchChildren = false;
    group.setSize(this.width, 62);
    group.anchorOffsetX = this.width / 2;
    this.group = baseLayer.get(this.layer).addChild(group);
    this.initPosition();
    number.text = this.format(seconds);
    this.task = SecondTimerUtil.instance.addSecondTask(
      new CallBack0(() => {
        const left = DateUtil.leftServerTime(end);
        if (left > 0) number.text = this.format(left);
        else this.clear();
      }),
    );
    group.scale = 1.3;
    tween(group).to({ scale: 0.95 }, 100).to({ scale: 1 }, 80);
  }

  initPosition(): void {
    this.group?.setPosition(mStage.stageWidth / 2, this.y);
  }

  clear(): void {
    SecondTimerUtil.instance.removeTask(this.task);
    this.task = 0;
    if (this.group) stopTweens(this.group);
    this.group?.dispose();
    this.group = null;
  }
}

/** How long the time rift stays open. */
export const Notice11 = new CountdownNotice(
  'commonLayer',
  60,
  524,
  '时空裂缝关闭倒计时',
  left => `${digits(Math.floor(left / 60))}:${digits(left % 60)}`,
);
/** How long a boss stays in a special state. */
export const Notice12 = new CountdownNotice('gmLayer', 100, 734, '首领状态倒计时', String);

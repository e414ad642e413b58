import { gd, mStage } from '../../core/live';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { tween } from '../../engine/tween';
import { gameHeight } from '../../ui/gameHeight';
import { homePlaces } from '../../ui/homePlaces';
import { baseLayer } from '../../ui/MainLayer';
import type { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { from, type WindowPart } from '../WindowPart';

const PLACE = { x: 280, y: 150 };
const SIDE = 56;
const PICTURE = 'fubenBtn_ycdt';

/** An event that calls for the player: its icon flies to its place and counts down there. */
export class EventIcon implements WindowPart {
  private luoyanchanIconImg: Image | null = null;
  private luoyanchanIcon: LuoyanchanIcon | null = null;

  readonly hears = [
    from(gd.activity, {
      wheelShown: ({ show, nowovertime }: { show: number; nowovertime: number }) => (show === 1 ? this.show(nowovertime) : this.clear()),
    }),
  ];

  constructor(private readonly frame: UIBase) {}

  private show(seconds: number): void {
    if (this.luoyanchanIconImg) return;
    const end = DateUtil.serverNow() / 1000 + seconds;
    const image = this.frame.addChild(new Image(PICTURE, SIDE, SIDE));
    image.setPosition(Math.floor((mStage.stageWidth - SIDE) / 2), Math.floor((gameHeight() - SIDE) / 2));
    this.luoyanchanIconImg = image;
    tween(image)
      .to(PLACE, 200)
      .call(() => {
        this.clearImage();
        this.luoyanchanIcon ??= baseLayer.get('commonLayer').addChild(new LuoyanchanIcon());
        homePlaces.stand(this.luoyanchanIcon, { wish: () => PLACE });
        this.luoyanchanIcon.showLuoyanchan(end);
      });
  }

  private clearImage(): void {
    this.luoyanchanIconImg?.dispose();
    this.luoyanchanIconImg = null;
  }

  private clear(): void {
    this.clearImage();
    this.luoyanchanIcon?.dispose();
    this.luoyanchanIcon = null;
  }

  dispose(): void {
    this.clear();
  }
}

/** The icon of the event with the time that is left. */
class LuoyanchanIcon extends Group {
  private readonly time = new Label({ size: 13, bold: true, color: '#62E06A', stroke: 1.5, align: 'center' });
  /** In seconds of the server's time. */
  private end = 0;

  constructor() {
    super();
    this.touchChildren = false;
    this.addChild(new Image(PICTURE, SIDE, SIDE));
    this.addChild(this.time)
      .setPosition(-12, SIDE - 4)
      .setSize(SIDE + 24, 18);
    this.every(1000, () => this.show());
  }

  showLuoyanchan(end: number): void {
    this.end = end;
    this.show();
  }
  private show(): void {
    this.time.text = DateUtil.getTimeLeft1(DateUtil.leftServerTime(this.end));
  }
}

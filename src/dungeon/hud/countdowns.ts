import { invincibility } from '../../core/doors';
import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { topCountdown } from '../doors';

const SIZE = { w: 460, h: 38 } as const;
/** Below the life of a boss. */
const TOP = 92;

const HomeUITopCenterSkin = skin('HomeUITopCenterSkin', {
  ...SIZE,
  parts: {
    img_ground: { source: 'ui:toast', ...SIZE },
    txt_left: { ...SIZE, size: 18, font: 'title', color: '#FFF0C4', stroke: 1.5, align: 'center', valign: 'middle' },
  },
});

/** Counts down to an end at the top of the screen, and closes there. Taps fall through it. */
export class HomeUITopCenter extends withSkin(UIBase, HomeUITopCenterSkin) {
  /** In seconds of server time. */
  private end = 0;

  protected override myCreated(): void {
    this.touchEnabled = this.touchChildren = false;
    this.every(1000, () => this.tick());
  }
  override refr(): void {
    this.countTo(topCountdown.toldTo(this)[0]?.timeout ?? 0);
  }
  override onResize(width: number): void {
    this.setPosition((width - this.width) >> 1, TOP);
  }

  protected countTo(end: number): void {
    this.end = end;
    this.tick();
  }
  protected words(left: number): string {
    return `${topCountdown.toldTo(this)[0]?.head ?? ''}${DateUtil.getTimeStrHMS(left)}`;
  }
  private tick(): void {
    const left = DateUtil.leftServerTime(this.end);
    this.txt_left.text = this.words(left);
    if (this.end && left <= 0) this.closeUI();
  }
}

/** The lord of the guilds can't be hurt for some seconds. */
export class UnionLzInvincible extends HomeUITopCenter {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.union, { invincible: (seconds: unknown) => this.guard(Number(seconds)) });
  }

  override refr(): void {
    this.guard(invincibility.toldTo(this)[0] ?? 0);
  }
  private guard(seconds: number): void {
    this.countTo(DateUtil.serverNow() / 1000 + seconds);
  }
  protected override words(left: number): string {
    return `首领处于无敌状态：${left}秒`;
  }
}

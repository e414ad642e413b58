import { captureProgress } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { standOver } from '../../map/points';
import { homePlaces } from '../../ui/homePlaces';
import { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { minuteNow, secondNow } from './season';
import { enemyScore, ownScore } from './sides';

/** Minutes of the hour that begin with a countdown: fights start at 6 and 36, and at 26 the last one is over. */
const COUNTED: readonly number[] = [6, 26, 36];
const WAIT = 20;

const score = (x: number, color: string) => ({ at: [x, 8], w: 120, size: 27, font: 'title', align: 'center', stroke: 1.5, color }) as const;
const FuzhanTimeSkin = skin('FuzhanTimeSkin', {
  w: 320,
  h: 130,
  parts: {
    img_ground: { source: 'ui:glass', w: 320, h: 52 },
    txt_mine: score(10, '#F4C566'),
    txt_vs: { text: '对', at: [140, 16], w: 40, size: 16, font: 'title', align: 'center', color: '#9AA7A3' },
    txt_enemy: score(190, '#FF7A66'),
    bit_time: { kind: 'label', at: [0, 62], w: 320, size: 48, font: 'title', align: 'center', stroke: 2, color: '#FFF0C4' },
  },
});

/** How the fight for the maze stands, and the seconds before it begins. */
export class FuZhanTime extends withSkin(UIBase, FuzhanTimeSkin) {
  protected override myCreated(): void {
    this.touchChildren = false;
    homePlaces.spare(this);
    this.every(1000, () => this.count());

    this.hear(gd.serverWar, { score: this.showScores });
  }
  override refr(): void {
    this.showScores();
    this.count();
  }
  private showScores(): void {
    this.txt_mine.text = ownScore(gd.serverWar.mineScore);
    this.txt_enemy.text = enemyScore(gd.serverWar.enemyScore);
  }
  private count(): void {
    const isSoon = COUNTED.includes(minuteNow()) && secondNow() <= WAIT;
    this.bit_time.text = isSoon ? WAIT - secondNow() : '';
  }
  override onResize(width: number): void {
    this.setPosition(Math.floor((width - this.width) / 2), 6);
  }
}

const BAR = { w: 292, h: 14 } as const;
const FRAME = 1000 / 30;

/** How far the own guild has come in taking the point on which the player stands. */
export class FuzhanProgress extends withSkin(
  UIBase,
  skin('FuzhanProgressSkin', {
    w: BAR.w,
    h: 40,
    parts: {
      txt_title: { text: '占领中', w: BAR.w, size: 16, font: 'title', align: 'center', stroke: 1.5, color: '#FFF0C4' },
      bar_progress: { at: [0, 24], ...BAR },
    },
  }),
) {
  protected override myCreated(): void {
    this.touchChildren = false;
    this.every(FRAME, () => this.refr());
  }
  override refr(): void {
    standOver(this);
    const [point] = captureProgress.toldTo(this);
    const seconds = cm.xiandao[point?.cfgId ?? 0]?.time;
    if (!point || !seconds) return;
    const left = point.occupyTime.toNumber() - DateUtil.serverNow();
    this.bar_progress.value = 1 - left / 1000 / seconds;
  }
  override onResize(): void {
    standOver(this);
  }
}

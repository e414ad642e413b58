import type { Cell } from '../../../config/cm';
import type { ActivityGoalRow } from '../../../config/rows';
import { cm } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { skin, withSkin } from '../../../engine/skin';
import { headParts, PAGE } from '../head';
import { awardParts, LoginPage, stateOf } from './LoginPage';

declare module '../../../config/rows' {
  interface ActivityGoalRow {
    /** Set on the goals of the second track. */
    cost?: Cell;
  }
}

const plain = awardParts(250);
const second = awardParts(370);
const ActivityLoginAwardNewSkin = skin('ActivityLoginAwardNewSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_day: { at: [202, 128], w: 200, h: 64 },
    btn_before: { at: [110, 138], w: 60, h: 44, text: '<' },
    btn_next: { at: [434, 138], w: 60, h: 44, text: '>' },
    lab_plain: { at: [4, 222], text: '登录奖励', style: 'heading' },
    img_ground: plain.ground,
    item_list: plain.list,
    btn_get: plain.button,
    lab_second: { at: [4, 348], h: 20, text: '额外奖励', style: 'heading' },
    img_ground1: second.ground,
    item_list1: second.list,
    btn_getnew: second.button,
  },
});

/** One day at a time, with a plain reward and a second one. */
export class ActivityLoginAwardNew extends withSkin(LoginPage, ActivityLoginAwardNewSkin) {
  /** The days that the two tracks show. */
  private shown: [plain: number, second: number] = [0, 0];

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.claim(this.tracks[0][this.shown[0]]), this.btn_get);
    this.addAutoEventListener(() => this.claim(this.tracks[1][this.shown[1]]), this.btn_getnew);
    this.addAutoEventListener(() => this.turn(-1), this.btn_before);
    this.addAutoEventListener(() => this.turn(1), this.btn_next);
  }

  private get tracks(): [plain: ActivityGoalRow[], second: ActivityGoalRow[]] {
    const goals = cm.activitygoals[this.actMsg.id] ?? [];
    return [goals.filter(goal => !goal.cost), goals.filter(goal => goal.cost)];
  }

  protected override updateInfo(): void {
    const [plain, second] = this.tracks.map(track => track.map(stateOf));
    this.shown = startDays(plain!, second!);
    this.showShown();
  }

  private turn(step: number): void {
    const day = Math.max(0, Math.min(this.tracks[0].length - 1, this.shown[0] + step));
    this.shown = [day, day];
    this.showShown();
  }

  private showShown(): void {
    const [day, other] = this.shown;
    const [plain, second] = this.tracks;
    this.img_day.source = `act_dlday${plain[day]?.index || day + 1}`;
    this.btn_before.visible = day > 0;
    this.btn_next.visible = day < plain.length - 1;
    this.showAward(this.item_list, this.btn_get, plain[day]);
    this.showAward(this.item_list1, this.btn_getnew, second[other]);
  }
}

/** The days that two tracks begin with: both the same as long as the second has something left. */
export function startDays(plain: readonly (number | undefined)[], second: readonly (number | undefined)[]): [number, number] {
  const isLeft = (state: number | undefined) => state !== undefined && state !== Reward.taken;
  const isKnown = (state: number | undefined) => state !== undefined;
  const day = plain.findIndex(isLeft);
  const other = second.findIndex(isLeft);
  if (other >= 0) return plain[day] === 1 ? [day, day] : [other, other];
  return [Math.max(0, day >= 0 ? day : plain.findLastIndex(isKnown)), Math.max(0, second.findLastIndex(isKnown))];
}

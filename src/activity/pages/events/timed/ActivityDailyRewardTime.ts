import { splitNum, splitText } from '../../../../config/split';
import { gd } from '../../../../core/live';
import { MINUTE } from '../../../../core/time';
import { type Part, skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { BoxUtil } from '../../../../util/BoxUtil';
import { DateUtil } from '../../../../util/DateUtil';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { headParts, PAGE } from '../../head';

/** "9:00", and five past two is "14:5". */
const clockOf = (minutes: number): string => `${Math.trunc(minutes / MINUTE)}:${minutes % MINUTE || '00'}`;
export const windowText = (times: readonly number[]): string => times.map(clockOf).join('-');

const SIDE = { w: 296, h: 384 } as const;
const side = (x: number) =>
  ({
    stage: { kind: 'image', source: 'ui:stage', at: [x, 100], ...SIDE, touch: false },
    time: { kind: 'label', at: [x, 124], w: SIDE.w, size: 27, font: 'title', color: '#FFF0C4', align: 'center', stroke: 1.5 },
    item: { kind: 'item', at: [x + 118, 214] },
    mark: { kind: 'image', source: 'daily_itemget', at: [x + 98, 422], w: 100, h: 44, touch: false },
    get: { kind: 'button', text: '领取', look: 'main', at: [x + 78, 422], w: 140, h: 44 },
    hint: { kind: 'image', source: 'ui:dot', at: [x + 210, 418], w: 12, h: 12, touch: false },
  }) as const satisfies Record<string, Part>;
const [first, second] = [side(0), side(308)];

const ActivityDailyRewardTimeSkin = skin('ActivityDailyRewardTimeSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_stage1: first.stage,
    time1: first.time,
    item1: first.item,
    item_img1: first.get,
    img_get1: first.mark,
    hint1: first.hint,
    img_stage2: second.stage,
    time2: second.time,
    item2: second.item,
    item_img2: second.get,
    img_get2: second.mark,
    hint2: second.hint,
  },
});

/** Two rewards a day, each at its own time. */
export class ActivityDailyRewardTime extends withSkin(ActivityPage, ActivityDailyRewardTimeSkin) {
  protected override readonly timeLook = { ...ALWAYS, color: 0x62e06a } as const;

  private get sides() {
    return [
      { item: this.item1, time: this.time1, get: this.item_img1, mark: this.img_get1, hint: this.hint1 },
      { item: this.item2, time: this.time2, get: this.item_img2, mark: this.img_get2, hint: this.hint2 },
    ];
  }
  /** From and to, in minutes after midnight. */
  private get windows(): number[][] {
    return splitText(this.actMsg.param, '&').map(window => splitNum(window));
  }

  protected override myCreated(): void {
    for (const [at, { get }] of this.sides.entries()) this.addAutoEventListener(() => ActivityModel.ins().send355(this.actMsg.id, at), get);

    this.hear(gd.activity, { dailyReward: this.updateInfo });
  }
  protected override showPage(): void {
    const rewards = splitText(this.actMsg.param2);
    for (const [at, { item, time }] of this.sides.entries()) {
      item.data = BoxUtil.getItemOrBox(rewards[at])[0] ?? null;
      time.text = windowText(this.windows[at] ?? []);
    }
  }

  /** What can be claimed now is lit, what was claimed has its seal. */
  protected override updateInfo(): void {
    const claimed = gd.activity.dailyRewardTimeGet?.[this.actMsg.id];
    const minute = (Math.floor(DateUtil.serverNow() / 1000) - gd.serv.curZeroTime / 1000) / MINUTE;
    for (const [at, { get, mark, hint }] of this.sides.entries()) {
      const [from = 0, to = 0] = this.windows[at] ?? [];
      const isClaimed = !!claimed?.[at];
      hint.visible = !!claimed && !isClaimed && from <= minute && minute < to;
      mark.visible = isClaimed;
      get.visible = !isClaimed;
      get.setLook(hint.visible ? 'main' : 'quiet');
    }
  }
}

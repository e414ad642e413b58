import type { Cell } from '../../../config/cm';
import { splitNum, splitText } from '../../../config/split';
import { gd } from '../../../core/live';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { showPrice } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import { ActivityPage } from '../ActivityPage';
import { PAGE } from '../head';
import { countedPrizeParts } from './prizeStage';

const CLAIMED = 1;

/** What must be paid on a day of the activity, and the box that it brings, which comes last: "from day#yuan#box&…". */
export function dayOffer(offers: Cell, day: number): { needed: number; box: number } {
  const started = splitText(offers, '&')
    .map(offer => splitNum(offer))
    .filter(([from = 0]) => from <= day);
  const [, needed = 0, ...others] = started.at(-1) ?? [];
  return { needed, box: others.at(-1) ?? 0 };
}

/** One reward a day for what was paid on it. */
export class ActivityDailyRecharge extends withSkin(
  ActivityPage,
  skin('ActivityDailyRechargeSkin', { ...PAGE, parts: countedPrizeParts }),
) {
  private get offer() {
    return dayOffer(this.actMsg.param, gd.activity.dailyRechargeDay?.[this.actMsg.id] ?? 1);
  }

  protected override myCreated(): void {
    this.img_ylq.caption = '已领取';
    this.addAutoEventListener(() => ActivityModel.ins().send202(this.actMsg.id), this.btn_go);

    this.hear(gd.activity, { dailyRecharge: this.updateInfo });
    this.hear(gd.recharge, { payments: this.showToday });
  }

  protected override updateInfo(): void {
    const { needed, box } = this.offer;
    const isClaimed = gd.activity.dailyRechargeInfo?.[this.actMsg.id] === CLAIMED;
    this.txt_goal.text = `今日充值 ${needed} 元可领`;
    this.list_prize.data = BoxUtil.getBoxList(box).map(item => Object.assign(item, { iconBg: 'equip_grid2' }));
    this.img_ylq.visible = isClaimed;
    this.btn_go.visible = !isClaimed;
    showPrice(this.btn_go, '领取奖励');
    this.updateHint(this.btn_go, gd.recharge.dayTotalRecharge / 100 > needed);
    this.showToday();
  }

  private showToday(): void {
    this.txt_now.text = `今日累计充值：${gd.recharge.dayTotalRecharge / 100}/${this.offer.needed}`;
  }
}

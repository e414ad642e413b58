import { splitCosts, splitNum, splitText } from '../../../config/split';
import { cm, gd } from '../../../core/live';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { cellRecord } from '../../../ui/item/CellRecord';
import { UIEffect } from '../../../ui/marks';
import { ActivityPage } from '../ActivityPage';
import { limitedTime } from '../Countdown';
import { PAGE } from '../head';
import { payFor } from '../purchase';
import type { Tab } from '../TabRender';
import { daysOfTier, stateOf, tierParts, tiersOf } from './investments';

const ActivityTouZiThreeDaySkin = skin('ActivityTouZiThreeDaySkin', {
  ...PAGE,
  parts: {
    ...tierParts,
    rewardGroup: { kind: 'item', at: [16, 416] },
    txt_extra: { text: '全部投资可得', at: [90, 408], w: 300, h: 76, style: 'strong', valign: 'middle' },
    rectGet: { kind: 'button', at: [466, 424], w: 126, h: 44, look: 'main', text: '可领取' },
    txt_klq: { kind: 'image', source: 'ui:seal', at: [484, 424], w: 88, h: 44, text: '已领取', touch: false },
  },
});

/** An investment in tiers that are paid one by one; who has them all gets one reward more. */
export class ActivityTouZiThreeDay extends withSkin(ActivityPage, ActivityTouZiThreeDaySkin) {
  protected override readonly timeLook = { ended: () => this.offerEnded() };
  protected override readonly rules = () => 7742;
  /** What the player pays for each tier. */
  private prices = new Map<number, number>();
  private type = 0;

  private get isOver(): boolean {
    return (limitedTime(this.actMsg)?.timedis ?? 0) <= 0;
  }

  protected override myCreated(): void {
    this.listen(this.titleList, 'itemTap', ({ item }) => this.choose(item.value));
    this.addAutoEventListener(() => ActivityModel.ins().send201(this.actMsg.id, 0, 0, 1), this.rectGet);

    this.hear(gd.activity, { investment: this.updateInfo });
  }

  protected override ask(): void {
    gd.activity.bFirstThreeDayTouZi = false;
    gd.angler.redraw();
  }

  protected override showPage(): void {
    const [extra, prices] = splitText(this.actMsg.param, '|');
    const [[itemId, count] = [0, 0]] = splitCosts(extra);
    this.rewardGroup.data = { ...cellRecord(itemId, count), iconBg: 'equip_grid2' };
    this.prices = new Map(
      splitText(prices, '&')
        .map(price => splitNum(price))
        .map(([recharge = 0, type = 0]) => [type, recharge]),
    );
  }

  protected override updateInfo(): void {
    const tiers = tiersOf(this.actMsg.id);
    const isBought = (type: number) => gd.activity.getThreeDayGetState(this.actMsg.id, type) !== 0;
    const shown = tiers.filter(([type]) => !this.isOver || isBought(type));
    this.titleList.data = shown.map(([value, days]) => ({
      value,
      label: cm.recharge[this.prices.get(value) ?? 0]?.name ?? '',
      hint: days.some(day => stateOf(day) === 1),
    }));
    this.showExtra(tiers.every(([type]) => isBought(type)));
    this.choose(shown.some(([type]) => type === this.type) ? this.type : (shown[0]?.[0] ?? 0));
  }

  private showExtra(hasAll: boolean): void {
    const isClaimed = gd.activity.threeDayTouZiData?.[this.actMsg.id]?.otherReward === 1;
    this.txt_klq.visible = isClaimed;
    this.rectGet.visible = hasAll && !isClaimed;
    this.updateUIEff(this.rectGet, UIEffect.BUTTON_EFF_RED);
  }

  private choose(type: number): void {
    this.type = type;
    const tabs = this.titleList.data.items as Tab[];
    this.titleList.selectedIndex = tabs.findIndex(({ value }) => value === type);
    const days = cm.activityinvest1[this.actMsg.id]?.[type] ?? [];
    this.itemList.data = daysOfTier(days, { status: 99, button: '投 资', tap: () => payFor(this.prices.get(type) ?? 0) }, 'touzi_txt_');
  }

  /** Tiers that weren't bought can't be any more. */
  private offerEnded(): void {
    this.txt_time.text = '';
    this.updateInfo();
  }
}

import { activities, lordNotice, lordRecords } from '../../core/doors';
import { MINUTE_MS } from '../../core/time';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';
import { met, plain } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { reviveTime } from '../parts/words';
import { ownershipsLeft, ruleOf } from './rules';

/** The activities, this window and the log of drops cover the map. */
const COVERING = [activities, lordNotice, lordRecords];

const ActivityWlszAlertSkin = skin('ActivityWlszAlertSkin', {
  frame: 'window',
  title: '首领归属',
  w: 640,
  h: 420,
  parts: {
    boss: { kind: 'boss', at: [16, 60], w: 290, h: 344 },
    img_plate: { source: 'ui:inset', at: [314, 60], w: 310, h: 344 },
    txt_count: { at: [330, 76], w: 278, h: 28, size: 16, valign: 'middle' },
    txt_time: { at: [330, 108], w: 278, h: 28, size: 16, valign: 'middle' },
    txt_reward: { at: [330, 152], style: 'heading', text: '归属奖励' },
    list_reward: { at: [330, 186], w: 278, h: 64, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    btn_go: { at: [460, 346], w: 148, h: 44, look: 'main', text: '前往挑战' },
  },
});

/** A boss that players compete for: how often it can still be owned, when it comes back, and what it brings. */
export class ActivityWlszAlert extends withSkin(PopUpBase, ActivityWlszAlertSkin) {
  protected override myCreated(): void {
    this.showRect();
    this.list_reward.selectable = false;
    this.addAutoEventListener(() => {
      const [, place = 0] = lordNotice.toldTo(this);
      if (Logic.deliverToFindNpc(place)) for (const door of COVERING) door.close();
    }, this.btn_go);
  }

  override refr(): void {
    const [boss] = lordNotice.toldTo(this);
    if (!boss) return;
    const rule = ruleOf(boss);
    const count = ownershipsLeft(boss);
    this.boss.show(boss.configId);
    this.txt_count.html = count === undefined ? '' : plain('剩余归属次数：') + met(count, count > 0);
    const minutes = Math.ceil(reviveTime(boss.configId) / MINUTE_MS);
    this.txt_time.html = plain('刷新时间：') + Html.str(`${minutes}分钟`, ink.good);
    this.list_reward.data = BoxUtil.getBoxList(rule?.showRewards);
  }
}

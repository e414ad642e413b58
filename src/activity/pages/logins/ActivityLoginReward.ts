import type { ActivityGoalRow } from '../../../config/rows';
import { cm, gd, ncm } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { skin, withSkin } from '../../../engine/skin';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import { ink } from '../../../util/logic/colours';
import type { CountdownLook } from '../Countdown';
import { headParts, PAGE, showHead } from '../head';
import { awardParts, LoginPage, stateOf } from './LoginPage';

const only = awardParts(330);
const ActivityLoginRewardSkin = skin('ActivityLoginRewardSkin', {
  ...PAGE,
  parts: {
    img_bg: { w: 604, h: 316, touch: false },
    txt_name: { at: [16, 12], w: 260, h: 36, size: 25, color: '#FFF0C4', font: 'title', stroke: 1.4 },
    txt_time: { at: [16, 52], w: 300, h: 26, stroke: 1.4 },
    txt_desc: { at: [16, 84], w: 300, h: 60, stroke: 1.2, wrap: true },
    img_desc: headParts.img_desc,
    img_ground: only.ground,
    itemList: only.list,
    btn_go: only.button,
    hint: { kind: 'image', source: 'h_hint', at: [578, 352], w: 12, h: 12, touch: false },
  },
});
const REWARD_WORDS = ['不可领取', '领取奖励', '已领取'];

/** A single reward, for those who meet a condition. */
export class ActivityLoginReward extends withSkin(LoginPage, ActivityLoginRewardSkin) {
  protected override readonly timeLook: CountdownLook = { rule: 'remainder', captionColor: ink.good };

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(this.take, this.btn_go);

    this.hear(gd.bag, { items: this.updateInfo });
    this.hear(gd.store, { row: this.updateInfo });
  }

  protected override ask(): void {}

  protected override tellHead(): void {
    showHead(this, this.actMsg, String(this.actMsg.param || ''));
  }

  private get goal(): ActivityGoalRow | undefined {
    return cm.activitygoals[this.actMsg.id]?.[0];
  }

  protected override updateInfo(): void {
    const state = stateOf(this.goal) ?? 0;
    this.itemList.data = BoxUtil.getItemOrBox(this.goal?.showReward);
    this.btn_go.label = REWARD_WORDS[state] ?? '';
    this.btn_go.setLook(state === Reward.ready ? 'main' : 'quiet');
    this.hint.visible = state === Reward.ready && Logic.checkCondition(this.actMsg.param2);
  }

  /** The server refuses what can't be claimed. */
  private take(): void {
    if (Logic.checkCondition(this.actMsg.param2)) this.claim(this.goal);
    else ncm.err(Logic.getConditionShow(this.actMsg.param2 ?? 0));
  }
}

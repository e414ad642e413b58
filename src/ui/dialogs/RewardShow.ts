import type { Table } from '../../config/cm';
import type { DailyRewardRow } from '../../config/rows';
import { rewardShow } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { DailyactiveModel } from '../../net/modules/DailyactiveModel';
import { BoxUtil } from '../../util/BoxUtil';
import { BagEquipRender } from '../item/BagEquipRender';
import { PopUpBase } from '../PopUpBase';

declare module '../../config/cm' {
  interface Cm {
    /** Boxes of the day and the week, by the points that open them. */
    dailyReward: Table<DailyRewardRow>;
  }
}

const RewardShowSkin = skin('RewardShowSkin', {
  frame: 'dialog',
  title: '奖励预览',
  w: 420,
  parts: {
    scro_item: { h: 64, sideways: true },
    list_item: { in: 'scro_item', cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    txt_state: { style: 'dim' },
    btn_get: { text: '领取', look: 'main', w: 132 },
    img_got: { source: 'ui:seal', w: 84, h: 34, text: '已领取' },
  },
  rows: `scro_item
         txt_state ~ img_got btn_get`,
});

const LIVENESS = 3;

/** Shows the reward of a box of the day, and hands it over when it is reached. */
export class RewardShow extends withSkin(PopUpBase, RewardShowSkin) {
  protected override myCreated(): void {
    this.list_item.selectable = false;
    this.addAutoEventListener(this.claim, this.btn_get);

    this.hear(gd.lilian, this.updateInfo);
  }

  override refr(): void {
    this.updateInfo();
  }

  private get rowId(): number {
    return rewardShow.toldTo(this)[3] ?? 0;
  }

  private updateInfo(): void {
    const [, reward, state = 0, , kind] = rewardShow.toldTo(this);
    this.list_item.data = BoxUtil.getItemOrBox(reward);
    this.showBtnInfo(kind === LIVENESS ? this.liveness() : state);
  }

  private liveness(): number {
    const { dailyPoint, dailyRewards } = gd.lilian;
    if (dailyPoint < (cm.dailyReward[this.rowId]?.needPoints ?? 0)) return Reward.none;
    return this.rowId in dailyRewards ? Reward.taken : Reward.ready;
  }

  private showBtnInfo(state: number): void {
    this.btn_get.visible = state !== Reward.taken;
    this.btn_get.enabled = state === Reward.ready;
    this.img_got.visible = state === Reward.taken;
    this.txt_state.text = state === Reward.none ? `需要活跃 ${cm.dailyReward[this.rowId]?.needPoints ?? ''}` : '';
  }

  private claim(): void {
    DailyactiveModel.ins().send2(this.rowId);
    this.closeUI();
  }
}

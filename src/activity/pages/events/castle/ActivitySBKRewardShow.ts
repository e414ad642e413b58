import type { Cell, Table } from '../../../../config/cm';
import { rowsOf } from '../../../../config/cm';
import { cm, gd } from '../../../../core/live';
import { ItemRenderer } from '../../../../engine/List';
import { horizontal, vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { BoxUtil } from '../../../../util/BoxUtil';
import { siegeRewards } from '../../../doors';

interface SiegeReward {
  /** Who gets it. */
  name: string;
  reward: Cell;
  /** 1: for the castle that groups of servers fight for. */
  cross?: number;
}
declare module '../../../../config/cm' {
  interface Cm {
    sbkrewardshow: Table<SiegeReward>;
  }
}

const ROW = { w: 480, h: 76 } as const;

class SiegeRewardRow extends withSkin(
  ItemRenderer<SiegeReward>,
  skin('ActivitySBKRewardRenderSkin', {
    frame: 'row',
    ...ROW,
    parts: {
      txt_name: { at: [16, 0], w: 116, h: ROW.h, style: 'strong', valign: 'middle' },
      list_items: { at: [140, 8], w: 328, h: 60, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
    },
  }),
) {
  protected override dataChanged(): void {
    this.txt_name.text = this.data?.name;
    this.list_items.data = BoxUtil.getItemOrBox(this.data?.reward);
  }
}

const ActivitySBKRewardShowSkin = skin('ActivitySBKRewardShowSkin', {
  frame: 'dialog',
  title: '攻沙奖励',
  w: ROW.w + 40,
  h: 430,
  parts: {
    txt_when: { at: [20, 62], w: ROW.w, size: 16, align: 'center', color: '#F4C566' },
    list_rewards: { at: [20, 92], w: ROW.w, h: 322, scroll: 'down', cell: SiegeRewardRow, layout: vertical({ gap: 6 }) },
  },
});

/** What the next siege of the castle pays, and to whom. */
export class ActivitySBKRewardShow extends withSkin(PopUpBase, ActivitySBKRewardShowSkin) {
  override refr(): void {
    const [days = 0] = siegeRewards.toldTo(this);
    const isCross = gd.union.checkMidSbkOpen(days);
    this.txt_when.text = days > 0 ? `距离攻沙还有 ${days} 天` : '攻沙正在进行';
    this.list_rewards.data = rowsOf(cm.sbkrewardshow).filter(({ cross }) => !!cross === isCross);
  }
}

import type { Cell } from '../../config/cm';
import { Reward } from '../../core/Reward';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender48 } from '../../ui/item/cells';
import { BoxUtil } from '../../util/BoxUtil';

/** A reward on the way to something: how far one must come for it, and whether it waits (1) or was claimed (2). */
export interface RewardStep {
  needed: string;
  reward: Cell;
  state: number | undefined;
  claim(): void;
}

export const NODE = { w: 64, h: 78 } as const;
const RewardNodeSkin = skin('RewardNodeSkin', {
  ...NODE,
  parts: {
    txt_count: { w: 64, h: 24, align: 'center', valign: 'middle' },
    item: { kind: 'item', cell: BagEquipRender48, at: [8, 28] },
    img_ylq: { source: 'ui:seal', at: [2, 40], w: 60, h: 28, text: '已领取', touch: false },
    grp_get: { at: [8, 28], w: 48, h: 48, touch: true },
    hint: { kind: 'image', source: 'h_hint', at: [48, 22], w: 12, h: 12, touch: false },
  },
});

/** A step in a row of them. Its item explains itself, and is claimed by a tap once it waits. */
export class RewardNode extends withSkin(ItemRenderer<RewardStep>, RewardNodeSkin) {
  protected override createChildren(): void {
    this.grp_get.on('tap', () => this.data?.claim());
  }

  protected override dataChanged(): void {
    const { needed, reward, state } = this.data;
    this.txt_count.text = needed;
    this.item.data = BoxUtil.getItemOrBox(reward)[0];
    this.img_ylq.visible = state === Reward.taken;
    this.grp_get.visible = this.hint.visible = state === Reward.ready;
  }
}

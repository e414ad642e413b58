import type { Cell } from '../../config/cm';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { FashenModel } from '../../net/modules/FashenModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { BoxUtil } from '../../util/BoxUtil';

/** A tier of the daily reward: it begins at a stage and ends where the next one begins. */
export interface RewardTier {
  level: number;
  nextLevel?: number;
  reward: Cell;
  /** Something can be claimed today. */
  bGet: boolean;
  /** The highest tier that was reached. */
  bCome: boolean;
  curGroup: number;
}

const ROW = { w: 560, h: 80 };

const ZhanGuItemSkin = skin('ZhanGuItemSkin', {
  frame: 'row',
  ...ROW,
  parts: {
    txt_title: { at: [18, 0], w: 104, h: ROW.h, valign: 'middle', style: 'strong' },
    list_reward: { at: [130, 10], cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    txt_state: { at: [426, 0], w: 118, h: ROW.h, align: 'center', valign: 'middle', style: 'dim' },
    btn_get: { at: [426, 20], w: 118, h: 40, look: 'main', text: '领 取' },
    img_hint: { source: 'h_hint', at: [536, 17], w: 12, h: 12, touch: false },
  },
});

/** What a tier gives, and whether it can be claimed. */
export class ZhanGuItem extends withSkin(ItemRenderer<RewardTier>, ZhanGuItemSkin) {
  protected override createChildren(): void {
    this.list_reward.selectable = false;
    this.btn_get.on('tap', () => FashenModel.ins().send5());
  }
  protected override dataChanged(): void {
    const { data } = this;
    const { level, nextLevel, reward, bGet, bCome } = data;
    const canClaim = bGet && bCome;
    this.txt_title.text = nextLevel === undefined ? `${level}阶以上` : `${level}-${nextLevel}阶`;
    this.list_reward.data = BoxUtil.getBoxList(reward);
    this.btn_get.visible = this.img_hint.visible = this.shining = canClaim;
    this.txt_state.text = canClaim ? '' : stateOf(data);
  }
}

function stateOf({ level, bCome, curGroup }: RewardTier): string {
  if (bCome) return '已领取';
  return curGroup > level ? '已达成更高阶' : '未达成';
}

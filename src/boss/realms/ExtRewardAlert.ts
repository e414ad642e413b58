import { extraRewards } from '../../core/doors';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';

/** The cell shows no chance for it. */
const SURE = 5;

const ExtRewardAlertSkin = skin('ExtRewardAlertSkin', {
  frame: 'dialog',
  title: '额外奖励',
  w: 440,
  h: 280,
  parts: {
    txt_tips: { size: 15, align: 'center', at: [24, 66], w: 392 },
    itemList: {
      kind: 'list',
      at: [32, 98],
      w: 376,
      h: 108,
      scroll: 'down',
      cell: BagEquipRender,
      layout: tile({ columns: 5, gap: 16, rowGap: 8, centered: true }),
    },
    btn_ok: { text: '确 定', look: 'main', at: [150, 218], w: 140, h: 44 },
  },
});

/** Tells of rewards that came on top. */
export class ExtRewardAlert extends withSkin(PopUpBase, ExtRewardAlertSkin) {
  protected override createBlackRect(): void {
    this.showRect();
  }
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_ok);
  }
  override refr(): void {
    const items = extraRewards.neededBy(this);
    const [, words = ''] = extraRewards.toldTo(this);
    this.txt_tips.html = words;
    this.itemList.data = items.map(item => ({ ...item, times: SURE }));
  }
}

import { demonResult } from '../../core/doors';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';
import { CommonUtils } from '../../util/CommonUtils';

const MojieSweepResultPopSkin = skin('MojieSweepResultPopSkin', {
  frame: 'dialog',
  title: '扫荡奖励',
  w: 440,
  h: 360,
  parts: {
    list_items: {
      at: [32, 70],
      w: 376,
      h: 208,
      scroll: 'down',
      cell: BagEquipRender,
      layout: tile({ columns: 5, gap: 16, rowGap: 12, centered: true }),
    },
    btn_ok: { text: '确 定', look: 'main', at: [150, 296], w: 140, h: 44 },
  },
});

/** What the sweep of a floor brought. */
export class MojieResultPop extends withSkin(PopUpBase, MojieSweepResultPopSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_ok);
  }
  override refr(): void {
    this.list_items.data = CommonUtils.getItemList(demonResult.toldTo(this)[0]);
  }
}

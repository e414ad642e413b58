import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { BagModel } from '../../net/modules/BagModel';
import { recycleTips } from '../doors';

const GroupSwitchSkin = skin('CloudTraderSetRengerSkin', {
  frame: 'row',
  w: 236,
  h: 48,
  parts: {
    check_on: { at: [12, 12] },
    btn_name: { look: 'bare', at: [44, 0], w: 184, h: 48 },
  },
});

/** A group of items that go by themselves: its switch, and its name, which leads to the items. */
export class GroupSwitch extends withSkin(ItemRenderer<number>, GroupSwitchSkin) {
  protected override createChildren(): void {
    this.check_on.on('change', this.change, this);
    this.btn_name.on('tap', this.openItems, this);
  }

  protected override dataChanged(): void {
    const group = this.data ?? 0;
    this.check_on.selected = gd.bag.recycleLog[group] === 1;
    this.btn_name.label = cm.huishou[group]?.name ?? '';
  }

  /** The switch shows what the zone keeps, and follows its answer. */
  protected change(): void {
    const group = this.data!;
    const isOn = gd.bag.recycleLog[group] === 1;
    this.check_on.selected = isOn;
    BagModel.ins().send36(group, 0, !isOn);
  }
  private openItems(): void {
    if (recycleTips.window) recycleTips.close();
    recycleTips.open(this.data);
  }
}

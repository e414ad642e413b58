import { choiceList } from '../../core/doors';
import { mStage } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import type { Long } from '../../net/Long';
import { ThreevsthreeModel } from '../../net/modules/ThreevsthreeModel';
import { UIBase } from '../../ui/UIBase';
import { type ActionList, actionButtons } from '../looks/actionButtons';

/** What can be done with a friend or a member of the team. */
export class Friend_selectData implements ActionList {
  uid!: Long;
  p?: { x: number; y: number };
  friendName = '';
  isOnline = true;
  /** 2 invites into the team, 3 removes from it. */
  pagetype = 0;

  constructor(readonly btnNames: readonly string[]) {}
}

const requests: Readonly<Record<number, (uid: Long) => void>> = {
  2: uid => ThreevsthreeModel.ins().send2(uid),
  3: uid => ThreevsthreeModel.ins().send6(uid),
};

/** A small column of buttons at the touched name. A touch anywhere else closes it. */
export class Friend_SelectListTips extends withSkin(UIBase, skin('FriendSelectListSkin', { parts: { grp_list: {} } })) {
  private get list(): Friend_selectData {
    return choiceList.neededBy(this);
  }

  protected override myCreated(): void {
    this.after(0, () => this.listen(mStage, 'tap', () => this.closeUI()));
  }

  override refr(): void {
    const { list, grp_list } = this;
    grp_list.disposeChildren();
    const choose = () => {
      requests[list.pagetype]?.(list.uid);
      this.closeUI();
    };
    for (const button of actionButtons(list, choose)) grp_list.addChild(button);
    this.takePlace();
  }

  override onResize(width: number, height: number): void {
    const { x = 0, y = 0 } = choiceList.toldTo(this)[0]?.p ?? {};
    const within = (value: number, most: number) => Math.max(0, Math.min(value, most));
    this.setPosition(within(x, width - this.grp_list.width - 20), within(y, height - this.grp_list.height));
  }
}

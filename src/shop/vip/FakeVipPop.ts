import { skin, withSkin } from '../../engine/skin';
import { PopCommon } from '../../ui/PopCommon';
import { tabbedParts } from '../../ui/tabbedParts';
import { NewFakeVipPanel } from './NewFakeVipPanel';
import { ShenbinGiftPop } from './ShenbinGiftPop';

/** The pages of the window, which its opener chooses: it has no tabs. */
const GoalVipRadio = { libao: 1 } as const;

const FakeVipSkin = skin('FakeVipPopSkin', {
  frame: 'window',
  w: 860,
  h: 560,
  parts: { ...tabbedParts({ left: 16, right: 16, top: 60, bottom: 16 }) },
});

/** Levels that everybody reaches by playing, and their gifts. */
export class FakeVipPop extends withSkin(PopCommon, FakeVipSkin) {
  protected override onRadioSelected(value: number): void {
    const isGift = value === GoalVipRadio.libao;
    this.changePage(isGift ? new ShenbinGiftPop() : new NewFakeVipPanel(), isGift ? '等级礼包' : '免费会员');
    super.onRadioSelected(value);
  }
}

import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PlainPop } from '../../ui/PlainPop';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { tabbedParts } from '../../ui/tabbedParts';
import { BigWorldJumpTip } from './jumpPages';

const BigWorldJumpPopSkin = skin('BigWorldJumpPopSkin', {
  frame: 'window',
  title: '大世界',
  w: 820,
  h: 558,
  parts: {
    ...tabbedParts({ left: 16, right: 16, top: 60, bottom: 16 }),
  },
});

/** The window with the ways into the great world. */
export class BigWorldJumpPop extends withSkin(PlainPop, BigWorldJumpPopSkin) {
  protected override onRadioSelected(value: number): void {
    this.changePage(value === 0 ? new BigWorldJumpTip() : null);
    super.onRadioSelected(value);
  }
}

const TRAINING = 200;

/** The realm of stars, and the training of the week while there is one. */
export class KuaFuJumpTipPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    0: { name: '圣域', page: 'KuaFuJumpTip2', hint: angler => angler.checkKuaFuJumpHint() },
    1: { name: '历练', page: 'ActivityWeeklyPanel', hint: angler => angler.actWeeklyHint },
  };

  protected override myCreated(): void {
    super.myCreated();
    if (!gd.activity.checkActivityGroupOpen(TRAINING)) this.radioName[1] = '';
  }
}

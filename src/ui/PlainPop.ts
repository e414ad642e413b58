import { skin, withSkin } from '../engine/skin';
import { PopCommon } from './PopCommon';
import { tabbedParts } from './tabbedParts';

const PlainPopSkin = skin('PlainPopSkin', {
  frame: 'window',
  w: 636,
  h: 560,
  parts: {
    ...tabbedParts({ left: 16, right: 16, top: 60, bottom: 16 }),
  },
});

/** A window that shows one page at a time and has no tabs. */
export class PlainPop extends withSkin(PopCommon, PlainPopSkin) {
  /** An empty strip would lie over the page and take its taps. */
  protected override showRadio(): void {}
}

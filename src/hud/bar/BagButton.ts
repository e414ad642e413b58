import { bagWindow, homeButtons } from '../../core/doors';
import { gd } from '../../core/live';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import type { Part, PartsOf } from '../../engine/skin';
import { ease, tween } from '../../engine/tween';
import type { UIBase } from '../../ui/UIBase';
import { GlobelUtil } from '../../util/GlobelUtil';
import { BagFullTipsDialog } from '../small/BagFullTipsDialog';
import { from, type WindowPart } from '../WindowPart';

const SIDE = 44;

export const bagParts = {
  grp_bag: { at: [136, -59], w: SIDE, h: SIDE, in: 'grp_bottom_c' },
  btn_bag: { look: 'hudKey', icon: 'ui:icon:knapsack:F4EAD3:E9CF95', iconSize: 28, in: 'grp_bag' },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof bagParts> & { bagFullTip: BagFullTipsDialog | null; gmControl?(window: Group): void };
/** With so few free places the player is warned. */
const SCARCE = 5;

/** Opens the bag, and warns when it is nearly full: with a dialog, or with a small bubble once that is ticked away. */
export class BagButton implements WindowPart {
  private bagTip: BagNumberTips | null = null;

  readonly hears = [
    from(gd.bag, { items: () => this.updateBagGridNumber() }),
    from(gd.player, { bag: () => this.updateBagGridNumber() }),
    from(gd.angler, { hints: () => this.showHint() }),
  ];

  constructor(private readonly bar: Bar) {
    bar.addAutoEventListener(() => {
      const bag = bagWindow.toggle();
      if (bag) bar.gmControl?.(bag as Group);
    }, bar.btn_bag);
  }

  refr(): void {
    this.updateBagGridNumber();
    this.showHint();
  }

  private showHint(): void {
    this.bar.updateHint(this.bar.btn_bag, gd.angler.bag_hasItemCanBeUse === 1, 53, -27);
  }

  updateBagGridNumber(): void {
    const { bar } = this;
    const { emptyItemGridCount, bagFullTipsDialog } = gd.bag;
    if (emptyItemGridCount > SCARCE) return this.dropTips();
    if (bagFullTipsDialog === false) {
      this.bagTip ??= bar.grp_bag.addChild(new BagNumberTips()).setPosition(-90, -96);
      this.bagTip.count = emptyItemGridCount;
    } else if (!bar.bagFullTip) {
      bar.bagFullTip = new BagFullTipsDialog();
      (homeButtons.window as Group | undefined)?.addChild(bar.bagFullTip);
    }
  }

  private dropTips(): void {
    this.bagTip?.dispose();
    this.bagTip = null;
    this.bar.bagFullTip?.preDis();
    this.bar.bagFullTip = null;
  }

  /** Items that fly to the bag end on its key. */
  onResize(width: number, height: number): void {
    GlobelUtil.pointsDic.bag = { x: width / 2 - SIDE / 2, y: height - 88 };
  }

  dispose(): void {
    this.dropTips();
  }
}

/** A bubble over the bag's key: how many places are free. */
class BagNumberTips extends Group {
  private readonly words = new Label({ size: 13, color: '#FF7A66', align: 'center', valign: 'middle' });

  constructor() {
    super();
    this.setSize(132, 34);
    this.touchChildren = false;
    this.addChild(new Image('ui:glass', 132, 34));
    this.addChild(this.words).setSize(132, 34);
    tween<BagNumberTips>(this, { loop: true }).to({ y: -100 }, 600, ease.sine.out).to({ y: -96 }, 600, ease.sine.in);
  }

  set count(free: number) {
    this.words.text = free > 0 ? `背包仅剩${free}格` : '包裹已满';
  }
}

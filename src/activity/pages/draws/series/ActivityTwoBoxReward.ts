import { tile } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ease, tween } from '../../../../engine/tween';
import { UISceneEffectAnimation } from '../../../../scene/preview/UISceneEffectAnimation';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import type { CellRecord } from '../../../../ui/item/CellRecord';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { CommonUtils } from '../../../../util/CommonUtils';
import { boxPrizes } from '../../../doors';

const FLASH = 16_233;
const COLUMNS = 5;
const UNFOLD = 200;

export const rewardLook = {
  frame: 'dialog',
  title: '恭喜获得',
  w: 440,
  h: 300,
  parts: {
    img_light: { source: 'ui:lampGlow', horizontalCenter: 0, top: 60, w: 400, h: 140, touch: false },
    grp_effect: { at: [220, 150], touch: false },
    scro_item: { at: [26, 70], w: 388, h: 140 },
    list_item: { in: 'scro_item', w: 388, cell: BagEquipRender, layout: tile({ columns: COLUMNS, gap: 16, centered: true }) },
    btn_ok: { horizontalCenter: 0, bottom: 20, w: 150, look: 'main', text: '确定' },
  },
} as const;

/** What a draw brought. It can unfold with a flash before it shows the items. */
export class ActivityTwoBoxReward extends withSkin(PopUpBase, skin('ActivityTwoBoxRewardSkin', rewardLook)) {
  private readonly flash = new UISceneEffectAnimation();

  protected override myCreated(): void {
    this.useHomeUIDownClose = false;
    this.addAutoEventListener(() => this.closeUI(), this.btn_ok);
  }

  protected override createBlackRect(): void {
    this.showRect();
    this.listen(this._rect!, 'tap', () => this.closeUI());
  }

  override refr(): void {
    const [, unfolds] = boxPrizes.toldTo(this);
    if (!unfolds) return this.showItems();
    this.scaleY = 0;
    tween<PopUpBase>(this)
      .to({ scaleY: 1 }, UNFOLD, ease.quad.out)
      .call(() => {
        this.flash.init(this.grp_effect, FLASH, 100, -1, 1);
        this.showItems();
      });
  }

  /** Equal items as one. */
  protected gains(): readonly CellRecord[] {
    return CommonUtils.getItemList(boxPrizes.toldTo(this)[0]);
  }

  private showItems(): void {
    const gains = this.gains();
    this.list_item.data = gains;
    this.scro_item.y = gains.length > COLUMNS ? 70 : 104;
    this.scro_item.height = 210 - this.scro_item.y;
  }
}

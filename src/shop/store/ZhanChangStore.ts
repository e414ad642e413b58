import { purchase } from '../../core/doors';
import { gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { skin, withSkin } from '../../engine/skin';
import { tellsAbout } from '../../ui/item/itemTip';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { StoreShelf, shelfParts } from './StoreShelf';

const STORE = 9260;
const BATTLE_COIN = 1356;

const ZhanChangStoreSkin = skin('ZhanChangStoreSkin', {
  w: 604,
  h: 436,
  parts: {
    ...shelfParts,
    img_money_ground: { source: 'ui:inset', at: [0, 398], w: 130, h: 30 },
    img_money_xy: { at: [6, 402], w: 22, h: 22 },
    txt_money_xy: { at: [34, 398], w: 88, h: 30, align: 'right', valign: 'middle', color: '#F4EAD3' },
  },
});

/** The store of the battlefields: one list and one currency. */
export class ZhanChangStore extends withSkin(StoreShelf, ZhanChangStoreSkin) {
  override storeType: number = STORE;

  /** What its goods are paid with. */
  protected get money(): number {
    return BATTLE_COIN;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.btn_cz.visible = !js_gameVars.banshu;
    tellsAbout(this.img_money_xy, () => this.money);
  }

  protected override showMoney(): void {
    this.img_money_xy.source = CommonUtils.getMoneyIcon(this.money);
    this.txt_money_xy.text = Html.numToWan(gd.bag.getCount(this.money, true));
  }

  override dispose(): void {
    purchase.close();
    super.dispose();
  }
}

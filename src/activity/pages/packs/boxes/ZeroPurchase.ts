import type { ActivityRow } from '../../../../config/rows';
import { splitText } from '../../../../config/split';
import type { GridData } from '../../../../core/GridData';
import { gd } from '../../../../core/live';
import { ItemRenderer } from '../../../../engine/List';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { UIEffect } from '../../../../ui/marks';
import { met } from '../../../../ui/words';
import { showClosed, showPrice } from '../../../../ui/yuanButton';
import { BoxUtil } from '../../../../util/BoxUtil';
import { CORNER, PAGE, TIME_BESIDE_CORNER } from '../../head';
import { CellEffect } from '../CellEffect';
import { SHOWCASE, showcaseParts } from '../direct/showcases';
import { OpenPackCell } from '../PackCell';
import { PackPage, packPageParts } from '../PackPage';
import { limitText } from '../packRows';
import { showWords } from '../showWords';
import { boxesLeft, boxesOf, type GiftBox } from './giftBoxes';

const ZeroPurchaseItemSkin = skin('ZeroPurchaseItemSkin', {
  ...SHOWCASE,
  parts: { img_ground: { source: 'zg_bg_lst', ...SHOWCASE }, ...showcaseParts },
});

/** A box that can be bought or taken only so often in a life. */
class ZeroPurchaseItem extends withSkin(OpenPackCell, ZeroPurchaseItemSkin) {
  protected override isSoldOut(box: GiftBox): boolean {
    return boxesLeft(box) <= 0;
  }

  protected override showPack(box: GiftBox, items: readonly GridData[]): void {
    super.showPack(box, items);
    const left = boxesLeft(box);
    showWords(this.img_title, box.title, box.desc);
    showWords(this.img_txt, box.title2);
    this.txt_limit.html = limitText('终身限购 ', left, box.time);
    this.effect.setPosition(box.x ?? 0, box.y ?? 0).playOn(this.img_stage, this.grp_ani, box.effect, box.scale || 100, items[0]);
    this.glow.setEff(this.btn_get, !box.recharge && left > 0 ? UIEffect.BUTTON_EFF_RED : null);
  }
}

/** The great reward, which is free once every box was taken. */
interface GreatReward {
  actMsg: ActivityRow;
  hint: boolean;
  /** Boxes that were taken besides the one that opened the way, and those that are left. */
  hasbuy: number;
  num: number;
}

class GreatRewardItem extends withSkin(
  ItemRenderer<GreatReward>,
  skin('GreatRewardItemSkin', { frame: 'row', ...SHOWCASE, parts: showcaseParts }),
) {
  private readonly effect = new CellEffect();
  private readonly glow = new UIEffect();

  protected override createChildren(): void {
    this.btn_get.on('tap', () => ActivityModel.ins().send349(this.data!.actMsg.id));
  }

  protected override dataChanged(): void {
    const { actMsg, hint, hasbuy, num } = this.data;
    const [title, words] = splitText(actMsg.param3);
    showWords(this.img_title, title, actMsg.name);
    showWords(this.img_txt, words);
    const rewards = BoxUtil.getItemOrBox(actMsg.param);
    this.item_list.data = rewards;
    this.effect.playOn(this.img_stage, this.grp_ani, Number(actMsg.param2) || 0, undefined, rewards[0]);
    const count = met(`购买${hasbuy}/${hasbuy + num}个礼包可免费领取`, num <= 0);
    this.txt_limit.html = count;
    if (hint) showPrice(this.btn_get, '免费领取');
    else showClosed(this.btn_get, '免费领取');
    this.glow.setEff(this.btn_get, hint ? UIEffect.BUTTON_EFF_RED : null);
  }
}

/** What the page lists: the great reward once its way is open, then what is left, then what was taken. */
export function zeroOffers(actMsg: ActivityRow): (GreatReward | GiftBox)[] {
  const boxes = boxesOf(actMsg.id);
  const taken = boxes.filter(box => boxesLeft(box) <= 0);
  const left = boxes.filter(box => boxesLeft(box) > 0);
  const hint = gd.activity.dayGiftAllReward === 0 && left.length === 0;
  const isOpen = taken.some(({ buy }) => !buy);
  return [...(isOpen ? [{ actMsg, hint, hasbuy: taken.length - 1, num: left.length }] : []), ...left, ...taken];
}

const ZeroPurchaseSkin = skin('ZeroPurchaseSkin', {
  ...PAGE,
  parts: {
    ...packPageParts,
    txt_desc: { ...packPageParts.txt_desc, w: 400 },
    txt_time: TIME_BESIDE_CORNER,
    img_corner: CORNER,
    grp_item: { at: [430, 16], w: 60, h: 60 },
    prize: { kind: 'item', in: 'grp_item' },
    get_btn: { kind: 'button', at: [498, 27], w: 96, h: 40, text: '领取大奖', look: 'next' },
  },
});

/** Boxes for nothing or little, with a great reward for whoever takes them all. */
export class ZeroPurchase extends withSkin(PackPage, ZeroPurchaseSkin) {
  protected override readonly callsOnce = true;
  protected override readonly seen = 2;

  protected override myCreated(): void {
    super.myCreated();
    this.list.rendererOf = (row: GreatReward | GiftBox) => ('hasbuy' in row ? GreatRewardItem : ZeroPurchaseItem);
    this.addAutoEventListener(() => ActivityModel.ins().send349(this.actMsg.id), this.get_btn);

    this.hear(gd.activity, { packs: this.updateInfo });
  }

  protected override showPage(): void {
    this.prize.data = BoxUtil.getItemOrBox(this.actMsg.param)[0];
  }

  protected override rows(): readonly object[] {
    return zeroOffers(this.actMsg);
  }
}

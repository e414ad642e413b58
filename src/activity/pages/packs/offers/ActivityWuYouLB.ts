import { splitNum, splitText } from '../../../../config/split';
import type { GridData } from '../../../../core/GridData';
import { cm, gd } from '../../../../core/live';
import { horizontal } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { UIEffect } from '../../../../ui/marks';
import { BoxUtil } from '../../../../util/BoxUtil';
import { NameMovieClipResManager } from '../../../../util/NameMovieClip';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { headParts, PAGE } from '../../head';
import { payFor } from '../../purchase';
import { loopClip } from '../loopClip';

const GLOW = 'btnWuYouEff';

/** An item whose record may name a mark for its upper left corner. */
class WYMiddleBagEquipRender extends BagEquipRender {
  protected override dataChanged(): void {
    super.dataChanged();
    this.mark('left', (this.data as { showLeftIcon?: string } | undefined)?.showLeftIcon ?? null, -20, -20);
  }
}

const ActivityWuYouSkin = skin('ActivityWuYouSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_stage: { source: 'ui:stage:open-treasure-chest', at: [0, 100], w: 604, h: 212, touch: false },
    list_top: { at: [16, 246], w: 572, h: 60, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    img_middle: { source: 'ui:inset', at: [0, 320], w: 604, h: 164 },
    list_middle: { at: [16, 332], w: 572, h: 62, scroll: 'sideways', cell: WYMiddleBagEquipRender, layout: horizontal({ gap: 8 }) },
    txt_old: { at: [20, 412], w: 240, h: 24, style: 'dim', valign: 'middle' },
    txt_now: { at: [20, 438], w: 240, h: 30, style: 'heading', size: 20, valign: 'middle' },
    grp_buy: { at: [438, 420], w: 150, h: 48 },
    btn_buy: { in: 'grp_buy', w: 150, h: 48, text: '立即购买', look: 'main' },
    img_ygm: { source: 'ui:seal', at: [462, 418], w: 104, h: 50, text: '已购买', touch: false },
  },
});

/** The gift against worries: it is bought once and goes with other offers. */
export class ActivityWuYouLB extends withSkin(ActivityPage, ActivityWuYouSkin) {
  protected override readonly timeLook = ALWAYS;

  /** Boxes, payment and old price stand in the second part of the column. */
  private get offer(): { top: number; middle: number; recharge: number; oldPrice: number } {
    const [, top = 0, middle = 0, recharge = 0, oldPrice = 0] = splitNum(splitText(this.actMsg.param, '|')[1]);
    return { top, middle, recharge, oldPrice };
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => payFor(this.offer.recharge), this.btn_buy);
    if (NameMovieClipResManager.Instance.hasFile(GLOW)) this.grp_buy.setChildIndex(loopClip(GLOW, this.grp_buy, { x: -96, y: -85 }), 0);
    else this.updateUIEff(this.btn_buy, UIEffect.BUTTON_EFF_RED);

    this.hear(gd.activity, { carefree: this.updateInfo });
  }

  protected override showPage(): void {
    const { top, middle, recharge, oldPrice } = this.offer;
    const framed = (item: GridData) => Object.assign(item, { iconBg: 'wy_equip_grid' });
    this.list_top.data = BoxUtil.getBoxList(top).map(framed);
    this.list_middle.data = BoxUtil.getBoxList(middle);
    this.txt_old.text = oldPrice ? `原价：${oldPrice}元` : '';
    this.txt_now.text = `现价：${cm.recharge[recharge]?.rmb ?? 0}元`;
  }

  protected override updateInfo(): void {
    this.img_ygm.visible = gd.activity.wuyouGift?.[this.actMsg.id] === 1;
    this.grp_buy.visible = !this.img_ygm.visible;
  }
}

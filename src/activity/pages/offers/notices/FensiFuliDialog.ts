import { type Cell, rowsOf } from '../../../../config/cm';
import type { StoreRow } from '../../../../config/rows';
import { boxOrItems, lists, numbers, setting } from '../../../../config/setting';
import { cm, gd } from '../../../../core/live';
import { js_gameVars } from '../../../../core/settings';
import { RadioGroup } from '../../../../engine/Button';
import type { Group } from '../../../../engine/Group';
import { ItemRenderer } from '../../../../engine/List';
import { horizontal, vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ease, stopTweens, tween } from '../../../../engine/tween';
import { PlatformModel } from '../../../../net/modules/PlatformModel';
import { StoreModel } from '../../../../net/modules/StoreModel';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { showClosed, showPrice } from '../../../../ui/yuanButton';
import { BoxUtil } from '../../../../util/BoxUtil';
import { loopClip } from '../../packs/loopClip';

const SHOP = 111;
/** The gift for newcomers in the window 粉丝福利. */
const gift = setting(50801, boxOrItems);
/** What the shop in the window 粉丝福利 sells: one entry for each row of `store` with the `sellId` 111, in their order. */
const goods = setting(50804, lists('|', boxOrItems));
/** Who has all of these titles, and the pet, sees the window 粉丝福利 without its tabs. */
const titles = setting(50805, numbers());
const Tab = { gift: 1, shop: 2 } as const;
/** Once so many rows are sold out, the window has done its work. */
const ENOUGH = 3;
/** Of the hands that point to the gift. */
const PACE = 500;

/** A row of the shop, and what it brings. */
interface Goods {
  row: StoreRow;
  reward: Cell;
}
const goodsOf = (): Goods[] =>
  rowsOf(cm.store)
    .filter(({ sellId }) => sellId === SHOP)
    .map((row, at) => ({ row, reward: goods()[at] }));
const isSoldOut = ({ row }: Goods): boolean => gd.store.getLimitCount(row) <= 0;

const LINE = { w: 500, h: 78 } as const;
const ChaoZhiZhiGouRenderSkin = skin('ChaoZhiZhiGouRenderSkin', {
  frame: 'row',
  ...LINE,
  parts: {
    txt_name: { at: [14, 0], w: 110, h: LINE.h, style: 'strong', valign: 'middle' },
    item_list: { kind: 'list', at: [130, 9], w: 230, h: 60, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
    grp_ani: { at: [332, 0], touch: false },
    btn_get: { at: [368, 18], w: 120, h: 42, look: 'main' },
  },
});

class ChaoZhiZhiGouRender extends withSkin(ItemRenderer<Goods>, ChaoZhiZhiGouRenderSkin) {
  protected override createChildren(): void {
    loopClip('startEff', this.grp_ani);
    this.btn_get.on('tap', () => gd.store.commonBuy(this.data?.row, 1));
  }

  protected override dataChanged(): void {
    const { row, reward } = this.data;
    this.txt_name.text = String(row.showText ?? '');
    this.item_list.data = BoxUtil.getItemOrBox(reward);
    if (isSoldOut(this.data)) showClosed(this.btn_get, '已售罄');
    else showPrice(this.btn_get, `${gd.store.getStoreItemPrice(row)}代金券`);
  }
}

const FenSiFuLiSkin = skin('FenSiFuLiSkin', {
  frame: 'window',
  title: '粉丝福利',
  w: 560,
  h: 440,
  parts: {
    btn_close: {},
    grp_ani0: { at: [208, 84], touch: false },
    grp_ani1: { at: [352, 84], touch: false },
    btn_kffl: { kind: 'radio', look: 'row', text: '开服福利', value: Tab.gift, at: [140, 64], w: 136, h: 40 },
    btn_czxg: { kind: 'radio', look: 'row', text: '超值限购', value: Tab.shop, at: [284, 64], w: 136, h: 40 },
    grp_kffl: { at: [16, 114], w: 528, h: 310 },
    img_stage: { in: 'grp_kffl', source: 'ui:stage:present', w: 528, h: 180, touch: false },
    list: { kind: 'list', in: 'grp_kffl', at: [0, 192], h: 60, cell: BagEquipRender, layout: horizontal({ gap: 18 }) },
    btn: { kind: 'button', in: 'grp_kffl', at: [184, 262], w: 160, h: 46, look: 'main' },
    grp_lqHint: { in: 'grp_kffl', at: [352, 262], w: 80, h: 46, touch: false },
    grp_point: { in: 'grp_lqHint', w: 40, h: 46 },
    img_point: { in: 'grp_point', source: 'ui:arrow.left', at: [4, 8], w: 30, h: 30 },
    grp_ank: { in: 'grp_lqHint', at: [-12, 4] },
    img_ank: { in: 'grp_ank', source: 'h_hint', at: [-8, -8], w: 16, h: 16 },
    grp_czxg: { at: [16, 114], w: 528, h: 310 },
    list_zg: { in: 'grp_czxg', at: [14, 0], w: LINE.w, h: 310, scroll: 'down', cell: ChaoZhiZhiGouRender, layout: vertical({ gap: 6 }) },
  },
});

/** A gift that newcomers take before anything else, and then some goods for vouchers. */
export class FensiFuliDialog extends withSkin(PopUpBase, FenSiFuLiSkin) {
  private readonly choice = new RadioGroup();
  /** The main task goes on once the window has closed by itself. */
  private autotask = false;

  protected override myCreated(): void {
    this.showRect();
    this.btn_kffl.group = this.btn_czxg.group = this.choice;
    this.listen(this.choice, 'change', () => this.showTab(Number(this.choice.selectedValue)));
    this.addAutoEventListener(() => this.claim(), this.btn);
    loopClip('textEff0', this.grp_ani0, { x: 201 - this.grp_ani0.x, y: 14 - this.grp_ani0.y, covers: true });
    loopClip('textEff1', this.grp_ani1, { x: 260 - this.grp_ani1.x, y: -40 - this.grp_ani1.y, covers: true });
    const hasAll = titles().every(title => title in gd.fame.titleDic) && gd.player.autoPet();
    this.btn_kffl.visible = this.btn_czxg.visible = !hasAll;
    this.showTab(Tab.gift);

    this.hear(gd.player, {
      fans: () => {
        this.showGift();
        if (gd.player.fsflState === 1) return;
        this.showTab(Tab.shop);
        this.closeSoldOut();
      },
    });
    this.hear(gd.store, { list: this.showGoods, row: this.showGoods });
  }

  private claim(): void {
    PlatformModel.ins().send52(1);
  }

  override refr(): void {
    if (js_gameVars.WXGS) this.claim();
    StoreModel.ins().send2(SHOP);
    const gifts = BoxUtil.getItemOrBox(gift());
    this.list.data = gifts.map(item => Object.assign(item, { iconBg: 'equip_grid1' }));
    this.list.x = Math.max(0, (this.grp_kffl.width - 78 * gifts.length + 18) / 2);
    this.showGift();
  }

  private showTab(tab: number): void {
    this.choice.selectedValue = tab;
    this.grp_kffl.visible = this.grp_ani0.visible = tab === Tab.gift;
    this.grp_czxg.visible = this.grp_ani1.visible = tab === Tab.shop;
  }

  /** The window stays until the gift was taken. */
  private showGift(): void {
    const waits = gd.player.fsflState === 1;
    if (waits) showPrice(this.btn, '立即领取');
    else showClosed(this.btn, '已领取');
    this.btn_close.visible = !waits;
    this.guide(waits);
  }

  private guide(on: boolean): void {
    stopTweens(this.grp_point);
    stopTweens(this.grp_ank);
    this.grp_lqHint.visible = on;
    if (!on) return;
    this.grp_point.x = 0;
    this.grp_ank.scale = 1.1;
    tween<Group>(this.grp_point, { loop: true }).to({ x: 10 }, PACE, ease.quad.inOut).to({ x: 0 }, PACE, ease.quad.inOut);
    tween<Group>(this.grp_ank, { loop: true }).to({ scale: 1 }, PACE, ease.quad.inOut).to({ scale: 1.1 }, PACE, ease.quad.inOut);
  }

  private showGoods(): void {
    const goods = goodsOf();
    this.list_zg.data = goods;
    if (js_gameVars.WXGS) for (const one of goods) if (!isSoldOut(one)) gd.store.commonBuy(one.row, 1);
    this.closeSoldOut();
  }

  /** Who hasn't taken the gift yet still needs the window. */
  private closeSoldOut(): void {
    if (gd.player.fsflState === 1 || goodsOf().filter(isSoldOut).length < ENOUGH) return;
    this.autotask = true;
    this.closeUI();
  }

  protected override closed(): void {
    this.guide(false);
    if (this.autotask) gd.task.gotask(gd.task.currentMainTask);
  }
}

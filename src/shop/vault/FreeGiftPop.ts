import { named, numbers, setting, texts } from '../../config/setting';
import { gd } from '../../core/live';
import { js_gameVars, zara } from '../../core/settings';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UIEffect } from '../../ui/marks';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { freeGifts } from '../doors';

/** The three gifts for nothing (window 701), as the zone knows them. */
const giftIds = setting(135310, numbers());
/** What is in them: an item or a box each, in the same order. */
const giftRewards = setting(135319, numbers());
/** Where a player takes these gifts without a code. */
const codeless = setting(370012, named('platform#platform…', texts()));
/** Shown to the player; nobody asks for them. */
const CODES = ['DYJ2026', 'TSG3088', 'LGW6699'];
const SHOWN = 3;
const W = 216;

interface Gift {
  /** The reward, and the number under which it is claimed. */
  id: number;
  id1: number;
  bGet: boolean;
  idx: number;
  /** Without a code. */
  newui: boolean;
}

const FreeGiftItemSkin = skin('FreeGiftItemSkin', {
  frame: 'row',
  w: W,
  h: 330,
  parts: {
    img_title: { at: [28, 18], w: 160, h: 34 },
    img_icon: { source: 'ui:icon:present:FFF0C4:D08F32', at: [68, 66], w: 80, h: 80 },
    list_reward: { at: [8, 162], w: 200, h: 60, cell: BagEquipRender, layout: horizontal({ gap: 8, align: 'center' }) },
    img_input: { source: 'ui:inset', at: [24, 234], w: 168, h: 32 },
    txt_tip: { at: [24, 234], w: 168, h: 32, align: 'center', valign: 'middle', style: 'small', text: '点击查看礼包码' },
    txt_code: { at: [24, 234], w: 168, h: 32, align: 'center', valign: 'middle', style: 'strong' },
    btn_input: { at: [38, 276], w: 140, h: 40, look: 'next', text: '查看礼包码' },
    btn_get: { at: [38, 276], w: 140, h: 40, look: 'main', text: '点击领取' },
    img_taken: { source: 'ui:seal', at: [58, 272], w: 100, h: 46, text: '已领取', touch: false },
    img_dot: { source: 'h_hint', at: [170, 270], w: 12, h: 12, touch: false },
  },
});

/** A gift that everybody may claim once. */
class FreeGiftItem extends withSkin(ItemRenderer<Gift>, FreeGiftItemSkin) {
  private readonly effect = new UIEffect();

  protected override createChildren(): void {
    this.btn_input.on('tap', () => this.reveal(true));
    this.btn_get.on('tap', () => this.data && RoleModel.ins().send61(this.data.id1));
  }

  protected override dataChanged(): void {
    const { id, idx, bGet, newui } = this.data;
    this.img_title.source = `freeg_txt${newui ? '1' : ''}_${idx}`;
    this.list_reward.data = BoxUtil.getItemOrBox(id).slice(0, SHOWN);
    this.txt_code.text = CODES[idx];
    this.img_taken.visible = bGet;
    this.img_input.visible = !newui;
    this.reveal(false);
    for (const button of [this.btn_input, this.btn_get]) this.effect.setEff(button, bGet ? null : UIEffect.BUTTON_EFF_RED);
  }

  /** The code comes before the claim, where there is one. */
  private reveal(on: boolean): void {
    const { bGet = true, newui = false } = this.data ?? {};
    this.txt_tip.visible = !newui && !on;
    this.txt_code.visible = this.img_dot.visible = on && !newui;
    this.btn_input.visible = !bGet && !newui && !on;
    this.btn_get.visible = !bGet && (newui || on);
  }
}

const FreeGiftPopSkin = skin('FreeGiftPopSkin', {
  frame: 'window',
  title: '免费礼包',
  w: 3 * W + 56,
  h: 410,
  parts: { list_gifts: { at: [16, 62], cell: FreeGiftItem, layout: horizontal({ gap: 12 }) } },
});

/** Three gifts for nothing. The window goes with the last of them. */
export class FreeGiftPop extends withSkin(PopUpBase, FreeGiftPopSkin) {
  protected override myCreated(): void {
    this.hear(gd.player, { freeGiftState: this.showGifts });
  }

  override refr(): void {
    if (js_gameVars.foreignSH && zara.isIOSbuild) for (const id of giftIds()) RoleModel.ins().send61(id);
    this.showGifts();
  }

  private showGifts(): void {
    const claimed = gd.player.freeGiftState ?? [];
    const newui = codeless().includes(String(js_gameVars.platform));
    const gifts = giftIds().map((id1, idx): Gift => ({ id: giftRewards()[idx] ?? 0, id1, bGet: claimed.includes(id1), idx, newui }));
    this.list_gifts.data = gifts;
    if (gifts.length && gifts.every(({ bGet }) => bGet) && freeGifts.window) freeGifts.close();
  }
}

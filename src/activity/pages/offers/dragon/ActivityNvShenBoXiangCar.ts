import { bladeTrials } from '../../../../core/doors';
import { cm, gd } from '../../../../core/live';
import { tile } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { UIBase } from '../../../../ui/UIBase';
import { showClosed, showPrice } from '../../../../ui/yuanButton';
import { BoxUtil } from '../../../../util/BoxUtil';
import { dragonChest } from '../../../doors';
import { cardOf, cardTime, isHeld, MONTH, pays } from '../../cards/monthCards';
import { LuckDialBagEquipRender1 } from '../../draws/dials/ActivityLuckDial3';
import { PAGE } from '../../head';
import { CellEffect, ifSeen } from '../../packs/CellEffect';
import { payFor } from '../../purchase';

const CARD = 160;
const PAYMENT = 119_301;
const TRIAL = 500_487;

/** Where the daily reward is claimed while the card is still for sale. */
const BESIDE = 300;

const ActivityNvShenBoXiangCarSkin = skin('ActivityNvShenBoXiangCarSkin', {
  ...PAGE,
  parts: {
    img_stage: { source: 'ui:stage', w: 250, h: 484, touch: false },
    img_dragon: { at: [15, 110], source: 'ui:creature:神龙', w: 220, h: 260, touch: false },
    grp_ani: { at: [125, 250], touch: false },
    btn_chest: { at: [14, 430], w: 106, h: 40, look: 'next', text: '神龙宝藏' },
    btn_trial: { at: [130, 430], w: 106, h: 40, look: 'next', text: '圣剑试炼' },
    img_ground: { source: 'ui:inset', at: [258, 0], w: 346, h: 484, touch: false },
    txt_desc: { at: [274, 14], w: 314, h: 64, wrap: true },
    txt_once: { at: [274, 86], style: 'heading', text: '立即获得' },
    list_once: { at: [274, 118], w: 314, h: 130, scroll: 'down', cell: LuckDialBagEquipRender1, layout: tile({ columns: 4, gap: 8 }) },
    txt_daily: { at: [274, 256], style: 'heading', text: '每日领取' },
    list_daily: { at: [330, 288], cell: BagEquipRender, layout: tile({ columns: 3, gap: 8, centered: true }), w: 200 },
    txt_moonTime: { at: [274, 424], w: 168, h: 44, size: 13, valign: 'middle' },
    btn_buy: { at: [450, 424], w: 138, h: 44, look: 'main' },
    btn_get: { at: [450, 424], w: 138, h: 44, look: 'main' },
  },
});

/** The dragon's card: what it brings at once and each day, and the ways to its chest and its trial. */
export class ActivityNvShenBoXiangCar extends withSkin(UIBase, ActivityNvShenBoXiangCarSkin) {
  private readonly effect = new CellEffect();

  protected override myCreated(): void {
    this.addAutoEventListener(() => payFor(PAYMENT), this.btn_buy);
    this.addAutoEventListener(() => this.claim(), this.btn_get);
    this.addAutoEventListener(() => dragonChest.open(), this.btn_chest);
    this.addAutoEventListener(() => bladeTrials.open(), this.btn_trial);
    this.eachSecond(() => this.showCardTime());

    this.hear(gd.activity, { monthCards: this.showCard, hints: this.showHints });
    this.hear(gd.angler, { hints: this.showHints });
  }

  private claim(): void {
    const card = cardOf(MONTH);
    if (card && pays(card)) ActivityModel.ins().send138(card.cardId);
  }

  override refr(): void {
    this.btn_trial.visible = gd.activity.checkIsOpenActivity(TRIAL);
    const row = cm.monthCard[CARD];
    this.txt_desc.html = row?.txt;
    this.list_once.data = BoxUtil.getItemOrBox(row?.reward);
    this.list_daily.data = BoxUtil.getItemOrBox(row?.dailyreward);
    const seen = ifSeen(Number(row?.model));
    this.effect.play(this.grp_ani, seen);
    this.img_dragon.visible = !seen;
    this.showCard();
    gd.angler.putOut('isOoneOpen');
  }

  private showCard(): void {
    const card = cardOf(MONTH);
    const held = card !== undefined && isHeld(card);
    this.btn_buy.visible = !held;
    this.btn_get.x = held ? this.btn_buy.x : BESIDE;
    showPrice(this.btn_buy, `${cm.recharge[PAYMENT]?.rmb}元激活`);
    if (!held) showClosed(this.btn_get, '立即领取');
    else if (card.isDailyReward) showClosed(this.btn_get, '已领取');
    else showPrice(this.btn_get, '立即领取');
    this.showCardTime();
  }

  private showCardTime(): void {
    const card = cardOf(MONTH);
    this.txt_moonTime.html = card && isHeld(card) ? cardTime(card) : '';
  }

  private showHints(): void {
    const { newMonthCardHint, shenlongHint, shenlongOneOpen, shengJianShiLianHint } = gd.angler;
    this.updateHint(this.btn_get, newMonthCardHint);
    this.updateHint(this.btn_chest, shenlongHint || shenlongOneOpen === 1);
    this.updateHint(this.btn_trial, shengJianShiLianHint);
  }
}

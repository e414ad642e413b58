import { lists, numbers, setting } from '../../config/setting';
import { activityPage } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { RadioGroup } from '../../engine/Button';
import { clock } from '../../engine/clock';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { RechargeModel } from '../../net/modules/RechargeModel';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import type { PurchaseRow } from '../../util/conditions/purchase';
import { Logic } from '../../util/Logic';
import { PAGE } from '../pages/head';
import { buyPack } from '../pages/packs/packRows';

/** The effects that show the packs of the first direct purchase, day by day: a list for each career. */
const looks = setting(32104, lists('&', numbers()));
const NEXT_AFTER = 15_000;
const LOOK = { x: 20, y: 225 };

/** A pack: 0 not bought, 1 its reward waits, 2 it was drawn. */
export function packState({ id }: PurchaseRow): 0 | 1 | 2 {
  const entry = gd.recharge.PurchaseInfo[id];
  return entry ? (entry.hasDrawCount ? 2 : 1) : 0;
}

/** The next day that needs the player, from the one after `day` on, or from the first behind the last; else the same. */
export function nextDay(packs: readonly PurchaseRow[], day: number): number {
  const from = day >= 3 ? 0 : day;
  const next = packs.findIndex((pack, at) => at >= from && packState(pack) !== 2);
  return next < 0 ? day : next + 1;
}

const dayButton = (at: number) => ({ kind: 'radio', look: 'row', at: [18, 72 + 52 * at], w: 130, h: 44, text: `第${at + 1}天` }) as const;
const FirstChargezhigouSkin = skin('FirstChargezhigouSkin', {
  frame: 'window',
  title: '首充直购',
  w: 720,
  h: 462,
  parts: {
    btn_day1: dayButton(0),
    btn_day2: dayButton(1),
    btn_day3: dayButton(2),
    img_stage: { source: 'ui:stage', at: [160, 64], w: 542, h: 282, touch: false },
    prize: { kind: 'item', at: [371, 130] },
    effGroup: { at: [411, 4], touch: false },
    img_ground: { source: 'ui:inset', at: [160, 354], w: 542, h: 92 },
    item_list: { kind: 'list', at: [176, 370], h: 60, cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    btn_cz: { at: [558, 378], w: 130, h: 44, text: '立即购买', look: 'main' },
    btn_get: { at: [558, 378], w: 130, h: 44, text: '领 取', look: 'main' },
    im_red: { kind: 'image', source: 'h_hint', at: [680, 372], w: 12, h: 12, touch: false },
    img_ylq: { source: 'ui:seal', at: [578, 376], w: 90, h: 46, text: '已领取', touch: false },
  },
});

/** The first packs that are paid directly; each brings its reward once it was bought. */
export class NewFirstChargezhigou extends withSkin(PopUpBase, FirstChargezhigouSkin) {
  private readonly days = new RadioGroup();
  private readonly look = new UISceneEffectAnimation();
  private day = 1;
  private timer = 0;

  private get pack(): PurchaseRow | undefined {
    return gd.recharge.firstPacks()[this.day - 1];
  }
  /** The window of the activities can show it as a page: then that closes, and leaves it less room. */
  private get isPage(): boolean {
    return this.uiType === 0;
  }

  protected override myCreated(): void {
    if (!this.isPage) this.showRect();
    const close = this.getChildByName('btn_close');
    if (close) close.visible = !this.isPage;
    this.prize.scale = 2;
    for (const [at, button] of [this.btn_day1, this.btn_day2, this.btn_day3].entries()) {
      button.group = this.days;
      button.value = at + 1;
    }
    this.listen(this.days, 'change', button => this.showDay(Number(button.value)));
    this.addAutoEventListener(() => buyPack(this.pack), this.btn_cz);
    this.addAutoEventListener(() => {
      if (this.pack && Logic.checkCondition(this.pack.condition)) RechargeModel.ins().send10(this.pack.id);
    }, this.btn_get);

    this.hear(gd.recharge, { purchases: this.showPack });
    this.hear(gd.angler, { hints: this.showDot });
  }

  override onResize(width: number, height: number): void {
    if (!this.isPage) return super.onResize(width, height);
    this.scale = PAGE.w / this.width;
    this.setPosition(0, (PAGE.h - this.height * this.scale) / 2);
  }

  override refr(): void {
    gd.recharge.showRechargeTips({ id: 17, type: 2 });
    const elsewhere = gd.recharge.buysElsewhere();
    this.btn_day1.visible = !elsewhere;
    const [, asked] = activityPage.toldTo(this);
    this.showDay(asked === undefined ? Math.max(this.day, elsewhere ? 2 : 1) : asked + 1);
  }

  /** Shows a day; after a while the next one that needs the player comes by itself. */
  private showDay(day: number): void {
    this.day = day;
    this.days.selectedValue = day;
    this.showPack();
    clock.cancel(this.timer);
    this.timer = this.after(NEXT_AFTER, () => this.showDay(nextDay(gd.recharge.firstPacks(), this.day)));
  }

  private showDot(): void {
    this.im_red.visible = !!this.pack && packState(this.pack) === Reward.ready;
  }

  private showPack(): void {
    const { pack } = this;
    const state = pack && packState(pack);
    this.btn_cz.visible = state === Reward.none;
    this.btn_get.visible = state === Reward.ready;
    this.showDot();
    this.img_ylq.visible = state === Reward.taken;
    this.item_list.data = BoxUtil.getItemOrBox(pack?.reward);
    const look = looks()[gd.player.career - 1]?.[this.day - 1] ?? 0;
    this.look.dispose();
    this.look.setPosition(LOOK.x, LOOK.y).init(this.effGroup, look);
    this.prize.data = cm.effect[look] ? undefined : BoxUtil.getItemOrBox(pack?.reward)[0];
  }
}

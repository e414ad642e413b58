import { cm, gd } from '../../../core/live';
import { tile } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { cellOf } from '../../../ui/item/cells';
import { UIEffect } from '../../../ui/marks';
import { BoxUtil } from '../../../util/BoxUtil';
import { ActivityPage } from '../ActivityPage';
import { headParts, PAGE } from '../head';
import { loopClip } from '../packs/loopClip';
import { payAfterGift } from '../purchase';
import { cardOf, cardTime, isHeld, MONTH, pays, showCard, useCard } from './monthCards';

/** A few good things fill the page. */
class LargeCell extends cellOf({ size: 80 }) {}
const cells = { cell: LargeCell, layout: tile({ columns: 4, gap: 11 }) } as const;
const ActivityMoonCard2Skin = skin('ActivityMoonCard2Skin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_stage: { source: 'ui:stage', at: [0, 98], w: 210, h: 386, touch: false },
    img_card: { source: 'ui:icon:moon:FFF0C4:D08F32', at: [45, 190], w: 120, h: 120, touch: false },
    img_ground: { source: 'ui:inset', at: [218, 98], w: 386, h: 386, touch: false },
    txt_once: { at: [234, 112], style: 'heading', text: '立即获得' },
    scro_once: { at: [234, 146], w: 354, h: 84 },
    list_once: { in: 'scro_once', ...cells },
    txt_daily: { at: [234, 252], style: 'heading', text: '每日领取' },
    scro_daily: { at: [234, 286], w: 354, h: 116 },
    list_daily: { in: 'scro_daily', ...cells },
    txt_moonTime: { at: [234, 412], w: 190, h: 56, valign: 'middle' },
    grpAni: { kind: 'button', at: [438, 416], w: 150, h: 48, look: 'main' },
  },
});

/** The card of the month: what it brings at once, and what each day. */
export class ActivityMoonCard2 extends withSkin(ActivityPage, ActivityMoonCard2Skin) {
  protected override readonly callsOnce = true;
  protected override readonly timeLook = { quiet: true } as const;

  protected override myCreated(): void {
    // Behind the words of the button, and before the card.
    this.grpAni.addChildAt(loopClip('btnMonthCardEff', this.grpAni, { x: -60, y: -70, covers: true }), 1);
    loopClip('monthCardFireEff', this, { x: 75, y: 20, covers: true });
    this.eachSecond(() => this.showCardTime());
    const buy = (rechargeId: number) => payAfterGift(this.actMsg.id, rechargeId);
    this.addAutoEventListener(() => useCard(cardOf(MONTH), buy), this.grpAni);

    this.hear(gd.activity, { monthCards: this.updateInfo });
  }

  protected override updateInfo(): void {
    const card = cardOf(MONTH);
    const row = cm.monthCard[card?.cardId ?? 0];
    this.grpAni.visible = row !== undefined;
    if (!card || !row) return;
    this.list_once.data = BoxUtil.getItemOrBox(row.reward);
    this.list_daily.data = BoxUtil.getBoxList(row.dailyreward);
    showCard(this.grpAni, card, [`${row.price}元购买`, `${row.price}0TT购买`]);
    this.updateUIEff(this.grpAni, pays(card) ? UIEffect.BUTTON_EFF_RED : null);
    this.showCardTime();
  }

  private showCardTime(): void {
    const card = cardOf(MONTH);
    this.txt_moonTime.html = card && isHeld(card) ? cardTime(card) : '';
  }
}

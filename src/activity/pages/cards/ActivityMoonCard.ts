import { splitText } from '../../../config/split';
import { cm, gd } from '../../../core/live';
import { ItemRenderer } from '../../../engine/List';
import { horizontal } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { UIEffect } from '../../../ui/marks';
import { BoxUtil } from '../../../util/BoxUtil';
import { Html } from '../../../util/Html';
import { ActivityPage } from '../ActivityPage';
import { headParts, PAGE } from '../head';
import { payFor } from '../purchase';
import { cardOf, cardTime, isHeld, MONTH, pays, showCard, useCard, WEEK } from './monthCards';

const NAMES: Readonly<Record<number, string>> = { [WEEK]: '周卡', [MONTH]: '月卡' };

const MoonCardSkin = skin('MoonCardSkin', {
  w: 298,
  h: 386,
  parts: {
    img_stage: { source: 'ui:stage', w: 298, h: 224, touch: false },
    img_ground: { source: 'ui:plate', at: [0, 228], w: 298, h: 158, touch: false },
    txt_name: { at: [16, 10], w: 120, h: 34, font: 'title', size: 25, color: '#FFF0C4', stroke: 1.4 },
    item: { kind: 'item', at: [104, 86] },
    txt_desc: { at: [12, 238], w: 276, h: 48, wrap: true, pitch: 22, color: '#F4EAD3' },
    txt_time: { at: [16, 290], w: 266, h: 24, align: 'center', valign: 'middle' },
    btn_buy: { at: [79, 326], w: 140, h: 48, look: 'main' },
  },
});

/** A card that is bought for a week or a month. */
export class MoonCard extends withSkin(ItemRenderer<number>, MoonCardSkin) {
  private readonly effect = new UIEffect();

  protected override createChildren(): void {
    this.item.scale = 1.5;
    this.btn_buy.on('tap', () => useCard(cardOf(this.data!), payFor));
  }

  protected override dataChanged(): void {
    const card = cardOf(this.data ?? 0);
    const row = cm.monthCard[card?.cardId ?? 0];
    if (!card || !row) return;
    const [words = '', box] = splitText(row.txt, '&');
    this.txt_name.text = NAMES[this.data!] ?? '';
    this.txt_desc.html = words;
    this.item.data = BoxUtil.getBoxList(box)[0];
    showCard(this.btn_buy, card, ['立即购买']);
    this.effect.setEff(this.btn_buy, pays(card) ? UIEffect.BUTTON_EFF_RED : null);
    if (isHeld(card)) this.showTime();
    else this.txt_time.html = `${Html.str(`${row.price}元`, Html.New101)}激活`;
  }

  showTime(): void {
    const card = cardOf(this.data ?? 0);
    if (card && isHeld(card)) this.txt_time.html = cardTime(card);
  }
}

const ActivityMoonCardSkin = skin('ActivityMoonCardSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    list_cards: { at: [0, 98], cell: MoonCard, layout: horizontal({ gap: 8 }), empty: '周卡和月卡还未开放' },
  },
});

/** The card of the week beside that of the month. */
export class ActivityMoonCard extends withSkin(ActivityPage, ActivityMoonCardSkin) {
  protected override readonly callsOnce = true;
  protected override readonly timeLook = { quiet: true } as const;

  protected override myCreated(): void {
    this.eachSecond(() => {
      for (const card of this.list_cards.cells as readonly MoonCard[]) card.showTime();
    });

    this.hear(gd.activity, { monthCards: this.updateInfo });
  }

  protected override updateInfo(): void {
    this.list_cards.data = [WEEK, MONTH].filter(cardOf);
  }
}

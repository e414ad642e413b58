import { Item } from '../../config/item';
import { cm, gd, tips } from '../../core/live';
import { Component } from '../../engine/Component';
import { skin, withSkin } from '../../engine/skin';
import { ease, tween } from '../../engine/tween';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import { cellRecord } from '../../ui/item/CellRecord';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import { BURSTS, entryOf, gradeOf, HIGHEST, lightBelow, lightOf, pictureOf } from './cards';

export const CARD = { w: 125, h: 185 } as const;
const HALF_TURN = 300;
const FULL_SIZE = 100;
const MIDDLE = { x: CARD.w / 2, y: CARD.h / 2 } as const;

/** A card that was drawn. */
export interface DrawnCard {
  itemId: number;
  count: number;
}

const CardSkin = skin('QunXiongChouKaCardItemSkin', {
  ...CARD,
  parts: {
    grp_eff: { at: [MIDDLE.x, MIDDLE.y], touch: false },
    grp_main: CARD,
    img_bg: { in: 'grp_main', ...CARD },
    grp_info: { in: 'grp_main', ...CARD },
    grp_light: { in: 'grp_info', touch: false },
    grp_model: { in: 'grp_info', at: [MIDDLE.x, 120], touch: false },
    item: { kind: 'item', in: 'grp_info', at: [32, 62] },
    txt_name: { kind: 'ticker', in: 'grp_info', size: 15, stroke: 1, align: 'center', at: [8, 152], w: CARD.w - 16, h: 22 },
  },
});

/** One card on the table: it lies face down until it is turned. */
export class QunXiongChouKaCardItem extends withSkin(Component, CardSkin) {
  open = false;
  private readonly model = new UISceneEffectAnimation();

  constructor(
    readonly card: DrawnCard,
    /** May it be turned now? */
    private readonly isFree: () => boolean,
  ) {
    super();
    this.touchArea = true;
    this.on('tap', touch => {
      touch.stop();
      if (this.grp_info.visible)
        tips.showTips(1, { itemId: card.itemId, config: cm.item[card.itemId], xx: touch.stageX, yy: touch.stageY });
      else if (this.isFree()) this.flip();
    });
  }

  get cardType(): number {
    return gradeOf(this.card.itemId);
  }

  protected override createChildren(): void {
    const { itemId, count } = this.card;
    const row = cm.item[itemId];
    const entry = entryOf(row);
    const size = cm.modelInfo[cm.effect[entry?.model ?? 0]?.model ?? 0]?.[1]?.modelSize || FULL_SIZE;
    if (entry) lightBelow(this.grp_light, this.cardType, MIDDLE.x, 120, 0.8);
    if (entry) this.model.init(this.grp_model, entry.model, size / 2);
    this.item.visible = !this.model.animal;
    this.item.data = { ...cellRecord(itemId, count), notip: true };
    this.txt_name.text = row?.[Item.name];
    this.txt_name.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    this.shine();
    this.turn(!gd.xunbao.showQunXiongChouKaTween);
  }

  /** The light of the grade, where the operator has one. */
  private shine(): void {
    const name = lightOf(this.cardType);
    if (!NameMovieClipResManager.Instance.hasFile(name)) return;
    const light = this.grp_eff.addChild(new NameMovieClip());
    NameMovieClipResManager.Instance.getMcByRes(name, light);
    light.additive = true;
    light.play();
  }

  private turn(open: boolean): void {
    this.open = open;
    this.showFace(open);
  }
  private showFace(open: boolean): void {
    this.img_bg.source = pictureOf(this.cardType, open);
    this.grp_info.visible = open;
  }

  /** Turns the card over, once. */
  flip(): void {
    if (this.open) return;
    this.open = true;
    if (!BURSTS.includes(this.cardType)) return this.swing();
    if (this.cardType === HIGHEST) this.parent?.addChild(this);
    CommonUtils.showonceEffect('cardEff5_1', this, MIDDLE.x, MIDDLE.y, () => !this.disposed && this.swing(), 2);
  }
  private swing(): void {
    const body = this.grp_main;
    body.anchorOffsetX = MIDDLE.x;
    body.x = MIDDLE.x;
    tween(body)
      .to({ scaleX: 0 }, HALF_TURN, ease.back.in)
      .call(() => this.showFace(true))
      .to({ scaleX: 1 }, HALF_TURN, ease.back.out)
      .call(() => gd.xunbao.updateQunXiongOpenCardInfo());
  }
}

import { Item } from '../../../../config/item';
import { splitNum } from '../../../../config/split';
import { cm, gd } from '../../../../core/live';
import { clock } from '../../../../engine/clock';
import { ItemRenderer } from '../../../../engine/List';
import { tile } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import type { In } from '../../../../net/records';
import { UISceneEffectAnimation } from '../../../../scene/preview/UISceneEffectAnimation';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { getCol } from '../../../../util/logic/colours';
import { drawnCardResult } from '../../../doors';
import { CARD, CardView } from '../../draws/ActivityDrawCard';

/** By the grade of a card, from 1: the colour of its name, and the effect that reveals it after those of the grades below. */
const NAMES = [288, 289, 290, 291, 291];
const REVEALS = [37_064, 37_065, 37_066, 37_067, 37_076];
const EFFECT = { x: 552, y: -318, scale: 75 } as const;
const PAUSE = 5000;

type Drawn = In<4190>['reward'][number] & object;
/** A drawn card, and how many effects come before the last one. */
interface Reveal {
  data: Drawn;
  delay: number;
}

const gradeOf = ({ cfgId }: Drawn): number => Math.min(REVEALS.length, Math.max(1, cm.item[cfgId]?.[Item.step] ?? 1));

const SIZE = { w: 116, h: 222 } as const;
const SCALE = 0.72;
const DrawCardResultItemSkin = skin('DrawCardResultItemSkin', {
  ...SIZE,
  parts: {
    grp_card: { at: [(SIZE.w - CARD.w * SCALE) / 2, 0], w: CARD.w, h: CARD.h },
    txt_name: { at: [0, 180], w: SIZE.w, h: 22, style: 'strong', align: 'center', valign: 'middle' },
    txt_debris: { at: [0, 202], w: SIZE.w, h: 20, size: 13, align: 'center', valign: 'middle' },
    grp_effect: { at: [SIZE.w / 2 - EFFECT.y, 90 + EFFECT.x], touch: false },
  },
});

/** A card that is revealed grade by grade, up to its own. */
class DrawCardResultItem extends withSkin(ItemRenderer<Reveal>, DrawCardResultItemSkin) {
  private readonly effect = new UISceneEffectAnimation();
  private card: CardView | undefined;

  protected override createChildren(): void {
    this.grp_card.scale = SCALE;
    this.grp_effect.rotation = -90;
    this.effect.setPosition(EFFECT.x, EFFECT.y);
  }

  protected override dataChanged(): void {
    const { data } = this.data;
    const card = cm.item[data.cfgId];
    this.card?.dispose();
    this.card = this.grp_card.addChild(new CardView({ id: splitNum(card?.[Item.useParam])[0] ?? 0, quality: 0, isNew: false }));
    this.txt_name.text = card?.[Item.name];
    this.txt_name.color = getCol(NAMES[gradeOf(data) - 1]!);
    this.txt_debris.text = data.debris ? `${cm.item[data.debrisId]?.[Item.name] ?? ''}*${data.debris}` : '';
    this.reveal(gd.bag.drawCardShowEff ? 0 : REVEALS.length);
  }

  /** Plays the effect of a grade and those above it, then shows the face. */
  private reveal(grade: number): void {
    const { delay = 0 } = this.data ?? {};
    const plays = grade <= delay;
    this.grp_card.visible = this.txt_name.visible = this.txt_debris.visible = !plays;
    this.effect.die();
    if (!plays) return;
    const effect = REVEALS[grade]!;
    if (cm.effect[effect]) this.effect.init(this.grp_effect, effect, EFFECT.scale, -1, 1, 1, () => this.reveal(grade + 1));
    else this.reveal(grade + 1);
  }
}

const DrawCardResultSkin = skin('DrawCardResultSkin', {
  frame: 'window',
  title: '抽卡结果',
  w: 660,
  h: 596,
  parts: {
    list_one: { at: [243, 110], cell: DrawCardResultItem },
    list_ten: { at: [22, 66], cell: DrawCardResultItem, layout: tile({ columns: 5, gap: 9, rowGap: 6 }) },
    checkbox: { kind: 'check', at: [26, 540], text: '跳过动画' },
    btn_again: { at: [314, 534], w: 150, h: 44, look: 'next' },
    btn_ok: { at: [484, 534], w: 150, h: 44, look: 'main', text: '确 定' },
  },
});

/** The cards of one draw or of ten, with the way to the next. */
export class ActivityDrawCardResult extends withSkin(PopUpBase, DrawCardResultSkin) {
  private waiting = 0;

  private get draw(): { activity: number; count: number } {
    const [, activity = 0, count = 1] = drawnCardResult.toldTo(this);
    return { activity, count };
  }

  protected override myCreated(): void {
    this.showRect();
    this.list_one.scale = 1.5;
    this.addAutoEventListener(() => this.closeUI(), this.btn_ok);
    this.addAutoEventListener(() => this.again(), this.btn_again);
    this.listen(this.checkbox, 'change', skipped => {
      gd.activity.showCardEffects(!skipped);
    });

    this.hear(gd.activity, { huntCardResult: this.refr }); // the page of the draw may be closed
  }

  /** While the cards are revealed the next draw waits. */
  private again(): void {
    ActivityModel.ins().send188(this.draw.activity, this.draw.count);
    if (!gd.bag.drawCardShowEff) return;
    this.btn_again.enabled = false;
    clock.cancel(this.waiting);
    this.waiting = this.after(PAUSE, () => {
      this.btn_again.enabled = true;
    });
  }

  override newDay(): void {}
  override refr(): void {
    const { activity, count } = this.draw;
    const drawn = (gd.activity.huntCardBeans?.[activity] ?? []) as Drawn[];
    const cards = drawn.map((data): Reveal => ({ data, delay: gradeOf(data) - 1 }));
    this.checkbox.selected = !gd.bag.drawCardShowEff;
    this.btn_again.label = count === 1 ? '抽一次' : '抽十次';
    this.list_one.data = count === 1 ? cards : [];
    this.list_ten.data = count === 1 ? [] : cards;
  }
}

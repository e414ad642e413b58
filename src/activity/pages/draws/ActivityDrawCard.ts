import type { Cell } from '../../../config/cm';
import { lists, numbers, setting } from '../../../config/setting';
import { splitNum, splitText } from '../../../config/split';
import { immortalPets } from '../../../core/doors';
import { cm, gd } from '../../../core/live';
import { Group } from '../../../engine/Group';
import { Image } from '../../../engine/Image';
import { skin, withSkin } from '../../../engine/skin';
import { tween } from '../../../engine/tween';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { Action } from '../../../scene/AnimationType';
import { UIMonsterAnimation } from '../../../scene/preview/UIMonsterAnimation';
import { UISceneEffectAnimation } from '../../../scene/preview/UISceneEffectAnimation';
import { showItemTip } from '../../../ui/item/itemTip';
import { DateUtil } from '../../../util/DateUtil';
import { Html } from '../../../util/Html';
import { ink } from '../../../util/logic/colours';
import { cardBook, drawnCardResult } from '../../doors';
import { PAGE } from '../head';
import { showPrice } from '../hunt/costLines';
import { cardStage } from './cardStage';
import { DrawPage, stageParts } from './DrawPage';
import { lit } from './prizes';

declare module '../../../config/rows' {
  interface TitleRow {
    /** The item that stands for it. */
    item?: Cell;
  }
  interface FashionlevelRow {
    quality?: number;
  }
}

/** The cards that can be drawn, stage by stage (135327): rows of `title`. */
const cardsByStage = setting(135326, lists('|', numbers()));
const RULES = 9801;
/** Draws until a sure one. */
const SURE = 10;
const interval = 155;
const speed = 80;
export const CARD = { w: 145, h: 250 };
const FRONT = 4;

const ActivityDrawCardSkin = skin('ActivityDrawCardSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    img_bg: { ...stageParts.img_bg, source: 'ui:stage.stars' },
    scro_strip: { at: [8, 84], w: 588, h: CARD.h },
    grp_item: { in: 'scro_strip' },
    jumpXianLing: { kind: 'label', at: [270, 18], w: 120, h: 28, valign: 'middle', stroke: 1.2 },
    btn_book: { at: [410, 14], w: 124, h: 36, look: 'quiet', text: '卡牌图鉴' },
    baodi: { kind: 'label', at: [18, 352], w: 180, h: 26, style: 'strong', stroke: 1.4 },
    checkbox: { kind: 'check', at: [18, 396], text: '跳过动画' },
    ground1: { kind: 'image', source: 'ui:glass', at: [236, 345], w: 134, h: 32, touch: false },
    ground2: { kind: 'image', source: 'ui:glass', at: [426, 345], w: 134, h: 32, touch: false },
    img_icon1: { at: [244, 348], w: 26, h: 26, touch: false },
    price1: { kind: 'label', at: [274, 348], w: 90, h: 26, valign: 'middle', stroke: 1.2 },
    img_icon2: { at: [434, 348], w: 26, h: 26, touch: false },
    price2: { kind: 'label', at: [464, 348], w: 90, h: 26, valign: 'middle', stroke: 1.2 },
    btn_one: { at: [228, 376], w: 150, h: 44, look: 'next', text: '抽一次' },
    btn_ten: { at: [418, 376], w: 150, h: 44, look: 'main', text: '抽十次' },
    freetime: { kind: 'label', at: [208, 422], w: 190, h: 26, align: 'center', valign: 'middle', stroke: 1.2 },
  },
});

export interface PoolCard {
  id: number;
  quality: number;
  isNew: boolean;
}

/** The cards that can be drawn on a day: the best first, and those of the present stage behind equal ones. */
export function cardPool(day: number): PoolCard[] {
  const present = cardStage(day);
  const cards = cardsByStage()
    .slice(0, present + 1)
    .flatMap((ids, stage) =>
      ids.map((id): PoolCard => ({ id, quality: Number(cm.fashionlevel[id]?.[1]?.quality) || 0, isNew: stage === present && stage > 0 })),
    );
  return cards.sort((one, other) => other.quality - one.quality || Number(one.isNew) - Number(other.isNew));
}

/** A card of the strip, with its figure. */
export class CardView extends Group {
  private readonly figure = new UIMonsterAnimation();
  private readonly effect = new UISceneEffectAnimation();

  constructor({ id, isNew }: PoolCard) {
    super();
    const title = cm.title[id];
    this.setSize(CARD.w, CARD.h);
    this.touchArea = true;
    this.addChild(new Image('ui:stage', CARD.w, CARD.h));
    this.effect.setPosition(CARD.w / 2, CARD.h - 40).init(this, Number(title?.specially ?? 0));
    Object.assign(this.figure, { x: CARD.w / 2, y: CARD.h - 44 });
    if (title?.model) this.figure.init2(this, Number(title.model), Action.SHOW, FRONT, 0.9, { name: title.name });
    if (isNew) this.addChild(new Image('newflag', 40, 18)).setPosition(8, 8);
    this.on('tap', touch => {
      showItemTip(Number(title?.item ?? 0), touch.stageX, touch.stageY);
      touch.stop();
    });
  }
}

/** Cards are drawn one at a time or ten; every tenth is sure to be good, and now and then one is free. */
export class ActivityDrawCard extends withSkin(DrawPage, ActivityDrawCardSkin) {
  protected override readonly timeLook = {};
  protected override readonly rules = () => RULES;
  private reqCount = 1;
  private itemArr: CardView[] = [];
  /** How far the strip has moved. */
  private way = 0;

  protected override myCreated(): void {
    this.hear(gd.bag, { items: this.updateInfo });
    this.hear(gd.activity, { huntCards: this.updateInfo, huntCardResult: this.showResult, cardEffects: this.showChoice });
    this.scro_strip.vertical = false;
    this.jumpXianLing.html = Html.str('前往仙灵升级', ink.good, true);
    this.listen(this.checkbox, 'change', skipped => {
      gd.bag.drawCardShowEff = !skipped;
    });
    this.addAutoEventListener(() => cardBook.open(), this.btn_book);
    this.addAutoEventListener(() => immortalPets.open(), this.jumpXianLing);
    this.addAutoEventListener(() => this.draw(1), this.btn_one);
    this.addAutoEventListener(() => this.draw(10), this.btn_ten);
    this.eachSecond(() => this.showFree());
  }

  private draw(count: number): void {
    this.reqCount = count;
    ActivityModel.ins().send188(this.actMsg.id, count);
  }

  protected override showPage(): void {
    this.showChoice();
    this.initShow();
    if (gd.activity.isFirstOpenZn[this.actMsg.id]) return;
    gd.activity.isFirstOpenZn[this.actMsg.id] = true;
    gd.angler.redraw();
  }

  private initShow(): void {
    if (this.itemArr.length > 0) return;
    this.itemArr = cardPool(gd.serv.openDay).map(card => this.grp_item.addChild(new CardView(card)));
    const length = interval * this.itemArr.length;
    this.moved = 0;
    if (length > 0)
      tween<ActivityDrawCard>(this, { loop: true })
        .to({ moved: length }, (1000 * length) / speed)
        .set({ moved: 0 });
  }

  /** The strip runs to the left; what leaves it comes in again behind the last card. */
  get moved(): number {
    return this.way;
  }
  set moved(way: number) {
    this.way = way;
    const length = interval * this.itemArr.length;
    for (const [at, card] of this.itemArr.entries()) {
      const x = interval * (at + 1) - way;
      card.x = (x < 0 ? x + length : x) - interval;
    }
  }

  protected override updateInfo(): void {
    const { id, param } = this.actMsg;
    const [itemId = 0, count = 0] = splitNum(splitText(param, '|')[0]);
    const owned = gd.bag.getCount(itemId, true);
    showPrice({ itemId, owned, needed: count }, this.img_icon1, this.price1);
    showPrice({ itemId, owned, needed: 10 * count }, this.img_icon2, this.price2);
    this.updateHint(this.btn_ten, owned >= 10 * count);
    this.baodi.html = `保底剩余次数：${lit(SURE - (gd.activity.cardBaoDi?.[id] ?? 0))}`;
    this.updateHint(this.btn_one, owned >= count || this.freeIn <= 0);
    this.showFree();
  }

  /** Seconds until the next free draw. */
  private get freeIn(): number {
    const next = gd.activity.nextTime?.[this.actMsg.id] ?? 0;
    return next === 0 ? 0 : DateUtil.leftServerTime(next);
  }

  private showFree(): void {
    const { freeIn } = this;
    const isFree = freeIn <= 0;
    this.ground1.visible = this.img_icon1.visible = this.price1.visible = !isFree;
    this.freetime.y = isFree ? 350 : 422;
    this.freetime.html = isFree ? lit('免费抽取一次', 47) : lit(`${DateUtil.getTimeStrHMS(freeIn)}后可免费抽取`, 49);
    if (isFree) this.updateHint(this.btn_one, true);
  }

  private showResult(): void {
    this.updateInfo();
    drawnCardResult.open(null, this.actMsg.id, this.reqCount);
  }
  private showChoice(): void {
    this.checkbox.selected = !gd.bag.drawCardShowEff;
  }
}

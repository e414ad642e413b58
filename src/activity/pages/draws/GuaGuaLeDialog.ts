import { Item } from '../../../config/item';
import { scratchCard } from '../../../core/doors';
import { cm, gd } from '../../../core/live';
import type { Touch } from '../../../engine/events';
import { Shape } from '../../../engine/Shape';
import { skin, withSkin } from '../../../engine/skin';
import { ItemEffects } from '../../../hud/small/ItemEffects';
import type { In } from '../../../net/records';
import type { CellRecord } from '../../../ui/item/CellRecord';
import { PopUpBase } from '../../../ui/PopUpBase';
import { CommonUtils } from '../../../util/CommonUtils';
import { showGained } from './prizes';

/** What scratch cards win. */
const MONEY = 6;
/** The bag takes a change of this kind over; the one of a card waits until the card is open. */
const TAKEN = 44;
const ICONS = 6;
const TO = { x: 130, y: 5 };
const BRUSH = { wide: 20, high: 10 };
const CARD = { w: 400, h: 180 };

const GuaGuaLeSkin = skin('GuaGuaLeSkin', {
  frame: 'dialog',
  title: '刮刮乐',
  w: 440,
  h: 380,
  parts: {
    lab_all: { at: [20, 62], h: 32, text: '累计奖金', style: 'heading', valign: 'middle' },
    all_money: { kind: 'label', at: [112, 62], w: 308, h: 32, size: 22, font: 'title', color: '#F4C566', valign: 'middle' },
    preImage: { kind: 'image', source: 'ui:row.on', at: [20, 104], ...CARD, touch: false },
    lab_scratch: { at: [20, 104], ...CARD, text: '刮开有奖', align: 'center', valign: 'middle', size: 30, font: 'title', color: '#8F2A20' },
    coverGroup: { kind: 'group', at: [20, 104], ...CARD, touch: true },
    img_won: { in: 'coverGroup', source: 'ui:scene.ember:3', ...CARD, touch: false },
    get_money: { kind: 'label', in: 'coverGroup', at: [100, 60], w: 240, h: 60, size: 40, font: 'title', color: '#FFF0C4', stroke: 2 },
    money_icon: { kind: 'image', in: 'coverGroup', at: [40, 64], w: 48, h: 48, touch: false },
    txt_hint: { at: [20, 304], w: CARD.w, h: 44, text: '用手指刮开', align: 'center', valign: 'middle', style: 'dim' },
    btn_again: { horizontalCenter: 0, bottom: 22, w: 150, look: 'main', text: '再刮一张' },
  },
});

/** Digits in groups of four, counted from the left. */
export const groupDigits = (total: number): string =>
  [String(total).slice(0, 4), String(total).slice(4, 8), String(total).slice(8)].filter(Boolean).join(',');

/** A card whose coating a finger takes away. The first touch uses one; it lies open once the finger leaves. */
export class GuaGuaLeDialog extends withSkin(PopUpBase, GuaGuaLeSkin) {
  private isScratching = false;
  private over = false;
  private nowget = 0;
  /** What using the card changed in the bag. */
  private held: In<10003> | null = null;
  private readonly strokes = new Shape();

  protected override myCreated(): void {
    this.coverGroup.addChild(this.strokes);
    this.coverGroup.mask = this.strokes;
    this.money_icon.source = CommonUtils.getMoneyIcon(MONEY);
    this.listen(this.coverGroup, 'begin', touch => this.onTouchBegin(touch));
    this.listen(this.coverGroup, 'move', touch => this.onTouchMove(touch));
    this.listen(this.coverGroup, 'end', () => this.checkScratchComplete());
    this.addAutoEventListener(() => this.onClickAgain(), this.btn_again);
    this.cover();

    this.hear(gd.bag, {
      scratched: (data: In<10202>) => {
        this.nowget = data.itemCount;
        this.get_money.text = String(this.nowget);
        if (this.over) this.celebrate();
      },
      items: this.offerAgain,
      flags: (data: In<10003>) => {
        this.held = data;
        if (this.over) this.takeOver();
      },
    });
  }

  protected override createBlackRect(): void {
    this.showRect();
  }

  private get card(): CellRecord {
    return scratchCard.neededBy(this);
  }

  override refr(): void {
    this.updateAllMoney();
  }

  private updateAllMoney(): void {
    this.all_money.text = groupDigits(gd.bag.guaGuaLeTotal);
  }

  /** A new card: nothing of what lies below can be seen. */
  private cover(): void {
    this.over = this.btn_again.visible = false;
    this.txt_hint.visible = true;
    this.preImage.visible = this.lab_scratch.visible = true;
    this.nowget = 0;
    this.get_money.text = '';
    this.strokes.clear().rect(0, 0, 1, 1, 0, 0);
  }

  private onTouchBegin(touch: Touch): void {
    if (this.isScratching || this.over) return;
    this.isScratching = true;
    const { itemId = 0, lid } = this.card;
    const stack = gd.bag.itemList.find(one => one.lid?.equals(lid)) ?? gd.bag.itemList.find(one => one.itemId === itemId);
    gd.bag.sendReqUseItem(1, itemId, 0, stack?.lid ?? lid);
    this.scratchAt(touch);
  }
  private onTouchMove(touch: Touch): void {
    if (this.isScratching) this.scratchAt(touch);
  }
  private scratchAt({ stageX, stageY }: Touch): void {
    const { x, y } = this.coverGroup.globalToLocal(stageX, stageY);
    this.strokes.ellipse(x, y, BRUSH.wide, BRUSH.high, 0, 1);
  }

  /** The card lies open. What the server hasn't told yet is shown when it comes. */
  private checkScratchComplete(): void {
    if (!this.isScratching) return;
    this.isScratching = false;
    this.over = true;
    this.preImage.visible = this.lab_scratch.visible = false;
    this.strokes.rect(0, 0, CARD.w, CARD.h);
    this.takeOver();
    this.offerAgain();
    if (this.nowget > 0) this.celebrate();
  }

  /** The bag takes over what the card changed. */
  private takeOver(): void {
    const { held } = this;
    this.held = null;
    if (!held) return;
    gd.bag.change({ ...held, action: TAKEN });
    if (this.disposed) return;
    this.updateAllMoney();
    this.offerAgain();
  }
  private offerAgain(): void {
    this.btn_again.visible = this.over && gd.bag.getCount(this.card.itemId!) > 0;
    this.txt_hint.visible = !this.over;
  }

  private celebrate(): void {
    const from = this.money_icon.localToGlobal();
    const icon = cm.item[MONEY]?.[Item.icon];
    ItemEffects.Instance.add2(
      Array.from({ length: ICONS }, () => ({ ...from, icon })),
      TO.x,
      TO.y,
    );
    showGained([{ itemId: MONEY, count: this.nowget }]);
  }

  private onClickAgain(): void {
    if (!this.isScratching) this.cover();
  }

  /** A card that was used counts, also when the player leaves it half covered. */
  protected override closed(): void {
    this.takeOver();
  }
}

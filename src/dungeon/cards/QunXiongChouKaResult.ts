import { gd } from '../../core/live';
import { present } from '../../core/present';
import { skin, withSkin } from '../../engine/skin';
import { tween } from '../../engine/tween';
import { HuntModel } from '../../net/modules/HuntModel';
import type { In } from '../../net/records';
import { PopUpBase } from '../../ui/PopUpBase';
import { heroCards } from '../doors';
import { shuffle } from '../parts/shuffle';
import { CARD, QunXiongChouKaCardItem } from './QunXiongChouKaCardItem';

const COLUMNS = 5;
const PITCH = { x: 135, y: 195 } as const;
const ALONE = { x: 270, y: 98 } as const;
/** Where the cards come from. */
const STACK = { x: 270, y: 480 } as const;
const DEAL = 300;
const HUNT = 10;
const TABLE = { w: 4 * PITCH.x + CARD.w, h: PITCH.y + CARD.h } as const;

const QunXiongChouKaResultSkin = skin('QunXiongChouKaResultSkin', {
  w: TABLE.w + 40,
  h: 480,
  parts: {
    grp_card: { at: [20, 0], ...TABLE },
    cb_tween: { kind: 'check', text: '跳过翻牌', at: [20, 424] },
    btn_yj: { text: '一键翻开', look: 'main', at: [272, 412], w: 160 },
    btn_ok: { text: '确定', look: 'quiet', at: [182, 412], w: 150 },
    btn_again: { look: 'main', at: [372, 412], w: 150 },
  },
});

/** The cards that were drawn are dealt, and turned one by one or all at once. */
export class QunXiongChouKaResult extends withSkin(PopUpBase, QunXiongChouKaResultSkin) {
  private cards: QunXiongChouKaCardItem[] = [];
  private record: In<11012> | undefined;
  private isDealing = false;
  /** These cards lie face down at first. */
  private turns = false;

  protected override myCreated(): void {
    this.showRect();
    this.listen(this._rect!, 'tap', () => this.btn_ok.visible && this.closeUI());
    this.addAutoEventListener(() => this.closeUI(), this.btn_ok);
    this.addAutoEventListener(() => this.openAll(), this.btn_yj);
    this.addAutoEventListener(() => HuntModel.ins().send38(this.record!.activityId, this.cards.length > 1 ? 10 : 1, HUNT), this.btn_again);
    this.listen(this.cb_tween, 'change', () => this.changeTween());

    this.hear(gd.xunbao, {
      cards: this.showButtons,
      result: (data: In<11012>) => {
        if (!this.isDealing) this.deal(data);
      },
    });
  }

  override refr(): void {
    const [record] = heroCards.toldTo(this);
    if (record) this.deal(record);
  }

  override newDay(): void {}

  private deal(record: In<11012>): void {
    this.record = record;
    gd.xunbao.clearQunXiongOpenCardInfo();
    for (const card of this.cards) card.dispose();
    const drawn = shuffle(present(record.item));
    this.cards = drawn.map(({ itemId, count }) => {
      const card = this.grp_card.addChild(new QunXiongChouKaCardItem({ itemId, count }, () => !this.isDealing));
      card.visible = false;
      return card.setPosition(STACK.x, STACK.y);
    });
    this.isDealing = true;
    this.turns = gd.xunbao.showQunXiongChouKaTween;
    this.cb_tween.selected = !gd.xunbao.showQunXiongChouKaTween;
    this.btn_again.label = drawn.length > 1 ? '再抽10次' : '再抽1次';
    this.showButtons();
    this.dealNext(0);
  }
  private dealNext(at: number): void {
    const card = this.cards[at];
    if (!card) {
      this.isDealing = false;
      return this.showButtons();
    }
    card.visible = true;
    const place = this.cards.length === 1 ? ALONE : { x: PITCH.x * (at % COLUMNS), y: PITCH.y * Math.floor(at / COLUMNS) };
    tween<QunXiongChouKaCardItem>(card)
      .to(place, DEAL)
      .call(() => this.dealNext(at + 1));
  }

  /** One can go on once every card lies open, or at once without turning. */
  private showButtons(): void {
    const isDone = !this.turns || gd.xunbao.qunXiongOpenCount === this.cards.length;
    this.btn_ok.visible = this.btn_again.visible = !this.isDealing && isDone;
    this.btn_yj.visible = !this.isDealing && !isDone;
    this.cb_tween.visible = !this.isDealing;
  }

  private openAll(): void {
    if (!this.isDealing) for (const card of [...this.cards]) card.flip();
  }
  /** Counts for the next cards; who turns no more sees these at once. */
  private changeTween(): void {
    if (this.isDealing) return;
    const skips = this.cb_tween.selected;
    gd.xunbao.showQunXiongChouKaTween = !skips;
    if (skips) this.openAll();
  }
}

import type { Cell } from '../../../../config/cm';
import { cm, gd, ncm } from '../../../../core/live';
import { tile } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { BoxUtil } from '../../../../util/BoxUtil';
import { turnedCards, turnedReward } from '../../../doors';
import { PAGE } from '../../head';
import { askFirst } from '../askFirst';
import { type Hidden, ShengdianCardIcon } from './HallCell';
import { HallPage, hallParts } from './HallPage';
import { askToGoOn } from './treasures';

const CARDS = 21;

const ShengdianFlipCardSkin = skin('ShengdianFlipCardSkin', {
  ...PAGE,
  parts: {
    ...hallParts,
    list: { ...hallParts.list, at: [57, 112], cell: ShengdianCardIcon, layout: tile({ columns: 7, gap: 12, rowGap: 20 }) },
    lab_special: { at: [270, 21], w: 110, h: 60, text: '本层大奖', style: 'heading', valign: 'middle' },
    kong_img: { kind: 'image', source: 'ui:plus', at: [372, 33], w: 36, h: 36 },
    grp_item: { at: [360, 21] },
    item: { kind: 'item', in: 'grp_item' },
    btn_set: { at: [446, 31], w: 84, h: 38, look: 'next', text: '选择' },
    btn_oneTurn: { ...hallParts.btn_oneTurn, text: '一键翻牌' },
  },
});

/** Layers of cards, under one of which lies the reward that the player has chosen. */
export class ShengdianFlipCard extends withSkin(HallPage, ShengdianFlipCardSkin) {
  /** Cards were turned whose effects the next state must not cut short. */
  private isTurning = false;

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.activity, { newCards: this.showCards, newCardTurned: this.showTurned });
    this.addAutoEventListener(() => this.choose(), this.btn_set, this.kong_img);
  }

  private get chosen(): number {
    return gd.activity.specialCfgId?.[this.actMsg.id] ?? 0;
  }
  /** The card with the chosen reward; negative while it is hidden. */
  private get door(): number {
    return gd.activity.newSpecIndex?.[this.actMsg.id] ?? -1;
  }
  protected override get cost(): Cell {
    return gd.activity.getNewCardCost(this.actMsg.id);
  }

  private choose(): void {
    turnedCards.open(null, this.actMsg.id);
  }

  protected override showPage(): void {
    if (!this.chosen) this.choose();
  }

  protected override updateInfo(): void {
    const { id } = this.actMsg;
    const { chosen } = this;
    const open = gd.activity.newCardBeans?.[id] ?? [];
    this.list.data = Array.from({ length: CARDS }, (_, index): Hidden => {
      const card = open.find(one => one.index === index);
      // The door stays where it is when another reward is chosen.
      return { index, ...(card && { prize: card, isDoor: index === this.door || (card.cfgId === chosen && chosen !== 0) }) };
    });
    this.lab_ceng.text = String(gd.activity.newCardFloor[id] ?? 0);
    this.updateCost();
    this.item.data = BoxUtil.getBoxList(cm.activityfloor[id]?.[chosen]?.boxid)[0];
    this.item.visible = chosen !== 0;
    this.kong_img.visible = !chosen;
  }

  protected override touched({ index, prize }: Hidden): void {
    const { id } = this.actMsg;
    if (!prize) this.turn('newfanpaiTips1', () => ActivityModel.ins().send308(id, index));
    else if (index === this.door) ActivityModel.ins().send306(id);
  }

  protected override openAll(): void {
    const isFull = (gd.activity.newCardBeans?.[this.actMsg.id]?.length ?? 0) >= CARDS;
    if (isFull && this.chosen) ncm.err('当前层已翻完');
    else this.turn('fanpaiTips1', () => ActivityModel.ins().send309(this.actMsg.id));
  }

  private turn(setting: 'fanpaiTips1' | 'newfanpaiTips1', send: () => void): void {
    if (!this.chosen) this.choose();
    else if (this.door >= 0) askFirst(setting, askToGoOn, send);
    else send();
  }

  private showCards(): void {
    if (!this.isTurning) this.clearEffects();
    this.isTurning = false;
    this.updateInfo();
  }
  private showTurned(indices: readonly number[]): void {
    for (const cell of this.cellsAt(indices)) cell.flash();
    this.isTurning = true;
    this.updateInfo();
  }

  protected override closed(): void {
    for (const door of [turnedCards, turnedReward]) door.close();
  }
}

import { Item } from '../../config/item';
import { Capability } from '../../core/Capability';
import { GameEvent } from '../../core/GameEventCenter';
import { cm, gd, ncm } from '../../core/live';
import { present } from '../../core/present';
import { clock } from '../../engine/clock';
import type { Touch } from '../../engine/events';
import type { List } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { TradeModel } from '../../net/modules/TradeModel';
import { type DragEventData, DragManager } from '../../ui/DragManager';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import { iconOf } from '../../ui/item/itemTip';
import { PopUpBase } from '../../ui/PopUpBase';
import { goodsRecord } from '../auction/goods';
import { TradeStep } from './TradeData';

const TradeMaxCount = 10;
const From = { bag: 1, offer: 3 } as const;
const Request = { stands: 1, agree: 2 } as const;
/** So long both offers are looked at before anybody can agree: a second tap on the lock doesn't. */
const LOOK = 1000;

/** What the player offers: dragged over the bag, it is taken back. */
class OwnOffer extends BagEquipRender {
  protected override touchDown(): void {
    const { itemId = 0, lid, count, config } = this.data ?? {};
    if (config) DragManager.instance.on(this, { type: 2, id: itemId, lid, count }, From.offer, iconOf(config));
  }
  /** A tap tells what it is. */
  protected override doTouch(touch: Touch): void {
    if (Capability.mobileUI) this.overs(touch);
  }
}

const offer = (y: number, cell = BagEquipRender) => ({ at: [20, y], cell, layout: tile({ columns: 5, gap: 8 }) }) as const;
const TradePopSkin = skin('TradePopSkin', {
  frame: 'window',
  title: '交易',
  w: 372,
  h: 544,
  parts: {
    txt_partner: { at: [20, 62], w: 230, h: 26, valign: 'middle', style: 'heading' },
    txt_partnerStep: { at: [250, 62], w: 102, h: 26, align: 'right', valign: 'middle', color: '#62E06A' },
    itemList2: { kind: 'list', ...offer(94) },
    img_rule: { source: 'ui:rule', at: [20, 238], w: 332, h: 2 },
    txt_own: { at: [20, 252], w: 230, h: 26, valign: 'middle', style: 'heading', text: '我的物品' },
    txt_ownStep: { at: [250, 252], w: 102, h: 26, align: 'right', valign: 'middle', color: '#62E06A' },
    itemList1: { kind: 'list', ...offer(284, OwnOffer) },
    txt_hint: { at: [20, 432], w: 332, style: 'small', text: '双击背包物品放入，双方锁定后方可成交' },
    txt_change: { at: [20, 432], w: 332, style: 'small', color: '#FF7A66', visible: false },
    btn_cancel: { at: [20, 480], w: 120, h: 44, look: 'quiet', text: '取 消' },
    btn_ok: { at: [212, 480], w: 140, h: 44, look: 'main' },
  },
});

type Id = { toString(): string } | null | undefined;
const goodsOf = (uid: Id): CellRecord[] => present(gd.bag.tradeItem[String(uid)]?.itemList) as CellRecord[];

const STEPS: Readonly<Record<number, string>> = { [TradeStep.stands]: '已锁定', [TradeStep.agrees]: '已确认' };

/** What two players offer each other. It stands beside the bag. */
export class TradePop extends withSkin(PopUpBase, TradePopSkin) {
  /** Since when both offers stand; 0 while one doesn't. */
  private standSince = 0;
  private ownStep = 0;
  private partnersGoods: CellRecord[] = [];

  protected override myCreated(): void {
    this.addAutoEventListener(this.closeUI, this.btn_cancel);
    this.addAutoEventListener(() => {
      const stands = gd.trade.stepOf(gd.player.uid) >= TradeStep.stands;
      TradeModel.ins().send6(stands ? Request.agree : Request.stands);
    }, this.btn_ok);
    this.hearEvent(GameEvent.DRAG_END, this.drop);

    this.hear(gd.bag, { offers: this.showOffers });
    this.hear(gd.trade, { steps: this.showSteps });
  }

  override refr(): void {
    this.showOffers();
    this.showSteps();
  }

  /** Whoever loses the window, with the bag or by itself, leaves the trade; one that is over has no partner. */
  protected override closed(): void {
    gd.trade.leave();
  }

  /** Whose lock has opened is told what the partner has changed. */
  private compareOffers(): void {
    const [before, now] = [this.partnersGoods, goodsOf(gd.trade.tradeTargetUid)];
    this.partnersGoods = now;
    const countIn = (goods: CellRecord[], lid: unknown) => goods.find(one => String(one.lid) === String(lid))?.count ?? 0;
    for (const { lid, itemId = 0 } of [...before, ...now]) {
      const more = countIn(now, lid) - countIn(before, lid);
      const name = cm.item[itemId]?.[Item.name] ?? '';
      if (more) this.txt_change.text = `对方${more > 0 ? '放入' : '取回'}了${name}×${Math.abs(more)}，请重新锁定`;
    }
  }

  private showOffers(): void {
    this.compareOffers();
    const show = (list: List<CellRecord>, uid: Id, from: number) => {
      const goods = goodsOf(uid).map(one => goodsRecord(one, { from }));
      list.data = [...goods, ...Array.from({ length: TradeMaxCount - goods.length }, () => goodsRecord(null))];
    };
    this.txt_partner.text = `${gd.trade.partnerName}的物品`;
    show(this.itemList1, gd.player.uid, From.offer);
    show(this.itemList2, gd.trade.tradeTargetUid, 0);
  }

  /** Both offers must stand before anybody can agree. */
  private showSteps(): void {
    const [own, other] = [gd.trade.stepOf(gd.player.uid), gd.trade.stepOf(gd.trade.tradeTargetUid)];
    this.txt_ownStep.text = STEPS[own] ?? '';
    this.txt_partnerStep.text = STEPS[other] ?? '';
    if (own !== this.ownStep) this.txt_change.visible = own === TradeStep.open;
    this.txt_hint.visible = !this.txt_change.visible;
    this.ownStep = own;
    const bothStand = own >= TradeStep.stands && other >= TradeStep.stands;
    if (bothStand && !this.standSince) this.after(LOOK, () => this.showSteps());
    this.standSince = bothStand ? this.standSince || clock.now : 0;
    this.btn_ok.label = own === TradeStep.open ? '锁 定' : '确认交易';
    this.btn_ok.enabled = own === TradeStep.open || (own === TradeStep.stands && bothStand && clock.now - this.standSince >= LOOK);
  }

  /** An item of the bag was let go over the own offer. */
  private drop(drag: DragEventData): void {
    const {
      targetData: { id, lid, count = 1 },
      from,
      stopP,
    } = drag;
    if (from !== From.bag || !lid || !stopP || !drag.isOver(this.itemList1)) return;
    if (![0, id].includes(cm.item[id]?.[Item.base] ?? 0)) return void ncm.err('道具已绑定'); // it counts as another item
    gd.bag.offerInTrade(lid, id, count);
  }
}

const TradeInviteSkin = skin('TradeInviteDialogSkin', {
  frame: 'dialog',
  title: '交易邀请',
  w: 400,
  h: 216,
  parts: {
    txt_text: { at: [20, 84], w: 360, align: 'center', size: 16, wrap: true },
    btn_no: { at: [28, 152], w: 150, h: 44, look: 'quiet', text: '拒 绝' },
    btn_ok: { at: [222, 152], w: 150, h: 44, look: 'main', text: '接 受' },
  },
});

/** Somebody wants to trade. */
export class TradeInviteDialog extends withSkin(PopUpBase, TradeInviteSkin) {
  protected override myCreated(): void {
    const answer = (accepts: boolean) => () => {
      gd.trade.answerInvitation(accepts);
      if (gd.trade.invitations.length) this.refr();
      else this.closeUI();
    };
    this.addAutoEventListener(answer(true), this.btn_ok);
    this.addAutoEventListener(answer(false), this.btn_no);
  }
  override refr(): void {
    const [invitation] = gd.trade.invitations;
    this.txt_text.text = invitation ? `${invitation.name}想与你交易` : '邀请已失效';
  }
  /** Whoever only puts it aside is reminded again. */
  protected override closed(): void {
    if (gd.trade.invitations.length) gd.friend.tradeOffered();
  }
}

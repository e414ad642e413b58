import { type Cell, rowsOf } from '../../../../config/cm';
import type { PackRow } from '../../../../config/rows';
import { splitCosts } from '../../../../config/split';
import { cm, gd, ncm } from '../../../../core/live';
import { ItemRenderer } from '../../../../engine/List';
import { horizontal, vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { BagEquipRender48 } from '../../../../ui/item/cells';
import { BoxUtil } from '../../../../util/BoxUtil';
import { Logic } from '../../../../util/Logic';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { CORNER, headParts, PAGE, TIME_BESIDE_CORNER } from '../../head';
import { payFor } from '../../purchase';
import { priceInItems } from '../shopOffers';

declare module '../../../../config/rows' {
  interface PackRow {
    activityId: number;
    /** The limit that the cell tells. */
    num?: number;
    item?: Cell;
  }
}
const STEP = 131;
const CELL = { w: 502, h: 123 } as const;
const LEFT = { group: 0, arrow: 270, picture: 'act_pack_arrow1' };
const RIGHT = { group: 251, arrow: 179, picture: 'act_pack_arrow2' };

export interface ChainedPack {
  cfg: PackRow;
  last: boolean;
}

/** What can be done with a pack of a chain: nothing yet or any more, pay, or take it. */
export type BuyState = 'locked' | 'taken' | 'paid' | 'open';
export function buyState({ activityId, id, fId = 0, cost, recharge }: PackRow): BuyState {
  if (!gd.activity.getPackState(activityId, fId)) return 'locked';
  if (gd.activity.getPackState(activityId, id)) return 'taken';
  return recharge && !cost ? 'paid' : 'open';
}

const ActivityPackGiftItemSkin = skin('ActivityPackGiftItemSkin', {
  ...CELL,
  parts: {
    img_arrow: { at: [270, 62], w: 54, h: 40, touch: false },
    grp_item: { w: 251, h: 123 },
    img_ground: { in: 'grp_item', source: 'ui:plate', w: 251, h: 123 },
    list_item: { in: 'grp_item', at: [10, 10], w: 231, h: 60, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
    lab_tip: { in: 'grp_item', at: [12, 82], w: 92, h: 26, valign: 'middle' },
    btn_get: { in: 'grp_item', at: [106, 76], w: 134, h: 38, look: 'main' },
    img_suo: { in: 'grp_item', source: 'ui:icon:padlock', at: [220, 4], w: 24, h: 24, touch: false },
    img_ysq: { in: 'grp_item', source: 'ui:seal', at: [134, 74], w: 84, h: 40, text: '已售罄', touch: false },
    hint: { kind: 'image', in: 'grp_item', source: 'h_hint', at: [230, 72], w: 12, h: 12, touch: false },
  },
});

/** A pack of the chain, on the left and on the right in turn. */
class ActivityPackGiftItem extends withSkin(ItemRenderer<ChainedPack>, ActivityPackGiftItemSkin) {
  protected override createChildren(): void {
    this.btn_get.on('tap', () => this.data && this.onBtnGet(this.data.cfg));
  }

  protected override dataChanged(): void {
    const { cfg, last } = this.data;
    const state = buyState(cfg);
    const place = this.itemIndex % 2 ? RIGHT : LEFT;
    this.grp_item.x = place.group;
    this.img_arrow.x = place.arrow;
    this.img_arrow.source = place.picture;
    this.img_arrow.visible = !last;
    this.lab_tip.text = `限购：${cfg.num || 1}`;
    this.list_item.data = BoxUtil.getItemOrBox(cfg.item);
    this.btn_get.label = priceOf(cfg);
    this.btn_get.visible = state !== 'taken';
    this.btn_get.setLook(state === 'locked' ? 'quiet' : 'main');
    this.img_ysq.visible = state === 'taken';
    this.img_suo.visible = state === 'locked';
    this.hint.visible = state === 'open' && (!cfg.cost || Logic.checkCostItems(cfg.cost));
  }

  private onBtnGet(pack: PackRow): void {
    const state = buyState(pack);
    if (state === 'locked') ncm.err('购买前置礼包后解锁');
    else if (state === 'paid') payFor(pack.recharge!);
    else ActivityModel.ins().send369(pack.activityId, pack.id);
  }
}

function priceOf({ cost, recharge }: PackRow): string {
  const [price] = splitCosts(cost);
  if (price) return priceInItems(price[1], price[0]);
  return recharge ? `${cm.recharge[recharge]?.rmb}元` : '免费';
}

const ActivityPackGiftSkin = skin('ActivityPackGiftSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    txt_desc: { ...headParts.txt_desc, w: 400 },
    txt_time: TIME_BESIDE_CORNER,
    img_corner: CORNER,
    showList: { kind: 'list', at: [438, 22], w: 156, h: 48, scroll: 'sideways', cell: BagEquipRender48, layout: horizontal({ gap: 5 }) },
    scroll: { kind: 'scroller', at: [51, 100], w: CELL.w, h: 384 },
    itemList: { kind: 'list', in: 'scroll', cell: ActivityPackGiftItem, layout: vertical({ gap: STEP - CELL.h }) },
  },
});

/** Packs in a chain: each opens the next one. */
export class ActivityOrderGift extends withSkin(ActivityPage, ActivityPackGiftSkin) {
  protected override readonly timeLook = ALWAYS;

  protected override myCreated(): void {
    this.hear(gd.activity, { conditionPacks: this.updateInfo });
    this.followBag(this.itemList);
  }

  protected override showPage(): void {
    this.showList.data = BoxUtil.getItemOrBox(this.actMsg.param);
    gd.activity.see(this.actMsg.id, () => gd.angler.checkPackGiftHint(this.actMsg.id));
  }

  protected override updateInfo(): void {
    const packs = rowsOf(cm.pack[this.actMsg.id]);
    this.itemList.data = packs.map((cfg): ChainedPack => ({ cfg, last: cfg === packs.at(-1) }));
    this.goToPos(packs.findIndex(({ id }) => !gd.activity.getPackState(this.actMsg.id, id)));
  }

  /** Brings the pack that comes next into view. */
  private goToPos(index: number): void {
    const room = Math.max(0, this.itemList.height - this.scroll.height);
    this.scroll.scrollV = Math.min(room, STEP * Math.max(0, index));
  }
}

import { rowsOf } from '../../../config/cm';
import { splitNum } from '../../../config/split';
import { question } from '../../../core/Answer';
import { cm, gd } from '../../../core/live';
import { vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { marked } from '../../../ui/item/ActivityMiling1Item';
import { cellRecord } from '../../../ui/item/CellRecord';
import { showClosed, showPrice } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import type { DayPassRow } from '../../store/passes';
import { ActivityPage } from '../ActivityPage';
import { NEVER } from '../Countdown';
import { headParts, PAGE } from '../head';
import { payFor } from '../purchase';
import { SIDES, type SidesItem, SidesRow } from './SidesRow';

const GOLD = 6;
/** Before the part of a pass by days is bought that money of the game pays. */
const askToBuy = question<[price: number | undefined]>(230);
/** The sides of a day as the server knows them: free, for the pass that was bought with items, and with money. */
const KINDS = [1, 2, 4] as const;

/** A day of the pass: each side that the player has opens once the day has come. */
export function dayItem(row: DayPassRow): SidesItem {
  const { zldays = 0, hasBuyByItem = false, hasBuyByZhiGou = false } = gd.activity;
  const has = [true, hasBuyByItem, hasBuyByZhiGou];
  const open = KINDS.map((kind, side) => zldays >= row.day && has[side]! && !gd.activity.isGetZlReward(row.id, kind));
  const sides = [row.freebox, row.costbox1, row.costbox2].map((box, side) => {
    const isReached = zldays >= row.day && has[side]!;
    const marks = { miLingLock: !isReached, miLingKlq: open[side], miLingYlq: isReached && !open[side] };
    return marked(BoxUtil.getItemOrBox(box), marks, open[side]);
  });
  const tap = (side: number) => void (open[side] && ActivityModel.ins().send194(row.id, KINDS[side]!));
  return { text: `第${Logic.SectionToChinese1(row.day)}天`, isLit: open.includes(true), sides, tap };
}

const price = (at: number) => ({ at: [SIDES[at]!, 113], w: 148, h: 44, look: 'main' }) as const;
const ActivityXianLingZhanLingSkin = skin('ActivityXianLingZhanLingSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_strip: { source: 'ui:inset', at: [0, 98], w: 604, h: 74 },
    show_item: { kind: 'item', at: [14, 105] },
    txt_free: { at: [SIDES[0], 98], w: 148, h: 74, font: 'title', size: 18, color: '#FFF0C4', valign: 'middle', text: '免费领取' },
    btn_item: price(1),
    btn_direct: price(2),
    scroller: { kind: 'scroller', at: [0, 178], w: 604, h: 306 },
    list: { kind: 'list', in: 'scroller', cell: SidesRow, layout: vertical({ gap: 6 }), empty: '战令还未开启' },
  },
});

/** A pass by days. It is bought with items and with money; each of them opens a side of its own. */
export class ActivityXianLingZhanLing extends withSkin(ActivityPage, ActivityXianLingZhanLingSkin) {
  protected override readonly timeLook = NEVER;

  private get prices(): number[] {
    return splitNum(this.actMsg.param, '&');
  }

  protected override myCreated(): void {
    this.addAutoEventListener(this.buyWithItems, this.btn_item);
    this.addAutoEventListener(() => payFor(this.prices[1] ?? 0), this.btn_direct);

    this.hear(gd.activity, { passPanel: this.updateInfo });
    this.hear(gd.recharge, { tiers: this.updateInfo });
    this.hear(gd.bag, { money: this.showCall });
  }

  protected override updateInfo(): void {
    const [gold = 0, recharge = 0, shown = 0] = this.prices;
    const { hasBuyByItem = false, hasBuyByZhiGou = false } = gd.activity;
    const rmb = cm.recharge[recharge]?.rmb;
    this.show_item.data = cellRecord(shown);
    this.list.data = rowsOf(cm.activityzhanling[this.actMsg.id]).map(dayItem);
    if (hasBuyByItem) showClosed(this.btn_item, '已购买');
    else showPrice(this.btn_item, `${gold}灵符`);
    if (hasBuyByZhiGou) showClosed(this.btn_direct, '已购买');
    else showPrice(this.btn_direct, `${rmb}元直购`);
    this.btn_direct.visible = hasBuyByZhiGou || rmb !== undefined;
    this.showCall();
  }
  /** The part that items pay for calls for its purchase while there are enough. */
  private showCall(): void {
    const [gold = 0] = this.prices;
    this.updateHint(this.btn_item, !gd.activity.hasBuyByItem && gd.bag.getCount(GOLD) >= gold);
  }

  private buyWithItems(): void {
    askToBuy(() => ActivityModel.ins().send193(this.actMsg.id), this.prices[0]);
  }
}

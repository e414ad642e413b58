import type { Cell, Table } from '../../config/cm';
import { Item } from '../../config/item';
import type { RetrieveRow } from '../../config/rows';
import { splitCosts } from '../../config/split';
import { agreed, question, ticked } from '../../core/Answer';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { RewardfindModel } from '../../net/modules/RewardfindModel';
import { flyToBag } from '../../ui/flyToBag';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';
import { ink } from '../../util/logic/colours';

declare module '../../config/rows' {
  interface RetrieveRow {
    type: number;
    subType: number;
    name: string;
    items: Cell;
    /** The price of one attempt. */
    cost: Cell;
    show: number;
  }
}

declare module '../../config/cm' {
  interface Cm {
    retrieve: Table<RetrieveRow>;
  }
}

interface Missed {
  index: number;
  left: number;
  row: RetrieveRow;
}

/** The money that is taken without asking, and the other that buys everything at once. */
const Money = { free: 41, asked: 6 } as const;
const ALL = { [Money.free]: 3, [Money.asked]: 4 } as const;
const DESCRIPTION = 5000;
/** Before something that was missed is bought back; can be ticked away. */
const askToRetrieve = question<[price: number]>(99);
/** Before everything that was missed is bought back at once. */
const askToRetrieveAll = question<[price: number]>(100);

const priceOf = ({ cost }: RetrieveRow): readonly [money: number, price: number] => splitCosts(cost)[0] ?? [0, 0];
const colorOf = (money: number, price: number): number => (gd.bag.getCount(money, true) >= price ? ink.good : ink.bad);

/** What everything costs that is priced in a currency. */
export const totalOf = (missed: readonly Missed[], money: number): number =>
  missed.reduce((sum, { left, row }) => sum + (priceOf(row)[0] === money ? priceOf(row)[1] * left : 0), 0);

const W = 424;
const FuliRetrieveItemSkin = skin('FuliRetrieveItemSkin', {
  frame: 'row',
  w: W,
  h: 86,
  parts: {
    txt_name: { at: [12, 6], w: 180, h: 22, style: 'strong', valign: 'middle' },
    txt_left: { at: [196, 6], w: 120, h: 22, size: 13, valign: 'middle' },
    list_item: { at: [12, 31], cell: BagEquipRender50_2, layout: horizontal({ gap: 5 }) },
    img_money: { at: [332, 12], w: 20, h: 20 },
    txt_price: { at: [356, 10], w: 62, h: 24, valign: 'middle' },
    btn_get: { at: [314, 40], w: 100, h: 38, look: 'main' },
    hint: { kind: 'image', source: 'h_hint', at: [405, 36], w: 12, h: 12, touch: false },
  },
});

/** Something that was missed, and the price of one attempt at it. */
class FuliRetrieveItem extends withSkin(ItemRenderer<Missed>, FuliRetrieveItemSkin) {
  protected override createChildren(): void {
    this.btn_get.on('tap', this.retrieve, this);
  }

  protected override dataChanged(): void {
    const { left, row } = this.data;
    const [money, price] = priceOf(row);
    const name = cm.item[money]?.[Item.name] ?? '';
    this.txt_name.text = row.name;
    this.txt_left.text = `剩余找回次数：${left}`;
    this.list_item.data = BoxUtil.getItemOrBox(row.items);
    this.img_money.source = CommonUtils.getMoneyIcon(money);
    this.txt_price.text = Html.costToWan(price);
    this.txt_price.color = colorOf(money, price);
    this.btn_get.label = `${name.includes('元宝') ? '元宝' : name}找回`;
    this.btn_get.enabled = this.hint.visible = left > 0;
  }

  private retrieve(): void {
    if (!this.data) return;
    const { type, subType } = this.data.row;
    const [money, price] = priceOf(this.data.row);
    const send = (paid: number): void => RewardfindModel.ins().send2(type, subType, paid);
    if (money === Money.free) return send(1);
    if (gd.fuli.RetrieveTip) return send(2);
    const hear = (answer: number): void => {
      if (!agreed(answer)) return;
      gd.fuli.RetrieveTip = ticked(answer);
      send(2);
    };
    askToRetrieve.answered(hear, price);
  }
}

const FuliRetrieveSkin = skin('FuliRetrieveSkin', {
  w: 432,
  h: 484,
  parts: {
    txt_desc: { at: [8, 0], w: W, h: 40, wrap: true, size: 14, color: '#E1DAC0' },
    list_rows: {
      at: [8, 44],
      w: W,
      h: 376,
      scroll: 'down',
      cell: FuliRetrieveItem,
      layout: vertical({ gap: 6 }),
      empty: '没有可以找回的资源',
    },
    img_free: { at: [10, 446], w: 20, h: 20 },
    txt_free: { at: [34, 434], w: 58, h: 44, valign: 'middle' },
    btn_free: { at: [94, 434], w: 112, h: 44, text: '全部找回', look: 'next' },
    img_asked: { at: [224, 446], w: 20, h: 20 },
    txt_asked: { at: [248, 434], w: 62, h: 44, valign: 'middle' },
    btn_asked: { at: [312, 434], w: 118, h: 44, text: '全部找回', look: 'main' },
  },
});

/** Rewards of the last days that can still be bought. */
export class FuliRetrieve extends withSkin(UIBase, FuliRetrieveSkin) {
  private missed: Missed[] = [];

  protected override myCreated(): void {
    this.addAutoEventListener(() => totalOf(this.missed, Money.free) > 0 && RewardfindModel.ins().send4(ALL[Money.free]), this.btn_free);
    this.addAutoEventListener(this.retrieveAll, this.btn_asked);

    this.hear(gd.angler, { hints: this.showDots });
    this.hear(gd.bag, { items: this.showMissed });
    this.hear(gd.fuli, {
      found: (data: unknown) => {
        this.showMissed();
        const changed = (data as { index: number } | undefined)?.index;
        const cell = (this.list_rows.cells as readonly FuliRetrieveItem[]).find(one => one.data?.index === changed);
        if (cell) flyToBag(cell.list_item);
      },
    });
  }

  private retrieveAll(): void {
    const total = totalOf(this.missed, Money.asked);
    if (total > 0) askToRetrieveAll(() => RewardfindModel.ins().send4(ALL[Money.asked]), total);
  }

  override refr(): void {
    this.txt_desc.html = Lang.getId(DESCRIPTION);
    this.showMissed();
  }

  private showMissed(): void {
    const entries = gd.fuli.fuliRetrieveData ?? [];
    this.missed = entries.flatMap(({ index, leftFindCount: left }) =>
      cm.retrieve[index] ? [{ index, left, row: cm.retrieve[index] }] : [],
    );
    this.missed.sort((one, other) => one.row.show - other.row.show);
    this.list_rows.data = this.missed;
    this.showTotal(Money.free, this.img_free, this.txt_free, this.btn_free);
    this.showTotal(Money.asked, this.img_asked, this.txt_asked, this.btn_asked);
    this.showDots();
  }

  private showTotal(money: number, icon: typeof this.img_free, label: typeof this.txt_free, button: typeof this.btn_free): void {
    const total = totalOf(this.missed, money);
    icon.visible = label.visible = button.visible = total > 0;
    icon.source = CommonUtils.getMoneyIcon(money);
    label.text = Html.costToWan(total);
    label.color = colorOf(money, total);
  }

  private showDots(): void {
    for (const button of [this.btn_free, this.btn_asked]) this.updateHint(button, gd.angler.retrieve, 15, 2);
  }
}

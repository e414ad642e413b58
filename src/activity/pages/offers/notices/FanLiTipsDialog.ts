import { type Cell, rowsOf } from '../../../../config/cm';
import type { RebateRow } from '../../../../config/rows';
import { splitNum } from '../../../../config/split';
import { cm, gd } from '../../../../core/live';
import { ItemRenderer } from '../../../../engine/List';
import { horizontal, vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { type CellRecord, cellRecord } from '../../../../ui/item/CellRecord';
import { BagEquipRender48 } from '../../../../ui/item/cells';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { Lang } from '../../../../util/Lang';
import { lit } from '../../draws/prizes';

declare module '../../../../config/rows' {
  interface RebateRow {
    /** The item of the step: "id#count". */
    item2?: Cell;
  }
}

const WORDS = 6065;
const HEIGHT = 256;
const ROW = { w: 420, h: 61 } as const;
const GAP = 5;
const SHOWN = 6;

/** What a higher step of the rebate would bring at once. */
export interface RebateTip {
  missing: number;
  packet: number;
  items: CellRecord[];
}

/** The steps above what was paid. Each also brings what the steps before it do, for all days of the role. */
export function rebateTips(): RebateTip[] {
  const paid = gd.recharge.rebateData?.totalMoney ?? 0;
  const days = gd.serv.createDay;
  const { nowCfg } = gd.recharge.getNowRebate() as { nowCfg?: RebateRow };
  const { id: reached = 0, money = 0 } = nowCfg ?? {};
  const steps = rowsOf(cm.forlifeRebate);
  const itemOf = ({ item2 }: RebateRow): CellRecord | [] => {
    const [itemId, count = 1] = splitNum(item2);
    return itemId ? cellRecord(itemId, count * days) : [];
  };
  return steps
    .filter(({ tired }) => tired > paid)
    .map(step => ({
      missing: step.tired - paid,
      packet: days * (step.money - money),
      items: steps.filter(({ id }) => id > reached && id <= step.id).flatMap(itemOf),
    }));
}

const FanLiDialogItemSkin = skin('FanLiDialogItemSkin', {
  frame: 'row',
  w: ROW.w,
  h: ROW.h - GAP,
  parts: {
    txt_show: { at: [12, 4], w: 196, h: 24, valign: 'middle' },
    txt_get: { at: [12, 28], w: 196, h: 24, valign: 'middle' },
    itemlist: { kind: 'list', at: [214, 4], w: 198, h: 48, scroll: 'sideways', cell: BagEquipRender48, layout: horizontal({ gap: 4 }) },
  },
});

class FanLiDialogItemRender extends withSkin(ItemRenderer<RebateTip>, FanLiDialogItemSkin) {
  protected override dataChanged(): void {
    const { missing, packet, items } = this.data;
    this.txt_show.html = `再充${lit(`${missing}元`)}立即领取`;
    this.txt_get.text = `${packet}元红包`;
    this.itemlist.data = items;
  }
}

const FanLiTipsDialogSkin = skin('FanLiTipsDialogSkin', {
  frame: 'dialog',
  title: '返利说明',
  w: 460,
  h: HEIGHT,
  parts: {
    txt_desc: { at: [20, 62], w: ROW.w, h: 132, wrap: true },
    txt_money: { at: [20, 200], w: ROW.w, h: 30, size: 16, valign: 'middle' },
    scro_list: { at: [20, 238], w: ROW.w, h: 0 },
    showList: { kind: 'list', in: 'scro_list', cell: FanLiDialogItemRender, layout: vertical({ gap: GAP }) },
  },
});

/** What more payments would bring back. The window is as high as its steps. */
export class FanLiTipsDialog extends withSkin(PopUpBase, FanLiTipsDialogSkin) {
  override refr(): void {
    const paid = gd.recharge.rebateData?.totalMoney ?? 0;
    const tips = rebateTips();
    this.txt_desc.html = Lang.getId(WORDS);
    this.txt_money.text = paid >= gd.recharge.getNowRebate().last ? '已达到最高档位' : `当前已真充：${paid}`;
    this.showList.data = tips;
    if (!tips.length) return;
    this.scro_list.height = ROW.h * Math.min(SHOWN, tips.length);
    this.height = HEIGHT + this.scro_list.height;
    this.takePlace();
  }
}

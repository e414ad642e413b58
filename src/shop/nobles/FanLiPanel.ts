import { type Cell, rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import type { RebateRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { rebateTips } from '../../core/doors';
import { cm, gd, platform } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { RechargeModel } from '../../net/modules/RechargeModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { type CellRecord, cellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender48 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';

declare module '../../config/rows' {
  interface RebateRow {
    /** What a player of the highest step gets, and what the list shows of each. */
    item?: Cell;
    item3?: Cell;
  }
}
const STEPS = 5;
const lit = (text: string | number): string => Html.str(text, ink.good);

/** What a red packet is worth in yuan: its item names a payment. */
const worthOf = (itemId: number): number => cm.recharge[splitNum(cm.item[itemId]?.[Item.useParam])[2] ?? 0]?.rmb ?? 0;

const FanliItemRenderSkin = skin('FanliItemRenderSkin', {
  frame: 'row',
  w: 300,
  h: 56,
  parts: {
    txt_money: { at: [14, 0], w: 214, h: 56, valign: 'middle' },
    item: { kind: 'item', cell: BagEquipRender48, at: [242, 4] },
  },
});

/** A step of the rebate. */
class FanliItemRender extends withSkin(ItemRenderer<RebateRow>, FanliItemRenderSkin) {
  protected override dataChanged(): void {
    const [itemId = 0, count = 1] = splitNum(this.data.item3);
    this.txt_money.html = `终身每日可领取${lit(this.data.money)}元`;
    this.item.data = cellRecord(itemId, count);
    this.shining = this.data.id === gd.recharge.getNowRebate().nowIndex;
  }
}

/** What the window says and offers. */
export interface RebateOffer {
  line: string;
  items: CellRecord[];
  /** 'claim' now, 'wait' for tomorrow, or 'pay' for more. */
  act: 'claim' | 'wait' | 'pay';
}

/** A player below the first step has none: every day counts in full for the first one. */
export function rebateOffer(): RebateOffer {
  const { totalMoney = 0, totalReward = [] } = gd.recharge.rebateData ?? {};
  const { last, nowCfg } = gd.recharge.getNowRebate() as { last: number; nowCfg?: RebateRow };
  if (totalReward.length) {
    const sum = totalReward.reduce((worth, { itemId, count }) => worth + worthOf(itemId) * count, 0);
    const paid = totalMoney >= last ? '已达到最高档位' : `已真实充值${lit(`${totalMoney}元`)}`;
    const items = totalReward.map(({ itemId, count }) => cellRecord(itemId, count));
    return { line: `${paid}，可立即领取${lit(`${sum}元`)}红包`, items, act: 'claim' };
  }
  if (totalMoney >= last && nowCfg)
    return { line: `明日可领取${lit(`${nowCfg.money}元`)}红包`, items: BoxUtil.getItemOrBox(nowCfg.item), act: 'wait' };
  const next = cm.forlifeRebate[(nowCfg?.id ?? 0) + 1];
  if (!next) return { line: '', items: [], act: 'pay' };
  const atOnce = gd.serv.createDay * (next.money - (nowCfg?.money ?? 0));
  const line = `再真实充值${lit(`${next.tired - totalMoney}元`)}，可立即领取${lit(`${atOnce}元`)}红包`;
  return { line, items: BoxUtil.getItemOrBox(next.item2), act: 'pay' };
}

const mark = (at: number) => ({ kind: 'label', at: [62, 318 - at * 64], w: 60, h: 22, valign: 'middle', style: 'strong' }) as const;
const FanLiPanelSkin = skin('FanLiPanelSkin', {
  frame: 'window',
  title: '终身返利',
  w: 640,
  h: 500,
  parts: {
    img_scale: { source: 'ui:inset', at: [20, 64], w: 130, h: 300 },
    img_groove: { kind: 'rect', color: '0x111B22', at: [36, 74], w: 14, h: 255 },
    img_progress: { kind: 'rect', color: '0xF4C566', at: [36, 74], w: 14, h: 255 },
    money1: mark(0),
    money2: mark(1),
    money3: mark(2),
    money4: mark(3),
    money5: mark(4),
    txt_scale: { at: [20, 338], w: 130, align: 'center', style: 'small', text: '真实充值（元）' },
    list_steps: { at: [164, 64], cell: FanliItemRender, layout: vertical({ gap: 5 }) },
    img_side: { source: 'ui:inset', at: [478, 64], w: 142, h: 300 },
    txt_side: { at: [490, 78], style: 'heading', text: '可得奖励' },
    list_reward: { at: [519, 112], w: 62, h: 240, scroll: 'down', cell: BagEquipRender, layout: vertical({ gap: 6 }) },
    txt_line: { at: [20, 378], w: 600, h: 32, align: 'center', valign: 'middle', size: 16 },
    btn_help: { at: [20, 432], w: 120, h: 44, look: 'quiet', text: '档位说明' },
    btn_pay: { at: [460, 432], w: 160, h: 44, look: 'main', text: '去充值' },
    btn_get: { at: [460, 432], w: 160, h: 44, look: 'main', text: '领 取' },
  },
});

/** Pays a red packet every day for life, the larger the more the player has ever paid. */
export class FanLiPanel extends withSkin(PopUpBase, FanLiPanelSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => Logic.openPay(), this.btn_pay);
    this.addAutoEventListener(() => rebateTips.open(), this.btn_help);
    this.addAutoEventListener(() => {
      RechargeModel.ins().send27();
      platform.onSpecialTrigler({ index: 2 });
    }, this.btn_get);

    this.hear(gd.recharge, { rebate: this.showRebate });
  }

  override refr(): void {
    const steps = rowsOf(cm.forlifeRebate);
    this.list_steps.data = steps;
    for (const [at, label] of [this.money1, this.money2, this.money3, this.money4, this.money5].entries())
      label.text = steps[at]?.tired ?? '';
    this.showRebate();
  }

  private showRebate(): void {
    const { line, items, act } = rebateOffer();
    const part = Math.max(0, gd.recharge.getNowRebate().nowIndex - 1) / (STEPS - 1);
    const { height, y } = this.img_groove;
    this.img_progress.height = height * part;
    this.img_progress.y = y + height * (1 - part);
    this.list_steps.redraw();
    this.list_reward.data = items;
    this.txt_line.html = line;
    this.btn_get.visible = act !== 'pay';
    this.btn_get.enabled = act === 'claim';
    this.updateHint(this.btn_get, act === 'claim');
    this.btn_pay.visible = act === 'pay' && !js_gameVars.WXGS;
    this.btn_help.visible = !js_gameVars.WXGS;
  }
}

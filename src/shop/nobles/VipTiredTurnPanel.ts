import { type Cell, rowsOf, type Table } from '../../config/cm';
import { number, setting, text } from '../../config/setting';
import { splitNum } from '../../config/split';
import { gained } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { ring } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { RechargeModel } from '../../net/modules/RechargeModel';
import { cellRecord } from '../../ui/item/CellRecord';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';

/** A place of a wheel: what it holds, and the cell that shows it. */
interface VipturnRow {
  id: number;
  index: number;
  item: Cell;
}

declare module '../../config/cm' {
  interface Cm {
    vipturn: Table<Table<VipturnRow>>;
  }
}

/** How many yuan turn the wheel of the nobles once. */
const turnPrice = setting(137003, number());
/** The rules beside that wheel. */
const turnRules = setting(137004, text);
const lit = (text: string | number): string => Html.str(text, ink.good);

const WheelCellSkin = skin('WheelCellSkin', {
  w: 64,
  h: 64,
  parts: { item: { kind: 'item', at: [2, 2] }, img_won: { source: 'ui:seal', at: [2, 18], w: 60, h: 28, touch: false } },
});

/** A prize of the wheel. */
class WheelCell extends withSkin(ItemRenderer<VipturnRow>, WheelCellSkin) {
  protected override dataChanged(): void {
    const [itemId = 0, count = 1] = splitNum(this.data.item);
    const isWon = gd.recharge.vipHuntRewards?.includes(this.data.id) ?? false;
    this.item.data = cellRecord(itemId, count);
    this.item.alpha = isWon ? 0.5 : 1;
    this.img_won.caption = '已中';
    this.img_won.visible = isWon;
  }
}

const VipTiredTurnPanelSkin = skin('VipTiredTurnPanelSkin', {
  w: 744,
  h: 480,
  parts: {
    img_stage: { source: 'ui:stage.vault', w: 480, h: 480 },
    img_wheel: { source: 'ui:disc', at: [24, 24], w: 432, h: 432 },
    list_items: { at: [40, 40], w: 400, h: 400, cell: WheelCell, layout: ring(168) },
    btn_turn: { at: [180, 214], w: 120, h: 52, look: 'main', text: '抽 奖' },
    txt_left: { at: [140, 276], w: 200, align: 'center', stroke: 1.4 },
    img_side: { source: 'ui:inset', at: [496, 0], w: 248, h: 480 },
    txt_title: { at: [514, 16], style: 'heading', text: '累充转盘' },
    txt_desc: { kind: 'longText', at: [514, 48], w: 214, h: 280, pitch: 23 },
    txt_step: { at: [514, 346], w: 214, h: 44, wrap: true, pitch: 20 },
    bar_money: { at: [520, 402], w: 200, h: 16 },
    btn_pay: { at: [550, 428], w: 140, h: 40, look: 'quiet', text: '充 值' },
  },
});

/** Each full step of what the player has paid turns the wheel once. */
export class VipTiredTurnPanel extends withSkin(UIBase, VipTiredTurnPanelSkin) {
  private get prizes(): VipturnRow[] {
    return rowsOf(cm.vipturn[gd.recharge.vipHuntTurn ?? 1]).sort((one, other) => one.index - other.index);
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => RechargeModel.ins().send32(), this.btn_turn);
    this.addAutoEventListener(() => Logic.openPay(), this.btn_pay);

    this.hear(gd.recharge, {
      wheelResult: (data: unknown) => {
        this.showPrize(Number(data));
        this.showWheel();
      },
      wheel: this.showWheel,
    });
  }
  override refr(): void {
    this.txt_desc.html = turnRules();
    this.showWheel();
  }

  private showWheel(): void {
    const { vipHuntMoney = 0, vipHuntCount = 0 } = gd.recharge;
    const step = turnPrice();
    this.list_items.data = this.prizes;
    this.bar_money.value = step ? vipHuntMoney / step : 0;
    this.bar_money.labelDisplay.text = `${vipHuntMoney}/${step}`;
    this.txt_step.html = `充值每满${lit(`${step}元可累计1次`)}`;
    this.txt_left.html = `剩余抽奖次数：${lit(vipHuntCount)}`;
    this.updateUIEff(this.btn_turn, vipHuntCount > 0 ? UIEffect.BUTTON_EFF_RED : null);
  }

  /** Opens with what stands at a place of the wheel. A prize that the wheel no longer has is in the bag all the same. */
  private showPrize(place: number): void {
    const [itemId, count] = splitNum(cm.vipturn[gd.recharge.vipHuntTurn ?? 1]?.[place]?.item);
    if (itemId) gained.open({ [itemId]: count });
  }
}

import type { Cell } from '../../../../config/cm';
import { Item } from '../../../../config/item';
import type { ChangeRow } from '../../../../config/rows';
import { splitNum } from '../../../../config/split';
import { agreed, question, ticked } from '../../../../core/Answer';
import { batchExchange } from '../../../../core/doors';
import { cm, gd } from '../../../../core/live';
import { ItemRenderer } from '../../../../engine/List';
import { horizontal, vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { type CellRecord, cellRecord } from '../../../../ui/item/CellRecord';
import { BagEquipRenderExchange } from '../../../../ui/item/cells';
import { heldToGive } from '../../../../ui/item/held';
import { UIEffect } from '../../../../ui/marks';
import { BoxUtil } from '../../../../util/BoxUtil';
import { CommonUtils } from '../../../../util/CommonUtils';
import { Html } from '../../../../util/Html';
import { Logic } from '../../../../util/Logic';
import { capOf, exchangeBar } from '../../../store/exchanges';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { lit } from '../../draws/prizes';
import { enough } from '../../enough';
import { headParts, LIST, PAGE } from '../../head';

/** Before things are exchanged on the page of an activity; can be ticked away. */
const askToExchange = question<[given: string, taken: string]>(238);
const BATCH = { activity: 416_012 } as const;
/** Of these only the price is told. */
const PRICES = [20, 41];
const ENOUGH = 50;
const SHORT = 49;

/** How often an exchange was made. */
export interface Exchange {
  cfgId: number;
  changeCount: number;
}

/** A cost tells how many the player holds; a reward how many there are. */
interface Piece extends CellRecord {
  held?: string;
}
class ExchangePiece extends BagEquipRenderExchange {
  protected override dataChanged(): void {
    const { held } = (this.data ?? {}) as Piece;
    this.isReward = held === undefined;
    this.inBagNumStr = held ?? '';
    super.dataChanged();
  }
}

function piecesOf({ costid, reward }: ChangeRow): Piece[] {
  const costs = BoxUtil.getItemOrBox(costid).map(({ itemId, count = 1 }): Piece => {
    const held = heldToGive(itemId);
    const words = PRICES.includes(itemId) ? Html.costToWan(count) : `${Html.numToWan(held)}/${Html.costToWan(count)}`;
    return { ...cellRecord(itemId, count), held: lit(words, held >= count ? ENOUGH : SHORT) };
  });
  return [...costs, ...BoxUtil.getItemOrBox(reward).map(({ itemId, count = 1 }) => cellRecord(itemId, count))];
}

/** "灵羽*5+赤晶*1" */
const inWords = (items: Cell): string =>
  BoxUtil.getItemOrBox(items)
    .map(({ config, count }) => `${config?.[Item.name]}*${count}`)
    .join('+');

/** Exchanges, after a question until the player wants no more of them. */
function exchange({ cfgId, changeCount }: Exchange): void {
  const row = cm.change[cfgId];
  if (!row) return;
  if (row.activityid === BATCH.activity && (row.limit ?? 0) > 1) return void batchExchange.open({ cfgId, changeCount });
  const send = () => ActivityModel.ins().send127(cfgId);
  if (gd.store.haohuaduihuan) return send();
  const hear = (answer: number): void => {
    if (!agreed(answer)) return;
    gd.store.haohuaduihuan = ticked(answer);
    send();
  };
  askToExchange.answered(hear, inWords(row.costid), inWords(row.reward));
}

const ROW = { w: 604, h: 100 } as const;
/** A row that tells why the exchange can't be made is higher. */
const HIGHER = 24;
/** Cells and the signs between them. */
const PITCH = 88;
const CELL = 60;
const sign = (at: number) =>
  ({
    kind: 'label',
    in: 'scro_item',
    at: [PITCH * at + CELL + 4, 0],
    w: PITCH - CELL,
    h: CELL,
    size: 20,
    align: 'center',
    valign: 'middle',
  }) as const;

const ActivityLuxuryHuanRenderSkin = skin('ActivityLuxuryHuanRenderSkin', {
  frame: 'row',
  ...ROW,
  parts: {
    scro_item: { at: [10, 9], w: 450, h: 84, sideways: true },
    list_item: { in: 'scro_item', at: [4, 0], cell: ExchangePiece, layout: horizontal({ gap: PITCH - CELL }) },
    sign0: sign(0),
    sign1: sign(1),
    sign2: sign(2),
    sign3: sign(3),
    sign4: sign(4),
    sign5: sign(5),
    txt_condition: { at: [14, ROW.h - 6], w: 574, h: HIGHER, valign: 'middle' },
    txt_count: { at: [464, 14], w: 130, h: 24, align: 'center', valign: 'middle' },
    btn_get: { at: [470, 42], w: 118, h: 42, look: 'main', text: '兑 换' },
  },
});

/** Costs that become rewards. */
class ActivityLuxuryExchangeRender extends withSkin(ItemRenderer<Exchange>, ActivityLuxuryHuanRenderSkin) {
  private readonly effect = new UIEffect();

  protected override createChildren(): void {
    this.btn_get.on('tap', () => this.data && exchange(this.data));
  }

  protected override dataChanged(): void {
    const row = cm.change[this.data?.cfgId ?? 0];
    if (!this.data || !row) return;
    const { changeCount } = this.data;
    const pieces = piecesOf(row);
    this.list_item.data = pieces;
    const last = Math.max(0, pieces.length - 2);
    const signs = [this.sign0, this.sign1, this.sign2, this.sign3, this.sign4, this.sign5];
    for (const [at, label] of signs.entries()) label.text = at < last ? '+' : at === last ? '=' : '';
    const { closed, words } = exchangeBar(row, changeCount);
    const cap = capOf(row);
    this.txt_condition.text = words;
    this.height = ROW.h + (words ? HIGHER : 0);
    this.txt_count.text = cap ? `${row.all ? '全服' : ''}兑换${changeCount}/${cap}` : '不限购';
    this.btn_get.enabled = !closed;
    const glows = !closed && !gd.activity.luxuryExchangeHideHint(String(row.red ?? ''), row.activityid ?? 0);
    this.effect.setEff(this.btn_get, glows ? UIEffect.BUTTON_EFF_RED : null);
  }
}

const ActivityLuxuryHuanSkin = skin('ActivityLuxuryHuanSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    txt_desc: { ...headParts.txt_desc, w: 330 },
    img_money: { at: [352, 52], w: 28, h: 28, touch: false },
    txt_money: { at: [384, 52], w: 90, h: 28, valign: 'middle', stroke: 1.4 },
    txt_cap: { at: [8, 96], w: 588, h: 26, align: 'right', valign: 'middle' },
    scro_list: LIST,
    list: { kind: 'list', in: 'scro_list', cell: ActivityLuxuryExchangeRender, layout: vertical({ gap: 6 }) },
  },
});

/** Items are exchanged for better ones, each exchange so many times. */
export class ActivityLuxuryExchange extends withSkin(ActivityPage, ActivityLuxuryHuanSkin) {
  protected override readonly timeLook = ALWAYS;

  protected override myCreated(): void {
    this.hear(gd.activity, { exchanges: this.updateInfo });
    this.hear(gd.bag, { items: this.updateInfo });
  }

  protected override updateInfo(): void {
    const { id } = this.actMsg;
    const made = gd.activity.LuxuryExchargeDic?.[id] ?? [];
    this.list.data = made.filter(({ cfgId }) => Logic.checkCondition(cm.change[cfgId]?.showConditions));
    this.showMoney();
    this.showCap();
  }

  private showMoney(): void {
    const money = Number(this.actMsg.param3);
    this.img_money.source = money ? CommonUtils.getMoneyIcon(money) : null;
    this.txt_money.text = money ? Html.numToWan(gd.bag.getCount(money, true)) : '';
  }

  /** How much of the guild's coin can be had in a week. */
  private showCap(): void {
    const [, cap = 0] = splitNum(this.actMsg.param2);
    const count = gd.activity.LuxuryExchargeCnt?.[this.actMsg.id] ?? 0;
    this.txt_cap.html = cap ? enough(`每周首饰可兑换战盟币上限${count}/${cap}`, count < cap) : '';
    this.scro_list.y = cap ? 126 : LIST.at[1];
    this.scro_list.height = PAGE.h - this.scro_list.y;
  }
}

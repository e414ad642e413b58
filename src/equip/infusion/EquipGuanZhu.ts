import type { Cell } from '../../config/cm';
import { Item } from '../../config/item';
import type { EquipguanzhuRow } from '../../config/rows';
import { thunderParts } from '../../config/sharedSettings';
import { splitCosts } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { places } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { QianghuaModel } from '../../net/modules/QianghuaModel';
import { covered } from '../../ui/hints/steps';
import { cellRecord } from '../../ui/item/CellRecord';
import { EquipItemRender, type SlotRecord } from '../../ui/item/EquipItemRender';
import { costLine } from '../../ui/item/UseConsumptionOb';
import { TextPanel } from '../../ui/TextPanel';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { GlobelUtil } from '../../util/GlobelUtil';
import { later } from '../../util/gains';
import { Html } from '../../util/Html';
import { type ShownBuff, SuitBuff } from '../SuitBuff';
import { pieceNames, suitBuff, suitTiers, tierCount, tierGains, wholeSuit } from '../suitTiers';
import { wornRecord } from '../wornRecord';

declare module '../../config/rows' {
  interface EquipguanzhuRow {
    attribute?: Cell;
    percentage?: Cell;
    /** Goes behind the name of the piece. */
    suffix?: string;
  }
}
declare module '../../tips/rows' {
  interface GuanzhuSuitRow {
    newsuit?: number;
  }
}

/** The slots in the order of the page: five on each side. */
const SLOTS = [4, 3, 2, 7, 5, 8, 10, 9, 6, 1];
const SIDE = 5;

const levelOf = (slot: number): number => gd.forge.guanZhuData?.[slot]?.level ?? 0;
const rowAt = (slot: number, step: 0 | 1): EquipguanzhuRow | undefined => cm.equipguanzhu[slot]?.[levelOf(slot) + step];
/** The cost of a step stands on the row of the present level. */
const canInfuse = (slot: number): boolean => !!gd.player.equipInfo[slot]?.itemId && !!rowAt(slot, 1) && covered(rowAt(slot, 0)?.cost);

const ItemSkin = skin('GuanZhuItemSkin', {
  frame: 'row',
  w: 148,
  h: 74,
  parts: {
    item: { kind: 'item', cell: EquipItemRender, touch: false },
    txt_name: { w: 74, size: 14 },
    txt_level: { w: 74, style: 'small', color: '#62E06A' },
    img_hint: { at: [135, 1], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

/** A worn piece with the level of its demon soul. */
class GuanZhuItem extends withSkin(ItemRenderer<number>, ItemSkin) {
  protected override dataChanged(): void {
    const slot = this.data ?? 0;
    const record = wornRecord(slot);
    const level = levelOf(slot);
    const isLeft = SLOTS.indexOf(slot) < SIDE;
    this.item.setPosition(isLeft ? 6 : 82, 7);
    this.txt_name.setPosition(isLeft ? 72 : 6, 16);
    this.txt_level.setPosition(isLeft ? 72 : 6, 40);
    this.item.data = record;
    this.txt_name.color = Html.getItemColor(record.config?.[Item.quality] ?? 0);
    this.txt_name.text = record.config?.[Item.name] ?? GlobelUtil.getNameBySubtype(slot);
    this.txt_level.text = !record.config || !level ? '' : level > 1 ? `觉醒${level}级` : '已觉醒';
    this.img_hint.visible = canInfuse(slot);
    this.touchEnabled = !!record.config;
  }
}

const X = 156;
const W = 292;
const name = { kind: 'plaque', size: 15 } as const;

const GuanZhuSkin = skin('GuanZhuEquipSkin', {
  w: 604,
  h: 484,
  parts: {
    list_slots: { cell: GuanZhuItem, layout: places(SLOTS.map((_, i) => [i < SIDE ? 0 : 456, (i % SIDE) * 82] as const)) },
    img_stage: { at: [X, 0], source: 'ui:stage', w: W, h: 402, touch: false },
    cur: { kind: 'item', at: [X + 36, 54] },
    txt_cur: { at: [X + 4, 118], w: 140, h: 28, ...name },
    img_arrow: { at: [X + 132, 70], source: 'ui:arrow.right', w: 28, h: 28, touch: false },
    next: { kind: 'item', at: [X + 196, 54] },
    txt_next: { at: [X + 148, 118], w: 140, h: 28, ...name },
    cost: { kind: 'item', at: [X + 116, 196] },
    /** The material, and below it how much of it there is. */
    txt_cost: { at: [X + 46, 258], w: 200, h: 50, ...name },
    btn_buff: { at: [X + 12, 346], look: 'bare', iconSize: 36, w: 44, h: 44, visible: false },
    btn_suit: { at: [X + 96, 348], look: 'quiet', text: '魔魂套装', w: 100, h: 36 },
    img_rule: { at: [0, 416], source: 'ui:rule', w: 604, h: 2 },
    btn_act: { at: [484, 432], look: 'main', text: '觉 醒', w: 120 },
  },
});

const PREVIEW = 45;
const BUFF_LEVEL = 10;

/** Wakes the demon souls of ten worn pieces. */
export class EquipGuanZhu extends withSkin(UIBase, GuanZhuSkin) {
  private readonly suit = new TextPanel(360, 380);
  private suitBuff!: SuitBuff;

  protected override myCreated(): void {
    this.addChild(this.suit).setPosition(122, 12);
    this.list_slots.selectable = false;
    this.listen(this.list_slots, 'itemTap', ({ item, index }) => gd.player.equipInfo[item]?.itemId && this.showSlot(index));
    this.addAutoEventListener(() => QianghuaModel.ins().send10(this.slot), this.btn_act);
    this.addAutoEventListener(() => this.suit.show('魔魂套装', this.suitText()), this.btn_suit);
    this.suitBuff = new SuitBuff(this, this.btn_buff, () => this.buff());

    this.hear(gd.forge, { infusions: this.refr });
    this.hear(gd.bag, { items: this.refr });
  }

  /** Unless the player has chosen a slot, the first one that can rise is shown. */
  override refr(): void {
    this.list_slots.data = SLOTS;
    const first = [SLOTS.findIndex(canInfuse), SLOTS.findIndex(slot => gd.player.equipInfo[slot]?.itemId), 0].find(at => at >= 0)!;
    this.showSlot(this.list_slots.wasTapped ? this.list_slots.selectedIndex : first);
    this.suitBuff.show();
  }
  private get slot(): number {
    return SLOTS[this.list_slots.selectedIndex] ?? 0;
  }

  private showSlot(index: number): void {
    this.list_slots.selectedIndex = index;
    const { slot } = this;
    const worn = wornRecord(slot);
    const [now, next] = [rowAt(slot, 0), rowAt(slot, 1)];
    const canRise = !!worn.config && !!next;
    const preview = (row: EquipguanzhuRow | undefined): SlotRecord => ({
      ...worn,
      from: PREVIEW,
      bGuanZhu: true,
      guanZhuAtt: row?.attribute,
      guanZhuPer: row?.percentage,
    });
    const title = canRise ? (worn.config?.[Item.name] ?? '') : '';
    const nothing: SlotRecord = { isNull: true, showgird: true };
    const coming: SlotRecord = { ...preview(next), bGuanZhuNextLevel: true };
    const color = Html.getItemColor(worn.config?.[Item.quality] ?? 0);
    this.cur.data = !canRise ? nothing : levelOf(slot) ? preview(now) : worn;
    this.next.data = canRise ? coming : nothing;
    this.txt_cur.color = this.txt_next.color = color;
    this.txt_cur.text = title;
    this.txt_next.text = canRise ? title + (next.suffix ?? '') : '';
    this.btn_act.enabled = canRise;
    this.btn_act.label = canRise ? '觉 醒' : '已满级';
    this.updateHint(this.btn_act, canInfuse(slot));
    this.showCost(canRise ? now?.cost : null);
  }

  /** The first material stands in the middle, the others in the cost line. */
  private showCost(cost: Cell): void {
    const [main, ...others] = splitCosts(cost);
    this.cost.visible = !!main;
    this.txt_cost.text = '';
    if (main) {
      const [itemId, count] = main;
      const held = gd.bag.getCount(itemId);
      const row = cm.item[itemId];
      this.cost.data = cellRecord(itemId, count);
      const title = Html.str(row?.[Item.name] ?? '', Html.getItemColor(row?.[Item.quality] ?? 0));
      this.txt_cost.html = `${title}\n${met(`${Html.numToWan(held)}/${Html.costToWan(count)}`, held >= count)}`;
    }
    const rest = others.map(part => part.join('#')).join('&');
    this.addUseConsumption(costLine(rest), 0, 438);
  }

  // The suit of all ten

  private get levels(): number[] {
    return thunderParts().slice(0, 10).map(levelOf);
  }
  private suitText(): string {
    const slots = thunderParts().slice(0, 10);
    const tiers = suitTiers(cm.equipguanzhusuit, this.levels).map(tier => {
      const [row, next] = [tier.rows[tier.level], tier.rows[tier.level + 1]];
      const head = `${tierCount(tier)}${Html.str(`件魔魂装备达到Lv.${tier.level}`, Html.New105)}`;
      return [head, ...tierGains(row, next), row?.txt, tier.reached && next?.txt ? later(next.txt) : ''].filter(Boolean).join('\n');
    });
    return [pieceNames(slots.map(slot => [gd.thor.getPosName(slot), levelOf(slot) > 0])), ...tiers].join('\n\n');
  }
  /** The buff of all ten, and the one that the highest level brings. */
  private buff(): ShownBuff | undefined {
    const level = wholeSuit(cm.equipguanzhusuit, this.levels);
    const shown = suitBuff(cm.equipguanzhusuit, level);
    const isRising = shown?.isActive && level < BUFF_LEVEL;
    return shown && { ...shown, ...(isRising && { later: cm.equipguanzhusuit[10]?.[BUFF_LEVEL]?.newsuit }) };
  }
}

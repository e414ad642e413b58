import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import type { FuwenSuitRow } from '../../data/player/runes';
import { horizontal, tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { FuwenModel } from '../../net/modules/FuwenModel';
import { costLine, gainsIn, stepLine } from '../../ui/growthSlots';
import { cellRecord } from '../../ui/item/CellRecord';
import { UIBase } from '../../ui/UIBase';
import { gainText } from '../../util/gains';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { kindsOfRunes } from './FuWenBookDialog';
import { FuWenBagEquipRender, type RuneRecord } from './runeCells';

const X = 250;
const gains = gainsIn(X + 16, 208, 322, 190);

const FuWenTiaoXieSkin = skin('FuWenTiaoXieSkin', {
  w: 604,
  h: 484,
  parts: {
    img_kinds: { source: 'ui:inset', w: 604, h: 104 },
    list_kinds: { at: [10, 9], w: 584, h: 88, scroll: 'sideways', cell: FuWenBagEquipRender, layout: horizontal({ gap: 6 }) },
    list_suits: {
      at: [0, 114],
      w: 238,
      h: 370,
      scroll: 'down',
      cell: FuWenBagEquipRender,
      layout: tile({ columns: 3, gap: 10, rowGap: 6 }),
    },
    img_side: { at: [X, 114], source: 'ui:inset', w: 354, h: 290 },
    item: { kind: 'item', at: [X + 16, 126], touch: false },
    txt_name: { at: [X + 92, 136], w: 250, size: 19, font: 'title' },
    lab_now: { at: [X + 92, 166], w: 250, style: 'strong' },
    lab_gains: gains.heading,
    txt_full: gains.note,
    txt_now: gains.rows,
    img_rule: { at: [X, 414], source: 'ui:rule', w: 354, h: 2 },
    btn_awaken: { at: [484, 432], look: 'main', text: '觉 醒', w: 120 },
  },
});
const textOf = (row: FuwenSuitRow | undefined, now: boolean): string =>
  row ? gainText({ attribute: row.attribute3 }, now, row.txt && Html.str(row.txt, now ? ink.plain : ink.good)) : '';

/** Awakens the suits of runes one by one. */
export class FuWenTiaoXiePanel extends withSkin(UIBase, FuWenTiaoXieSkin) {
  private kinds: FuwenSuitRow[] = [];
  /** The suits of the chosen kind, before any awakening. */
  private suits: FuwenSuitRow[] = [];

  protected override myCreated(): void {
    this.item.scale = 1.1;
    this.txt_now.note = this.txt_full;
    this.listen(this.list_kinds, 'change', () => this.showSuits(0));
    this.listen(this.list_suits, 'change', () => this.showSuit());
    this.addAutoEventListener(() => {
      const { subType, rank, num } = this.suit ?? {};
      if (subType) FuwenModel.ins().send4(subType, rank!, num!);
    }, this.btn_awaken);

    this.hear(gd.player, { runeSuits: () => this.fill(this.list_kinds.selectedIndex, this.list_suits.selectedIndex) });
    this.hear(gd.bag, { items: () => this.fill(this.list_kinds.selectedIndex, this.list_suits.selectedIndex) });
  }
  override refr(): void {
    this.kinds = kindsOfRunes().filter(
      ({ condition2, career }) => Logic.checkCondition(condition2) && (!career || career === gd.player.career),
    );
    this.fill(0, 0);
  }

  private fill(kind: number, suit: number): void {
    this.list_kinds.data = this.kinds.map(
      ({ item, typename, subType }): RuneRecord => ({ itemId: item, caption: typename, hint: gd.player.checkFWTiaoXiaoByType(subType) }),
    );
    this.list_kinds.selectedIndex = kind;
    this.showSuits(suit);
  }
  private showSuits(index: number): void {
    const { subType = 0 } = this.kinds[this.list_kinds.selectedIndex] ?? {};
    this.suits = rowsOf(cm.fuwensuit[subType]).flatMap(ranks => rowsOf(ranks).flatMap(levels => levels[0] ?? []));
    this.list_suits.data = this.suits.map(
      ({ item, rank, num }): RuneRecord => ({ itemId: item, hint: gd.player.getFWTiaoXiaoHint(subType, rank, num) }),
    );
    this.list_suits.selectedIndex = index;
    this.showSuit();
  }
  private get suit(): FuwenSuitRow | undefined {
    return this.suits[this.list_suits.selectedIndex];
  }

  private showSuit(): void {
    const { subType = 0, rank = 0, num = 0 } = this.suit ?? {};
    const level = gd.player.getFWSuitLv(subType, rank, num);
    const levels = cm.fuwensuit[subType]?.[rank]?.[num];
    const next = levels?.[level + 1];
    const itemId = this.suit?.item ?? 0;
    const row = cm.item[itemId];
    this.item.data = cellRecord(itemId);
    this.txt_name.color = Html.getFuWenItemColor(row?.[Item.step] ?? 0);
    this.txt_name.text = row?.[Item.name];
    this.lab_now.text = stepLine(`lv.${level}`, next && `lv.${next.suitlevel}`);
    this.txt_now.tellStep(textOf(levels?.[level], true), next && textOf(next, false));
    this.btn_awaken.visible = !!next;
    this.updateHint(this.btn_awaken, next && gd.player.getFWTiaoXiaoHint(subType, rank, num));
    this.addUseConsumption(costLine(next?.cost, { priceOnly: true }), X, 438);
  }
}

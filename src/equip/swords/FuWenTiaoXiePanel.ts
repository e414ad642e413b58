import { rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import type { FuwenSuitRow } from '../../data/player/runes';
import { horizontal, tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { FuwenModel } from '../../net/modules/FuwenModel';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { UIBase } from '../../ui/UIBase';
import { gainText } from '../../util/gains';
import { Logic } from '../../util/Logic';
import { kindsOfRunes } from './FuWenBookDialog';
import { FuWenBagEquipRender, type RuneRecord } from './runeCells';

const X = 250;
const side = { kind: 'longText', w: 148, h: 240, pitch: 21, size: 14 } as const;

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
    img_now: { at: [X, 114], source: 'ui:inset', w: 173, h: 290 },
    img_next: { at: [X + 181, 114], source: 'ui:inset', w: 173, h: 290 },
    lab_now: { at: [X + 12, 124], style: 'heading' },
    lab_next: { at: [X + 193, 124], style: 'heading' },
    txt_now: { at: [X + 12, 154], ...side },
    txt_next: { at: [X + 193, 154], ...side },
    txt_full: { at: [X + 193, 154], w: 148, style: 'strong', color: '#F4C566', text: '已满级' },
    img_rule: { at: [X, 414], source: 'ui:rule', w: 354, h: 2 },
    btn_awaken: { at: [484, 432], look: 'main', text: '觉 醒', w: 120 },
  },
});
const textOf = (row: FuwenSuitRow | undefined, now: boolean): string => (row ? gainText({ attribute: row.attribute3 }, now, row.txt) : '');

/** Awakens the suits of runes one by one. */
export class FuWenTiaoXiePanel extends withSkin(UIBase, FuWenTiaoXieSkin) {
  private kinds: FuwenSuitRow[] = [];
  /** The suits of the chosen kind, before any awakening. */
  private suits: FuwenSuitRow[] = [];

  protected override myCreated(): void {
    super.myCreated();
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
    super.refr();
    this.kinds = kindsOfRunes().filter(
      ({ condition2, career }) => Logic.checkCondition(condition2) && (!career || career === gd.player.career),
    );
    this.fill(0, 0);
  }

  private fill(kind: number, suit: number): void {
    this.list_kinds.data = this.kinds.map(
      ({ item, typename, subType }): RuneRecord => ({
        ...{ itemId: item, caption: typename },
        hint: gd.player.checkFWTiaoXiaoByType(subType),
      }),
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
    this.lab_now.text = `lv.${level}`;
    this.lab_next.text = next ? `lv.${next.suitlevel}` : '属性';
    this.txt_now.html = textOf(levels?.[level], true);
    this.txt_next.html = textOf(next, false);
    this.txt_full.visible = !!levels && !next;
    this.btn_awaken.visible = !!next;
    this.updateHint(this.btn_awaken, next && gd.player.getFWTiaoXiaoHint(subType, rank, num));
    this.addUseConsumption(next?.cost ? new UseConsumptionOb(String(next.cost), null, null, false, false, false) : null, X, 438);
  }
}

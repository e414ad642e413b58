import { rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import type { FuwenSuitRow } from '../../data/player/runes';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { FuWenBagEquipRender, type RuneRecord } from './runeCells';

/** The entry that stands for a whole kind: of rank 4, for eight runes, before any awakening. */
export const kindsOfRunes = (): FuwenSuitRow[] => rowsOf(cm.fuwensuit).flatMap(kind => kind[4]?.[8]?.[0] ?? []);

const FuWenBookSkin = skin('FuWenBookSkin', {
  frame: 'dialog',
  title: '符石图鉴',
  w: 560,
  h: 460,
  parts: {
    list_kinds: { at: [20, 62], w: 84, h: 378, scroll: 'down', cell: FuWenBagEquipRender, layout: vertical({ gap: 4 }) },
    img_text: { at: [112, 62], source: 'ui:inset', w: 428, h: 378 },
    scro_text: { at: [128, 76], w: 400, h: 350 },
    group_text: { in: 'scro_text' },
    txt_suit: { in: 'group_text', w: 396, pitch: 23, size: 15, wrap: true },
  },
});

/** All suits of runes, kind by kind. */
export class FuWenBookDialog extends withSkin(PopUpBase, FuWenBookSkin) {
  protected override myCreated(): void {
    this.listen(this.list_kinds, 'change', () => this.showKind());

    this.hear(gd.player, { swords: this.closeUI });
  }
  override refr(): void {
    this.list_kinds.data = kindsOfRunes().map(({ item }): RuneRecord => ({ itemId: item }));
    this.list_kinds.selectedIndex = 0;
    this.showKind();
  }
  private showKind(): void {
    const { itemId } = (this.list_kinds.selectedItem ?? {}) as RuneRecord;
    this.txt_suit.html = itemId ? gd.player.getFuWenSuitTxtShow(itemId) : '';
    this.scro_text.scrollV = 0;
  }
}

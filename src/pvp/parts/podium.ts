import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import type { Dress } from '../../ui/figures/PersonFigure';
import '../../ui/figures/PersonFigure';

const CELL = { w: 196, gap: 8 } as const;

/** Somebody on a podium; without a dress only his name is there. */
export interface Winner {
  name: string;
  note?: string;
  dress?: Dress;
}
/** The best three beside each other, in places so high. */
export function podium(h: number) {
  class PodiumPlace extends withSkin(
    ItemRenderer<Winner>,
    skin(`PodiumPlace${h}Skin`, {
      w: CELL.w,
      h,
      parts: {
        model: { kind: 'person', w: CELL.w, h },
        img_rank: { at: [8, 8], w: 36, h: 36 },
        txt_name: { at: [0, h - 26], w: CELL.w, size: 15, align: 'center', stroke: 1.2 },
        txt_note: { at: [0, h - 28], w: CELL.w, size: 15, color: '#F4C566', align: 'center', stroke: 1.2 },
      },
    }),
  ) {
    protected override dataChanged(): void {
      this.img_rank.source = `rk_r${this.itemIndex + 1}`;
      this.txt_name.text = this.data?.name;
      this.txt_note.text = this.data?.note;
      this.txt_name.y = h - (this.data?.note ? 50 : 26);
      this.model.show(this.data?.dress);
    }
  }
  return { kind: 'list', cell: PodiumPlace, layout: horizontal({ gap: CELL.gap }) } as const satisfies Part;
}

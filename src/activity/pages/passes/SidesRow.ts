import { ItemRenderer } from '../../../engine/List';
import { horizontal } from '../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../engine/skin';
import { type PassRecord, SmallPassItem } from '../../../ui/item/ActivityMiling1Item';

/** A level with three sides. A tap on a reward that can be claimed claims. */
export interface SidesItem {
  text: string;
  isLit: boolean;
  sides: readonly (readonly PassRecord[])[];
  tap(side: number): void;
}

/** Where the sides begin. */
export const SIDES = [116, 280, 444] as const;
const side = (at: number) => ({ at: [SIDES[at]!, 9], w: 152, h: 48, sideways: true }) as const;
const cells = { cell: SmallPassItem, layout: horizontal({ gap: 4 }) } as const;
const sidesParts = {
  txt_level: { at: [14, 0], w: 96, h: 66, font: 'title', size: 17, color: '#FFF0C4', valign: 'middle' },
  scro_0: side(0),
  list_0: { in: 'scro_0', ...cells },
  scro_1: side(1),
  list_1: { in: 'scro_1', ...cells },
  scro_2: side(2),
  list_2: { in: 'scro_2', ...cells },
} as const satisfies Record<string, Part>;

export class SidesRow extends withSkin(
  ItemRenderer<SidesItem>,
  skin('PassSidesRowSkin', { frame: 'row', w: 604, h: 66, parts: sidesParts }),
) {
  private get lists() {
    return [this.list_0, this.list_1, this.list_2];
  }

  protected override createChildren(): void {
    for (const [at, list] of this.lists.entries()) list.on('itemTap', () => this.data?.tap(at));
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    this.txt_level.text = this.data.text;
    this.shining = this.data.isLit;
    for (const [at, list] of this.lists.entries()) list.data = this.data.sides[at] ?? [];
  }
}

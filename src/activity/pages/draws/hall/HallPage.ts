import type { Cell } from '../../../../config/cm';
import { gd } from '../../../../core/live';
import { tile } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { PAGE } from '../../head';
import { DrawPage, foot, stageParts } from '../DrawPage';
import { type Hidden, ShengdianbaoxiaIcon1 } from './HallCell';

const RULES = 50_015;
const CAPTION = 0xf1f1f1;
const TIME = 0x01f801;

/** A board of closed things, above it what is looked for, and at the foot what the next one costs. */
export const hallParts = {
  ...stageParts,
  img_sought: { source: 'ui:inset', at: [256, 12], w: 286, h: 78 },
  list: { kind: 'list', at: [27, 112], cell: ShengdianbaoxiaIcon1, layout: tile({ columns: 8, gap: 10, rowGap: 20 }) },
  lab_layer: { at: [18, 392], w: 90, h: 30, text: '当前层数', style: 'heading', valign: 'middle', stroke: 1.2 },
  lab_ceng: { at: [112, 390], w: 80, h: 32, size: 24, font: 'title', color: '#F4C566', valign: 'middle', stroke: 1.4 },
  btn_oneTurn: { ...foot(), look: 'main', text: '一键开启' },
} as const;

/** Layers of closed chests or cards. Something that the player has chosen lies in one of them and opens the next layer. */
export class HallPage extends withSkin(DrawPage, skin('HallPageSkin', { ...PAGE, parts: hallParts })) {
  protected override readonly timeLook = { days: Number.POSITIVE_INFINITY, captionColor: CAPTION, color: TIME };
  protected override readonly rules = () => RULES;

  protected override myCreated(): void {
    this.listen(this.list, 'itemTap', ({ item }) => this.touched(item));
    this.addAutoEventListener(() => this.openAll(), this.btn_oneTurn);

    this.hear(gd.bag, { items: this.updateCost });
  }

  protected touched(_one: Hidden): void {}
  protected openAll(): void {}
  /** What opening the next one costs. */
  protected get cost(): Cell {
    return undefined;
  }

  protected updateCost(): void {
    this.showCost(this.cost, 18, 434);
  }

  protected cellsAt(indices: readonly number[]): ShengdianbaoxiaIcon1[] {
    return (this.list.cells as ShengdianbaoxiaIcon1[]).filter(({ data }) => data && indices.includes(data.index));
  }
  protected clearEffects(): void {
    for (const cell of this.list.cells as ShengdianbaoxiaIcon1[]) cell.clearEffects();
  }
}

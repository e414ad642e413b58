import type { CellClass } from '../../../engine/List';
import { vertical } from '../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../engine/skin';
import { PopUpBase } from '../../../ui/PopUpBase';
import { RewardRow } from '../../../ui/RewardRow';

/** A window with rows as wide as a page, below a line that tells the time and a sum. */
export const ROWS = { frame: 'window', w: 636, h: 506 } as const;
export const rowsWindowParts = {
  txt_title: {},
  txt_time: { at: [28, 58], w: 330, h: 28, valign: 'middle' },
  txt_total: { at: [364, 58], w: 244, h: 28, align: 'right', valign: 'middle' },
  scro_list: { at: [16, 90], w: 604, h: 400 },
  list: { kind: 'list', in: 'scro_list', cell: RewardRow as CellClass, layout: vertical({ gap: 6 }), empty: '暂时没有奖励' },
} as const satisfies Record<string, Part>;

export class RowsWindow extends withSkin(PopUpBase, skin('RowsWindowSkin', { ...ROWS, parts: rowsWindowParts })) {
  protected override myCreated(): void {
    this.showRect();
  }
}

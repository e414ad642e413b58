import type { Cell } from '../../config/cm';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { BoxUtil } from '../../util/BoxUtil';
import { ink } from '../../util/logic/colours';
import type { CellRecord } from '../item/CellRecord';
import { BagEquipRender48 } from '../item/cells';

/** What a place in a ranking shows. */
export interface Place {
  place?: number;
  /** Nobody holds the place yet. */
  name?: string;
  server?: string;
  /** What he has reached. */
  value?: string | number;
  /** "id#count&…" */
  reward?: Cell;
  /** The same as cells. */
  goods?: readonly CellRecord[];
}

export const goodsOf = ({ reward, goods }: Place): readonly CellRecord[] => goods ?? BoxUtil.getItemOrBox(reward);

export const ROW = { w: 560, h: 58 } as const;
const MEDALS = 3;
const IVORY = 0xf4ead3;

const placeParts = {
  img_rank: { at: [20, 11], w: 36, h: 36 },
  txt_rank: { size: 17, font: 'title', align: 'center', valign: 'middle', at: [8, 0], w: 60, h: ROW.h },
  txt_name: { size: 16, at: [84, 0], w: 190, h: ROW.h, valign: 'middle', wrap: true, pitch: 20 },
  list_items: { at: [286, 5], cell: BagEquipRender48, layout: horizontal({ gap: 6 }) },
  txt_value: { size: 16, color: '#F4C566', align: 'right', valign: 'middle', at: [400, 0], w: 142, h: ROW.h },
} as const satisfies Record<string, Part>;

/** A place in a ranking: a medal for the first three, who holds it, what it pays and what he has reached. */
export class RankRow extends withSkin(ItemRenderer<Place>, skin('RankRowSkin', { frame: 'row', ...ROW, parts: placeParts })) {
  protected override dataChanged(): void {
    const { place, name, server, value = '' } = this.data;
    const hasMedal = !!place && place <= MEDALS;
    this.img_rank.source = hasMedal ? `rk_r${place}` : null;
    this.txt_rank.text = hasMedal ? '' : (place ?? '');
    this.txt_name.text = name ? [server, name].filter(Boolean).join('\n') : '虚位以待';
    this.txt_name.color = name ? IVORY : ink.plain;
    this.txt_value.text = value;
    this.list_items.data = goodsOf(this.data);
  }
}

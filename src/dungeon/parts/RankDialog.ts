import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import type { CellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender30 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';

const WIDTH = 560;
const ROW = 40;
const TOP = 94;

/** What a line of such a list tells. */
export interface RankLine {
  rank: number;
  name?: string;
  /** How far they came, and in how long. */
  layer?: string;
  time?: string;
  rewards?: readonly CellRecord[];
  own?: boolean;
}

const COLUMNS = { rank: [16, 44], name: [72, 150], layer: [232, 70], time: [310, 80], rewards: [400, 140] } as const;
const cell = ([x, w]: readonly [number, number]) =>
  ({ kind: 'label', at: [x, 0], w, h: ROW, valign: 'middle', align: 'center' }) as const satisfies Part;
const head = (column: readonly [number, number], text: string) =>
  ({ ...cell(column), text, at: [column[0] + 10, 64], h: 24, style: 'dim' }) as const satisfies Part;

/** The first three wear medals. */
class RankLineRender extends withSkin(
  ItemRenderer<RankLine>,
  skin('RankLineSkin', {
    frame: 'row',
    w: WIDTH - 20,
    h: ROW,
    parts: {
      img_rank: { at: [22, 4], w: 32, h: 32 },
      txt_rank: { ...cell(COLUMNS.rank), size: 17, font: 'title' },
      txt_name: { ...cell(COLUMNS.name), size: 16, color: '#F4EAD3' },
      txt_layer: { ...cell(COLUMNS.layer), size: 16, color: '#F4C566' },
      txt_time: cell(COLUMNS.time),
      list_rewards: { at: [COLUMNS.rewards[0], 5], cell: BagEquipRender30, layout: horizontal({ gap: 4 }) },
    },
  }),
) {
  protected override dataChanged(): void {
    const { rank, name, layer, time, rewards = [], own } = this.data;
    const hasMedal = rank <= 3;
    this.shining = !!own;
    this.img_rank.source = hasMedal ? `acti_rank${rank}` : null;
    this.txt_rank.text = hasMedal ? '' : rank;
    this.txt_name.text = name;
    this.txt_layer.text = layer;
    this.txt_time.text = time;
    this.list_rewards.data = [...rewards];
  }
}

/** A title and a close button, the heads of the columns, the list, and the own line below it. */
export const rankDialog = {
  frame: 'dialog',
  w: WIDTH,
  h: 460,
  parts: {
    txt_heads: head(COLUMNS.rank, '名次'),
    txt_name: head(COLUMNS.name, '玩家'),
    txt_layer: head(COLUMNS.layer, '层数'),
    txt_time: head(COLUMNS.time, '用时'),
    txt_rewards: head(COLUMNS.rewards, ''),
    scro_ranks: { at: [10, TOP], w: WIDTH - 20 },
    list_ranks: { in: 'scro_ranks', cell: RankLineRender, layout: vertical({ gap: 4 }), empty: '还没有人上榜' },
    list_own: { cell: RankLineRender },
  },
} as const;

/** Who came furthest, and the own place below the list when there is one. */
export class RankDialog extends withSkin(PopUpBase, skin('RankDialogSkin', rankDialog)) {
  /** `heights` of the list without and with the own line. */
  protected showRanks(lines: RankLine[], own: RankLine | undefined, heights: readonly [alone: number, above: number]): void {
    const height = heights[own ? 1 : 0];
    this.scro_ranks.height = height;
    this.list_ranks.data = lines;
    this.list_own.visible = !!own;
    this.list_own.setPosition(10, TOP + height + 8);
    this.list_own.data = own ? [{ ...own, own: true }] : [];
  }
}

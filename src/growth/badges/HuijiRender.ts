import type { Cell } from '../../config/cm';
import type { TitleStrengRow } from '../../config/rows';
import { gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';

declare module '../../config/rows' {
  /** A star of a badge. What its first row says holds for the badge. */
  interface TitleStrengRow {
    title: number;
    icon?: Cell;
    showCondition?: Cell;
    /** The condition of a step for the hero. */
    condition1?: Cell;
    attribute?: Cell;
    percentage?: Cell;
    /** `attribute` and `percentage` once the badge itself is owned. */
    attribute2?: Cell;
    percentage2?: Cell;
    /** "{0}" and "{1}" stand for two attributes of the role and what the badge adds to them. */
    showText?: string;
  }
}

export interface Badge {
  row: TitleStrengRow;
  body: number;
}

const SIZE = 80;
const SELECTION = 90;
const BADGE_ICON = 9;

const HuijiRenderSkin = skin('HuijiRenderSkin', {
  w: SIZE,
  h: SIZE,
  parts: {
    img_ground: { source: 'ui:cell.0', w: SIZE, h: SIZE },
    img_icon: { at: [12, 12], w: 56, h: 56 },
    img_select: { at: [(SIZE - SELECTION) / 2, (SIZE - SELECTION) / 2], source: 'sz_select', w: SELECTION, h: SELECTION, visible: false },
    img_dot: { at: [65, 15], source: 'h_hint', w: 12, h: 12 },
  },
});

/** A badge in the strip. */
export class HuijiRender extends withSkin(ItemRenderer<Badge>, HuijiRenderSkin) {
  protected override dataChanged(): void {
    this.img_icon.source = ResUrl.url(String(this.data?.row.icon ?? ''), BADGE_ICON);
    this.showHint();
  }
  showHint(): void {
    const { row, body } = this.data ?? {};
    this.img_dot.visible = !!row && gd.angler.checkOneHuiji(row.title, body ?? 1);
  }
  protected override selectedChanged(): void {
    this.img_select.visible = this.selected;
  }
}

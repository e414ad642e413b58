import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';

/** A group of bosses that a page shows one at a time. */
export interface BossGroup {
  label: string;
  isOpen: boolean;
  hasDot: boolean;
}

const TAB = { w: 106, h: 38 } as const;

/** The tab of a group of bosses. */
export class ShenXuanBossTop extends withSkin(
  ItemRenderer<BossGroup>,
  skin('ShenXuanBossTopSkin', {
    ...TAB,
    parts: {
      btn_tab: { kind: 'radio', look: 'topTabWide', ...TAB, touch: false },
      img_hint: { source: 'ui:dot', at: [TAB.w - 10, -2], w: 12, h: 12 },
    },
  }),
) {
  protected override dataChanged(): void {
    if (!this.data) return;
    this.btn_tab.label = this.data.label;
    this.btn_tab.enabled = this.data.isOpen;
    this.img_hint.visible = this.data.hasDot;
  }
  protected override selectedChanged(): void {
    this.btn_tab.selected = this.selected;
  }
}

/** The tabs side by side. */
export const bossGroups = { kind: 'list', cell: ShenXuanBossTop, layout: horizontal({ gap: 6 }) } as const satisfies Part;

import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';

/** A tab: its words, whether it can be chosen, and whether something waits there. */
export interface TabFacts {
  label: string;
  isOpen?: boolean;
  hasDot?: boolean;
}

/** Makes the cells of a list of tabs. */
export function tabCell<Row>(
  skinName: string,
  shape: { look: 'row' | 'topTabWide'; w: number; h: number },
  factsOf: (row: Row) => TabFacts,
): new () => ItemRenderer<Row> {
  const { look, w, h } = shape;
  const TabSkin = skin(skinName, {
    w,
    h,
    parts: {
      btn_tab: { look, w, h, touch: false },
      img_hint: { source: 'ui:dot', at: [w - 10, -2], w: 12, h: 12 },
    },
  });
  return class extends withSkin(ItemRenderer<Row>, TabSkin) {
    protected override createChildren(): void {
      super.createChildren();
      this.touchArea = true;
    }
    protected override dataChanged(): void {
      if (!this.data) return;
      const { label, isOpen = true, hasDot = false } = factsOf(this.data);
      this.btn_tab.label = label;
      this.btn_tab.enabled = isOpen;
      this.img_hint.visible = hasDot;
    }
    protected override selectedChanged(): void {
      this.btn_tab.selected = this.selected;
    }
  };
}

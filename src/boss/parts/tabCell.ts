import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';

interface TabShape {
  look: 'row' | 'topTabWide';
  w: number;
  h: number;
}

/** Makes the cells of a list of tabs: a name, and a dot where something waits. */
export function tabCell<Row>(
  skinName: string,
  shape: TabShape,
  nameOf: (row: Row) => string,
  hasDot: (row: Row) => boolean = () => false,
): new () => ItemRenderer<Row> {
  const { look, w, h } = shape;
  const TabSkin = skin(skinName, {
    w,
    h,
    parts: {
      btn: { kind: 'radio', look, w, h, touch: false },
      img_hint: { source: 'ui:dot', at: [w - 10, -2], w: 12, h: 12 },
    },
  });
  return class extends withSkin(ItemRenderer<Row>, TabSkin) {
    protected override createChildren(): void {
      super.createChildren();
      this.touchArea = true;
    }
    protected override dataChanged(): void {
      this.btn.label = this.data ? nameOf(this.data) : '';
      this.img_hint.visible = !!this.data && hasDot(this.data);
    }
    protected override selectedChanged(): void {
      this.btn.selected = this.selected;
    }
  };
}

import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { Scroller } from '../../engine/Scroller';
import { type Part, skin, withSkin } from '../../engine/skin';

/** A tab in a row of tabs, with a red dot when something waits behind it. */
export interface Tab {
  label: string;
  /** A word picture of the operator, which stands for the label. */
  picture?: string;
  value: number;
  hint?: boolean;
  /** Not yet to be chosen. */
  closed?: boolean;
}

const W = 116;
const H = 40;
const GAP = 6;
const TabSkin = skin('PageTabSkin', {
  w: W,
  h: H + 3,
  parts: {
    btn_tab: { look: 'row', at: [0, 3], w: W, h: H, touch: false },
    img_words: { at: [6, 5], w: W - 12, h: H - 4, touch: false },
    hint: { kind: 'image', source: 'h_hint', at: [W - 12, 0], w: 12, h: 12, touch: false },
  },
});

export class TabRender extends withSkin(ItemRenderer<Tab>, TabSkin) {
  override get staysWithRow(): boolean {
    return true;
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const picture = addresses.of(this.data.picture || '');
    this.img_words.source = picture;
    this.btn_tab.label = picture ? '' : this.data.label;
    this.hint.visible = this.data.hint === true;
    this.touchEnabled = this.btn_tab.enabled = !this.data.closed;
  }

  protected override selectedChanged(): void {
    this.btn_tab.selected = this.selected;
    if (this.selected) this.comeIntoView();
  }

  private comeIntoView(): void {
    const scroller = this.parent?.parent;
    if (!(scroller instanceof Scroller) || !scroller.horizontal) return;
    scroller.reveal(this.itemIndex * (W + GAP), W);
  }
}

/** Tabs below the head of a page; as many as there are, since they scroll. */
export const tabScroller = { kind: 'scroller', at: [0, 95], w: 604, h: H + 3, sideways: true } as const satisfies Part;
export const tabList = { kind: 'list', cell: TabRender, layout: horizontal({ gap: GAP }) } as const satisfies Part;

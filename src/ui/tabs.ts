import { RadioButton, type RadioGroup } from '../engine/Button';
import { Image } from '../engine/Image';
import { ItemRenderer, type List } from '../engine/List';
import { addresses } from '../engine/resources';
import { buttonLooks } from '../engine/theme';

/** One tab of a tabbed window. */
export interface TabRecord {
  /** Place in the strip, from 0. */
  index: number;
  group?: RadioGroup;
  /** The tab's index in the host's list of captions, or an activity id. */
  value?: number;
  isSelect?: boolean;
  enabled?: boolean;
  showDesc?: string;
  /** For guides. */
  name?: string;
  /** Closed tabs are grey; refusing their taps is the host's business. */
  open?: boolean;
  isHint?: boolean;
  /** Pictures of the tab, and of the chosen one. */
  image?: readonly [string, string];
  showKuafu?: boolean;
}

/** Earlier tabs lie over later ones, the chosen one over all. */
export function stackTabs(list: List<TabRecord>): void {
  const cells = [...list.cells].reverse() as TabCell[];
  list.drawOrder([...cells.filter(cell => !cell.radio.selected), ...cells.filter(cell => cell.radio.selected)]);
}

/** A cell of a tab strip: one radio button that follows its record. */
export class TabCell extends ItemRenderer<TabRecord> {
  readonly radio: RadioButton;
  /** The cell shows a tab with a caption, so that the host is asked for its red dot. */
  isPageBtn = false;

  constructor(look: string) {
    super();
    this.radio = this.addChild(new RadioButton({ look }));
  }

  override get staysWithRow(): boolean {
    return true;
  }

  protected override dataChanged(): void {
    const tab = this.data;
    const { radio } = this;
    if (!tab) return;
    if (tab.group) radio.group = tab.group;
    radio.value = tab.value ?? 0;
    radio.enabled = tab.enabled ?? true;
    radio.name = tab.name ?? '';
    radio.label = tab.showDesc ?? '';
    radio.selected = tab.isSelect ?? false;
    radio.touchEnabled = tab.showDesc !== '';
    radio.filter = tab.open === false ? 'grey' : null;
    this.isPageBtn = Boolean(tab.showDesc);
  }

  override dispose(): void {
    this.isPageBtn = false;
    super.dispose();
  }
}

/** The usual tab beside a window, with upright words. */
export class radioBottom extends TabCell {
  private dot: Image | null = null;

  constructor(look = 'tab') {
    super(look);
  }

  protected override dataChanged(): void {
    super.dataChanged();
    this.showPictures();
    if (this.data?.isHint && !this.dot) {
      this.dot = this.addChild(new Image('h_hint', 12, 12));
      this.dot.touchEnabled = false;
      this.dot.setPosition(this.radio.width - 10, -1);
    }
    if (this.dot) this.dot.visible = this.data?.isHint ?? false;
  }

  /** The operator's pictures stand for the words. */
  private showPictures(): void {
    const { image } = this.data ?? {};
    if (!image?.every(name => addresses.of(name))) return;
    this.radio.setPictures(...image);
    this.radio.label = '';
  }
}

/** A low tab has its words side by side. */
buttonLooks.lowTab = { ...buttonLooks.tab!, height: 46, lift: 4, text: { font: 'title', size: 16, exact: true } };

/** Its place in a column where there are many. */
export class LowTab extends radioBottom {
  constructor() {
    super('lowTab');
  }
}

/** The tab of rank lists. */
export class RankTabRender extends radioBottom {}

/** The tab of store windows, in a row at the top. */
export class RadioBtnTop extends TabCell {
  constructor() {
    super('topTab');
  }
}

/** The tab of a page that has tabs itself. */
export class TabRadioButton1 extends TabCell {
  private badge: Image | null = null;

  constructor() {
    super('row');
  }

  protected override dataChanged(): void {
    super.dataChanged();
    this.isPageBtn = Boolean(this.data?.image);
    if (this.data?.showKuafu) this.badge ??= this.addChild(Object.assign(new Image('kuafu'), { right: 0, y: -5, touchEnabled: false }));
    if (this.badge) this.badge.visible = this.data?.showKuafu ?? false;
  }
}

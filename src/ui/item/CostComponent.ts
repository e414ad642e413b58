import { Item } from '../../config/item';
import { splitCosts } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import type { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { textStyles } from '../../engine/theme';
import { Html } from '../../util/Html';
import { itemIcon, showItemTip, tellsAbout } from './itemTip';

const ICON = 26;
const GAP = 4;
/** A cost that is not shown at all. */
const HIDDEN = '空';

/** Fills a group of a window with what something costs, in one line, and answers whether the player has it. */
export class CostComponent {
  title = '消耗';
  private _items: number[] = [];
  private _counts: number[] = [];
  private _icons: Image[] = [];
  private _labels: Label[] = [];
  /** Where the next part goes. */
  private _left = 0;

  constructor(
    private readonly container: Group,
    /** `addAll`: bound and unbound items count together. */
    private readonly option: { addAll: boolean } = { addAll: true },
  ) {}

  /** Shows a cost "id#count&id#count". True when the player has all of it. */
  setCost(cost: string | number | null | undefined): boolean {
    return this.showAll(cost === HIDDEN ? null : splitCosts(cost));
  }

  private showAll(cost: readonly (readonly [itemId: number, count: number])[] | null): boolean {
    this.container.disposeChildren();
    this._left = 0;
    this._icons = [];
    this._labels = [];
    this._items = cost?.map(([itemId]) => itemId) ?? [];
    this._counts = cost?.map(([, count]) => count) ?? [];
    if (!cost) return true;
    if (cost.length === 0) {
      this.addTxt(`${this.title}：无`);
      return true;
    }
    this.addTxt(`${this.title}：`).color = '#9AA7A3';
    for (const [itemId, count] of cost) {
      const icon = this.container.addChild(new Image(itemIcon(itemId), ICON, ICON));
      icon.x = this._left;
      tellsAbout(icon, itemId);
      this._icons.push(icon);
      this._left += ICON + GAP;
      this._labels.push(this.addTxt(Html.costToWan(count)));
      this._left += 2 * GAP;
    }
    this.update();
    return this.satisfied();
  }

  /** A further text at the end of the line. */
  addTxt(text: string): Label {
    const label = this.container.addChild(new Label({ size: 15, valign: 'middle', ...textStyles['54'], text }));
    label.height = ICON;
    label.x = this._left;
    this._left += label.textWidth;
    return label;
  }

  private has(itemId: number, count: number): boolean {
    const held = gd.bag.getCount(itemId, this.option.addAll);
    return held > 0 && held >= count;
  }

  /** The bag has changed: what is short stays red. */
  update(): void {
    this._labels.forEach((label, i) => {
      label.color = this.has(this._items[i]!, this._counts[i]!) ? Html.New161 : Html.New165;
    });
  }

  /** Whether the player has everything; `tell` names the first item that is short. */
  satisfied(tell = false): boolean {
    const short = this._items.findIndex((itemId, i) => !this.has(itemId, this._counts[i]!));
    if (short >= 0 && tell) ncm.err(`${cm.item[this._items[short]!]?.[Item.name] ?? ''}不足`);
    return short < 0;
  }

  get empty(): boolean {
    return this._items.length === 0;
  }

  showTips(itemId: number, stageX: number, stageY: number): void {
    showItemTip(itemId, stageX, stageY);
  }
}

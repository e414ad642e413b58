import { Item } from '../../config/item';
import { splitCosts } from '../../config/split';
import { waysToGet } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import type { NewsId } from '../../core/Subject';
import { Button } from '../../engine/Button';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import type { TextRun } from '../../engine/text';
import { textStyles } from '../../engine/theme';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { heldOf } from './held';
import { iconOf, tellsAbout } from './itemTip';
import type { UseConsumptionOb } from './UseConsumptionOb';

const ICON = 30;
const ROW = 32;
const GAP = 6;
const CURRENCY = 1;
/** Where icon and amount stand when the entries form columns. */
const ICON_X = 40;

/** One cost: icon, owned and needed amount. Touching the icon tells what it is. */
class UseConsumptionRender extends Group {
  private readonly xh = this.addChild(new Label({ size: 13, color: '#9AA7A3', valign: 'middle' }));
  readonly icon = this.addChild(new Image(null, ICON, ICON));
  private readonly flag = this.addChild(new Image(null, 26, 14));
  private readonly detail = this.addChild(new Label({ size: 15, valign: 'middle' }));

  constructor(itemId: number, count: number, ob: UseConsumptionOb, caption: string) {
    super();
    const row = cm.item[itemId];
    const style = ob.fontStyle === null ? {} : (textStyles[String(ob.fontStyle)] ?? {});
    this.xh.style(style).text = caption;
    this.xh.height = ROW;
    if (!row) return;
    const needed = count * ob.beishu;
    const owned = heldOf(itemId);
    const color = needed <= owned ? Html.New161 : Html.New165;
    const amount: TextRun[] = [{ text: Html.costToWan(needed), color }];
    if (!ob.isNeed && (ob.needShowAll || row[Item.bigType] !== CURRENCY)) {
      amount[0].text = Html.numToWan(owned);
      amount.push({ text: `/${Html.costToWan(needed)}` });
    }
    this.icon.source = row[Item.bigType] === CURRENCY ? CommonUtils.getMoneyIcon(itemId) : iconOf(row);
    this.icon.setPosition(ob.row ? ICON_X : this.xh.textWidth + 2, 1);
    tellsAbout(this.icon, itemId);
    this.detail.style(style).runs = amount;
    this.detail.height = ROW;
    this.detail.x = this.icon.x + ICON + 6;
    if (ob.showFlag && row[Item.badges]) {
      this.flag.source = ResUrl.url(String(row[Item.badges]), 67);
      this.flag.setPosition(this.icon.x + (ICON - 26) / 2, 0);
    }
    if (!ob.addbol) return;
    const add = this.addChild(new Button({ look: 'plus', w: 26, h: 26 }));
    add.setPosition(this.detail.x + this.detail.textWidth + 15, 3);
    add.on('tap', () => waysToGet.open(null, itemId));
  }
}

/** The cost line beside an action: "消耗：", then each item with what the player has and needs. */
export class UseConsumption extends Group {
  private _data: UseConsumptionOb | null = null;
  private shown = '';

  get data(): UseConsumptionOb | null {
    return this._data;
  }
  set data(ob: UseConsumptionOb | null) {
    this._data = ob;
    this.reSetX();
  }

  protected override onAdded(): void {
    super.onAdded();
    gd.bag.addObserver(this);
    this.reSetX();
  }
  protected override onRemoved(): void {
    super.onRemoved();
    gd.bag.removeObserver(this);
  }
  /** The bag has changed: what the player gets meanwhile counts at once. */
  update(id: NewsId): void {
    if (id === 'items' || id === 'money') this.reSetX();
  }

  /** The icon of the first entry, for whoever puts something else in its place. */
  get firstIcon(): Image | undefined {
    return (this.children[0] as UseConsumptionRender | undefined)?.icon;
  }

  /** Lays the entries out again when an amount has changed. Otherwise they stay: a finger may be on one. */
  reSetX(): void {
    const ob = this._data;
    const costs = ob ? splitCosts(String(ob.cost).replaceAll('|', '&')) : [];
    const shown = JSON.stringify([ob, ...costs.map(([itemId]) => heldOf(itemId))]);
    if (shown === this.shown) return;
    this.shown = shown;
    this.disposeChildren();
    if (!ob) return;
    let x = 0;
    costs.forEach(([itemId, count], i) => {
      const caption = i > 0 && !ob.row ? '' : (ob.costStr ?? '消耗：');
      const entry = this.addChild(new UseConsumptionRender(itemId, count, ob, caption));
      entry.setPosition(ob.row ? 0 : x, ob.row ? i * ROW : 0);
      x += entry.width + 12 + ob.itemInterval;
    });
    if (!ob.row) this.fit();
  }

  /** Large amounts need more room than there is before the next button: the line becomes smaller. */
  private fit(): void {
    const { parent, x, y } = this;
    if (!parent) return;
    parent.arrange();
    const beside = parent.children.filter(
      one => one instanceof Button && one.visible && one.x > x + ICON && one.y < y + ROW && one.y + one.height > y,
    );
    const edge = Math.min(parent.askedWidth || Number.POSITIVE_INFINITY, ...beside.map(one => one.x));
    const scale = Math.min(1, (edge - x - GAP) / this.width);
    for (const entry of this.children) {
      entry.scaleX = entry.scaleY = scale;
      entry.setPosition(entry.x * scale, ((1 - scale) * ROW) / 2);
    }
  }
}

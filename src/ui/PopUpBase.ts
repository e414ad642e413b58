import { Capability } from '../core/Capability';
import { wardrobe } from '../core/doors';
import { keyboard } from '../core/keyboard';
import { mStage } from '../core/live';
import { js_gameVars } from '../core/settings';
import { Button } from '../engine/Button';
import type { DisplayObject } from '../engine/DisplayObject';
import { Group } from '../engine/Group';
import { Input } from '../engine/Input';
import { List } from '../engine/List';
import { tile } from '../engine/layouts';
import { Scroller } from '../engine/Scroller';
import { Rect } from '../engine/Shape';
import { ease, tween } from '../engine/tween';
import type { TabCell, TabRecord } from './tabs';
import { radioBottom, stackTabs } from './tabs';
import { UIBase } from './UIBase';

/** Leaves 38 pixels of each tab: its caption and most of its red dot can be seen. */
const CLOSEST = -54;

/** Growing into its place takes so long. */
const OPENS = 180;

const half = (room: number): number => Math.trunc(room) >> 1;

/** A framed window in the middle of the stage, with a close button, and a backdrop or tabs where it wants them. */
export class PopUpBase extends UIBase {
  /** Whether the home screen's bottom bar may close this window. */
  useHomeUIDownClose = true;
  $useCloseButton = false;
  comVerticalGap = -14;
  /** The cell class of the tabs; none means the usual side tab. */
  tabButtonRender: (new () => TabCell) | null = null;
  protected _rect: Rect | null = null;
  scro: Scroller | null = null;
  page_list: List<TabRecord> | null = null;

  protected override setOther(): void {
    const close = this.getChildByName('btn_close');
    if (close instanceof Button) close.on('tap', () => this.closeUI());
    super.setOther();
    // It is seen once it is filled: else it flashes up before it grows into its place.
    if (!this.disposed) this.view.visible = false;
  }

  /** The window grows into its place; everything can be pressed meanwhile. */
  protected override $createAction(): void {
    this.alpha = 0.2;
    this.zoom = 0.9;
    tween<UIBase>(this).to({ alpha: 1 }, 80, ease.quad.out);
    tween<UIBase>(this).to({ zoom: 1 }, OPENS, ease.back.out);
    if (!this.numberField) return;
    const focus = () => mStage.typing || this.numberField?.setFocus(true);
    this.after(0, focus); // once it is filled
    this.after(OPENS, () => this.numberField?.place());
    this.on('tap', focus, this);
  }
  /** The field of a desktop's dialog in which the player types how many: it has the cursor whenever nothing else has it. */
  private get numberField(): Input | undefined {
    return !Capability.mobileUI && this.framed === 'dialog' ? partIn(this, isNumber) : undefined;
  }

  override onResize(width: number, height: number): void {
    let x = half(width - this.width);
    let y = half(height - this.height);
    super.onResize(width, height);
    const { menuBtnBottom = 0 } = js_gameVars;
    if (js_gameVars.isWX) {
      if (y <= menuBtnBottom && menuBtnBottom + 10 + this.height < height) y = menuBtnBottom + 10;
    } else if (isQuickGame()) {
      y += 35;
      x -= 25;
    }
    this.setPosition(x, y);
    this._rect?.setSize(width, height).setPosition(-x, -y);
  }

  /**
   * Enter presses the lit button of a dialog. Elsewhere it is for the page in which the player types: it presses what that page names, and
   * leads back to the field later. Windows without a field have no use for it: false.
   */
  pressMain(typed = false): boolean {
    const isDialog = this.framed === 'dialog';
    if (!isDialog && !typed) {
      const field = partIn(this, wasUsed);
      return !!field && keyboard.tap(field, () => field.setFocus());
    }
    const { main = partIn(this, hasMain)?.main ?? (isDialog ? partIn(this, isLit) : undefined) } = this;
    if (main) keyboard.tap(main);
    else if (typed) keyboard.tap(this, () => {}); // a second one out of habit belongs to it
    return true;
  }

  /** Who is asked for a number means that with each key: true for all of them. */
  typeCount(key: string): boolean {
    const { numberField: field } = this;
    if (field && /^\d$/.test(key)) field.type(key);
    return !!field;
  }

  /** Darkens what lies behind the window and keeps touches from it. */
  showRect(): void {
    this._rect ??= this.addChildAt(new Rect(mStage.stageWidth, mStage.stageHeight, 0x060a0d, 0.5), 0);
    this._rect.setPosition(-this.x, -this.y);
  }

  hideRect(): void {
    if (this._rect) this._rect.visible = false;
  }

  /** Builds the tab buttons: 0 a column on the right, 1 on the left, 2 a row at the top. */
  createRadio(records: TabRecord[], mode = 0): List<TabRecord> {
    this.scro?.dispose();
    const Cell = this.tabButtonRender ?? radioBottom;
    const layouts = [
      tile({ columns: 1, rowGap: this.tabGap(records.length), columnWidth: 53, rowHeight: 92 }),
      tile({ columns: 1, rowGap: 3 }),
      tile({ rows: 1, gap: 2 }),
    ];
    const list = new List<TabRecord>(Cell as never, layouts[mode] ?? layouts[2]);
    list.selectable = false;
    list.data = records;
    list.on('drawn', () => stackTabs(list));
    const scro = new Scroller(list);
    scro.vertical = mode < 2;
    scro.horizontal = mode >= 2;
    if (mode === 0) scro.setPosition(this.width - 46, 65).setSize(57, this.height - 70);
    else if (mode === 1) scro.setPosition(-111, 70).setSize(111, this.height - 80);
    else scro.setPosition(10, 70).setSize(728, 44);
    this.page_list = list;
    this.scro = this.addChild(scro);
    return list;
  }

  /** The costume window lets many tabs overlap, as far as each can still be read and pressed. */
  private tabGap(count: number): number {
    if (this.uiType !== wardrobe.type || count < 5) return this.comVerticalGap;
    return count >= 10 ? Math.max(CLOSEST, -24 - 5 * (count - 5)) : count >= 8 ? -43 : -22 - 8 * (count - 5);
  }
}

declare module '../core/settings' {
  interface StartSettings {
    /** Mini-game host: where its menu button ends. */
    menuBtnBottom?: number;
  }
}

/** Quick games of the phone makers keep a corner for themselves. */
export const isQuickGame = (): boolean =>
  Boolean(js_gameVars.isVIVO || js_gameVars.isOPPO || js_gameVars.isXIAOMI || js_gameVars.isHUAWEI || js_gameVars.isRONGYAO);

const isLit = (part: DisplayObject): part is Button => part instanceof Button && part.isMain && part.enabled;
const hasMain = (part: DisplayObject): part is UIBase => part instanceof UIBase && !!part.main;
const wasUsed = (part: DisplayObject): part is Input => part instanceof Input && part.wasUsed;
const isNumber = (part: DisplayObject): part is Input => part instanceof Input && part.isNumber;

/** The first part of a kind that can be seen. */
function partIn<Kind extends DisplayObject>(group: Group, fits: (part: DisplayObject) => part is Kind): Kind | undefined {
  for (const one of group.children) {
    if (!one.visible) continue;
    const found = fits(one) ? one : one instanceof Group ? partIn(one, fits) : undefined;
    if (found) return found;
  }
  return undefined;
}

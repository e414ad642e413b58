import { tips } from '../../core/live';
import type { Button } from '../../engine/Button';
import type { Touch } from '../../engine/events';
import { TitleModel } from '../../net/modules/TitleModel';
import { TipBase } from '../TipBase';
import { type ActionList, actionButtons } from './actionButtons';

/** What is done with the chosen title slot. */
interface SlotChange {
  type: 'changeTitle';
  /** The slot in which the title is worn already. */
  titleOldIndex?: number;
  titleId?: number;
}

/** What the list offers: a label and a skin for each button. */
export class Cos_selectData implements ActionList {
  isOnline = true;
  p?: { x: number; y: number };
  otherData?: SlotChange;
  uid?: unknown;

  constructor(
    readonly btnNames: readonly string[],
    readonly btnSkinName: readonly string[] = [],
  ) {}
}

/** A small column of buttons that offers the slots for a title. A touch anywhere else closes it. */
export class Cos_SelectListTips extends TipBase {
  override readonly isMenu = true;
  /** Chosen last: a second touch on it does nothing. */
  private oldClickBtn: Button | null = null;

  protected override draw(): void {
    const list = this.data as Cos_selectData;
    this.touchChildren = true;
    this.oldClickBtn = null;
    for (const button of actionButtons(list, this.clickHandler.bind(this))) this.addChild(button);
    if (list.p) ({ x: this.showX, y: this.showY } = list.p);
  }

  override updatePosition(width: number, height: number): void {
    const within = (value: number, most: number) => Math.max(0, Math.min(value, most));
    this.setPosition(within(this.showX, width - this.width - 20), within(this.showY, height - this.height));
  }

  private clickHandler(button: Button, touch: Touch): void {
    touch.stop();
    if (button === this.oldClickBtn) return;
    this.oldClickBtn = button;
    const { otherData } = this.data as Cos_selectData;
    tips.closeTip();
    if (otherData?.type !== 'changeTitle') return;
    const slot = Number(button.label[2]);
    const { titleOldIndex, titleId } = otherData;
    if (titleOldIndex) TitleModel.ins().send15(titleOldIndex, slot);
    else TitleModel.ins().send20(slot, titleId ?? 0);
  }

  override clear(): void {
    this.disposeChildren();
  }
}

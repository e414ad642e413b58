import type { HandledStack } from '../core/doors';
import { itemHandling } from '../core/doors';
import { gd } from '../core/live';
import { skin, withSkin } from '../engine/skin';
import type { Long } from '../net/Long';
import { BagModel } from '../net/modules/BagModel';
import { HuntModel } from '../net/modules/HuntModel';
import { MapModel } from '../net/modules/MapModel';
import { PopUpBase } from '../ui/PopUpBase';
import { Handling } from './store/sideBags';

const BagItemHandldeDialogSkin = skin('BagItemHandldeDialogSkin', {
  frame: 'dialog',
  title: '数量',
  w: 360,
  parts: {
    txt_0: { align: 'center', w: 328 },
    txt_input: { kind: 'input', digits: true, w: 140, h: 38, align: 'center' },
    btn_max: { text: '最大', look: 'quiet', w: 84 },
    btn_cancel: { text: '取 消', look: 'quiet', w: 132 },
    btn_agree: { text: '确 定', look: 'main', w: 132 },
  },
  rows: `txt_0
         ~ txt_input btn_max ~
         btn_cancel ~ btn_agree`,
});

/** The warehouse of the hunts for special treasures. */
const FINDS = 2;

interface Operation {
  button: string;
  prompt: string;
  /** The field starts with the whole stack. */
  all?: boolean;
  send(lid: Long, cell: number | null, count: number, itemId: number): void;
}

const operations: Record<number, Operation> = {
  [Handling.store]: {
    button: '存仓库',
    prompt: '请输入存入道具的数量',
    all: true,
    send(lid, cell, count) {
      gd.bag.updatecck(lid);
      BagModel.ins().send25(lid, cell, count);
    },
  },
  [Handling.takeOut]: {
    button: '取 出',
    prompt: '请输入取出道具的数量',
    all: true,
    send: (lid, cell, count) => BagModel.ins().send24(lid, cell, count),
  },
  [Handling.discard]: {
    button: '丢 弃',
    prompt: '请输入丢弃道具的数量',
    send(lid, _cell, count) {
      gd.bag.updatecck(lid);
      MapModel.ins().send46(lid, count);
    },
  },
  [Handling.takeFind]: {
    button: '取 出',
    prompt: '',
    send: (lid, _cell, count, itemId) => HuntModel.ins().send6(FINDS, lid, itemId, count, 0),
  },
  [Handling.devour]: { button: '确 定', prompt: '请输入吞噬道具的数量', send() {} },
  [Handling.trade]: {
    button: '交 易',
    prompt: '请输入交易道具的数量',
    all: true,
    send: (lid, _cell, count, itemId) => gd.bag.offerMore(lid, itemId, count),
  },
};

/** Asks how many pieces of a stack to store, take out, drop or trade. */
export class BagItemHandldeDialog extends withSkin(PopUpBase, BagItemHandldeDialogSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_cancel);
    this.addAutoEventListener(this.agree, this.btn_agree);
    this.addAutoEventListener(() => this.setCount(this.maxNum), this.btn_max);
    this.listen(this.txt_input, 'blur', () => this.countChange());
  }

  private get operation(): Operation | undefined {
    return operations[itemHandling.toldTo(this)[0] ?? 0];
  }
  private get stack(): HandledStack {
    return itemHandling.toldTo(this)[1]!;
  }
  /** Some of what lies in the bag may have been used since the dialog opened. */
  private get maxNum(): number {
    const [, lid, , count] = this.stack;
    return Math.min(count, gd.bag.bagDic[lid.toString()]?.count ?? count);
  }

  override refr(): void {
    this.showRect();
    const { operation } = this;
    if (!operation) return;
    this.txt_0.text = operation.prompt;
    this.btn_agree.label = operation.button;
    this.txt_input.text = operation.all ? this.maxNum : '';
  }

  private setCount(count: number): void {
    this.txt_input.text = count;
  }
  /** Keeps the count between one and the whole stack. */
  private countChange(): void {
    if (this.txt_input.text !== '') this.setCount(Math.min(this.maxNum, Math.max(1, this.txt_input.numberOr(1))));
  }

  private agree(): void {
    const [itemId, lid, cell] = this.stack;
    const count = Math.min(this.maxNum, this.txt_input.numberOr(0));
    if (count > 0) this.operation?.send(lid, cell, count, itemId);
    this.closeUI();
  }
}

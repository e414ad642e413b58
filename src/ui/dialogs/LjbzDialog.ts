import { gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { skin, withSkin } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import type { Long } from '../../net/Long';
import { HuntModel } from '../../net/modules/HuntModel';
import { helpKey, offerHelp } from '../help';
import type { BagEquipRender } from '../item/BagEquipRender';
import { cellRecord } from '../item/CellRecord';
import { costLine } from '../item/UseConsumptionOb';
import { UIEffect } from '../marks';
import { PopUpBase } from '../PopUpBase';

export interface Prize {
  /** The item. */
  cfgId: number;
  count: number;
  /** The player has won it. */
  hasTake: boolean;
}

declare module '../../activity/XunBaoData' {
  interface XunBaoData {
    /** What the request for a draw sends back, what it costs, and the twelve prizes. */
    itemId?: Long;
    itemCost?: readonly { itemId: number; count: number }[];
    liujinArr?: readonly Prize[];
    /** The wheel stops at once. */
    isJump?: boolean;
  }
}

const PRIZES = 12;
const CELL = 64;
/** The cells stand on the edge of a field of five by three, clockwise from the upper left corner. */
const PLACES = Array.from({ length: PRIZES }, (_, i): [number, number] => {
  const column = i < 5 ? i : i < 7 ? 4 : i < 11 ? 10 - i : 0;
  const row = i < 5 ? 0 : i < 7 ? i - 4 : i < 11 ? 2 : 1;
  return [34 + column * 82, 72 + row * 76];
});
const prize = (i: number) => ({ kind: 'item', at: PLACES[i]! }) as const;
const stamp = (i: number) => ({ source: 'ui:seal', at: [PLACES[i]![0] - 4, PLACES[i]![1] + 17], w: 68, h: 28, touch: false }) as const;

const LjbzSkin = skin('LjbzDialogSkin', {
  frame: 'dialog',
  title: '流金宝藏',
  w: 460,
  h: 410,
  parts: {
    img_light: { source: 'ui:lampGlow', at: [110, 130], w: 240, h: 110, touch: false },
    item0: prize(0),
    item1: prize(1),
    item2: prize(2),
    item3: prize(3),
    item4: prize(4),
    item5: prize(5),
    item6: prize(6),
    item7: prize(7),
    item8: prize(8),
    item9: prize(9),
    item10: prize(10),
    item11: prize(11),
    img_ylq0: stamp(0),
    img_ylq1: stamp(1),
    img_ylq2: stamp(2),
    img_ylq3: stamp(3),
    img_ylq4: stamp(4),
    img_ylq5: stamp(5),
    img_ylq6: stamp(6),
    img_ylq7: stamp(7),
    img_ylq8: stamp(8),
    img_ylq9: stamp(9),
    img_ylq10: stamp(10),
    img_ylq11: stamp(11),
    img_select: { source: 'ui:select', w: CELL, h: CELL, visible: false, touch: false },
    btn_auto: { kind: 'toggle', look: 'check', at: [24, 324], text: '跳过动画' },
    btn_desc: { ...helpKey, right: 40, top: 3 },
    btn_cj: { right: 24, bottom: 22, text: '抽取', look: 'main', w: 150 },
  },
});

const HELP = 6041;
const SLOW = 200;
const FAST = 50;
/** Milliseconds of moves after which the light runs fast, and slow again until it stops. The tick that changes its pace moves nothing. */
const SPEED_UP = 600;
const SLOW_DOWN = 2300;
const Pace = { start: 0, fast: 1, end: 2 } as const;

/** Twelve prizes, one for each draw: a light runs round them and stops on the one that was won. */
export class LjbzDialog extends withSkin(PopUpBase, LjbzSkin) {
  /** The prizes as they are shown: a draw changes them once the light has stopped. */
  private liujInfo: readonly Prize[] = [];
  private isMoving = false;
  private index = 0;
  private moveTime = 0;
  private pace: number = Pace.start;
  private timer = 0;

  private part<T>(name: 'item' | 'img_ylq', i: number): T {
    return (this as unknown as Record<string, T>)[name + i]!;
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.isMoving || HuntModel.ins().send36(gd.xunbao.itemId!), this.btn_cj);
    offerHelp(this, this.btn_desc, HELP);
    this.listen(this.btn_auto, 'change', on => {
      gd.xunbao.isJump = Boolean(on);
    });
    for (let i = 0; i < PRIZES; i++) this.part<LjbzDialog['img_ylq0']>('img_ylq', i).caption = '已领取';

    this.hear(gd.bag, { items: this.updateCost });
    this.hear(gd.xunbao, { prizes: this.drawn });
  }

  override refr(): void {
    this.btn_auto.selected = gd.xunbao.isJump ?? false;
    if (gd.xunbao.isJump || this.liujInfo.length === 0) this.takeOver();
  }

  /** Shows the prizes as the store has them. */
  private takeOver(): void {
    this.liujInfo = gd.xunbao.liujinArr ?? [];
    this.updateView();
  }

  private updateView(): void {
    if (this.liujInfo.length === 0) return;
    this.liujInfo.forEach(({ cfgId, count, hasTake }, i) => {
      this.part<BagEquipRender>('item', i).data = { ...cellRecord(cfgId, count), noHave: hasTake };
      this.part<LjbzDialog['img_ylq0']>('img_ylq', i).visible = hasTake;
    });
    this.updateCost();
    this.btn_cj.enabled = !this.over;
  }
  /** There is nothing left to draw. */
  private get over(): boolean {
    return this.liujInfo.every(one => one.hasTake);
  }

  private updateCost(): void {
    const cost = (!this.over && gd.xunbao.itemCost) || [];
    this.clearUseConsumption();
    if (cost.length > 0) {
      const text = cost.map(({ itemId, count }) => `${itemId}#${count}`).join('&');
      this.addUseConsumption(costLine(text, { priceOnly: true }), 200, 310, true);
    }
    const paid = cost.length > 0 && cost.every(({ itemId, count }) => gd.bag.getCount(itemId, true) >= count);
    this.updateUIEff(this.btn_cj, paid ? UIEffect.BUTTON_EFF_RED : null);
  }

  /** The zone told of new prizes: the light runs to the one that was won. Without one there is nothing to run to. */
  private drawn(): void {
    const prizes = gd.xunbao.liujinArr ?? [];
    const won = this.liujInfo.findIndex((old, i) => old.cfgId === prizes[i]?.cfgId && !old.hasTake && prizes[i].hasTake);
    if (gd.xunbao.isJump || won < 0) return this.takeOver();
    this.liujInfo = prizes;
    this.isMoving = true;
    this.index = 0;
    this.moveTime = 0;
    this.pace = Pace.start;
    this.img_select.visible = true;
    this.img_select.alpha = 1;
    stopTweens(this.img_select);
    clock.cancel(this.timer);
    this.timer = this.after(SLOW, () => this.step(won));
  }

  private step(won: number): void {
    if (this.pace === Pace.end && this.index % PRIZES === (won + 1) % PRIZES) return this.blink();
    const reached = this.moveTime >= SLOW_DOWN ? Pace.end : this.moveTime >= SPEED_UP ? Pace.fast : Pace.start;
    const changes = reached !== this.pace;
    this.pace = reached;
    const pause = reached === Pace.fast ? FAST : SLOW;
    this.timer = this.after(pause, () => this.step(won));
    if (changes) return;
    const { x, y } = this.part<BagEquipRender>('item', this.index % PRIZES);
    this.img_select.setPosition(x - 2, y - 2);
    this.index++;
    this.moveTime += pause;
  }

  /** The light blinks four times on the prize. */
  private blink(): void {
    const light = tween(this.img_select);
    for (let i = 0; i < 4; i++) {
      light.to({ alpha: 0 }, 300).to({ alpha: 1 }, 300);
      if (i < 3) light.wait(300);
    }
    light.call(() => {
      this.img_select.visible = false;
      this.isMoving = false;
      this.updateView();
    });
  }
}

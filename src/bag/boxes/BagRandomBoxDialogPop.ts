import { randomBox } from '../../core/doors';
import { gd, ncm } from '../../core/live';
import { present } from '../../core/present';
import { js_gameVars } from '../../core/settings';
import { ring } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagModel } from '../../net/modules/BagModel';
import { ChatModel } from '../../net/modules/ChatModel';
import type { In } from '../../net/records';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { PopUpBase } from '../../ui/PopUpBase';
import { ink } from '../../util/logic/colours';

const STAGE = { w: 520, h: 400 };

const RandomBoxSkin = skin('BagRandomBoxDialogPopSkin', {
  frame: 'dialog',
  title: '开启宝箱',
  w: STAGE.w + 40,
  h: STAGE.h + 140,
  parts: {
    img_stage: { source: 'ui:stage:open-treasure-chest', at: [20, 62], w: STAGE.w, h: STAGE.h, touch: false },
    list_reward: { at: [20, 62], w: STAGE.w, h: STAGE.h, cell: BagEquipRender, layout: ring(164, { flat: 0.94 }) },
    txt_odds: { at: [0, -44], w: STAGE.w + 40, align: 'center', text: '此宝箱中所有道具等概率', visible: false },
    img_select: { source: 'ui:select', w: 66, h: 66, visible: false, touch: false },
    item: { kind: 'item', at: [20 + STAGE.w / 2 - 45, 62 + STAGE.h / 2 - 45] },
    checkbox: { kind: 'toggle', look: 'check', left: 24, bottom: 44, text: '跳过动画' },
    check_auto: { left: 24, bottom: 16, text: '自动开启' },
    btn_get: { text: '收 下', look: 'quiet', right: 176, bottom: 20, w: 132 },
    btn_open: { text: '开启下个', look: 'main', right: 24, bottom: 20, w: 144 },
  },
});
const STEP = 100;
const AUTO_STEP = 300;
const ROUNDS = 2;

/** Opens boxes: a light runs round what a box can hold and stops on what it held. */
export class BagRandomBoxDialogPop extends withSkin(PopUpBase, RandomBoxSkin) {
  /** The place of what the box held, until it has been shown. */
  private targetIndex: number | null = null;
  private announceId = 0;
  private cfgId = 0;
  private running = 0;

  protected override myCreated(): void {
    this.list_reward.selectable = false;
    this.item.scale = 1.5;
    this.listen(this.checkbox, 'change', skips => {
      gd.bag.bagRandomBoxShowEff = !skips;
      this.showAuto();
    });
    this.addAutoEventListener(this.checkNext, this.btn_open);
    this.addAutoEventListener(() => this.closeUI(), this.btn_get);
    this.every(AUTO_STEP, () => this.check_auto.selected && this.targetIndex === null && this.checkNext());

    this.hear(gd.bag, { box: (data: In<10041>) => this.take(data) });
  }

  override refr(): void {
    this.checkbox.selected = !gd.bag.bagRandomBoxShowEff;
    this.showAuto();
    this.txt_odds.visible = !!js_gameVars.isHUAWEI;
    this.txt_odds.color = ink.plain;
    this.take(randomBox.neededBy(this));
  }

  override newDay(): void {} // the box that is shown was opened only once

  /** Only who doesn't want to watch can let the boxes open by themselves. */
  private showAuto(): void {
    this.check_auto.visible = !gd.bag.bagRandomBoxShowEff;
    if (!this.check_auto.visible) this.check_auto.selected = false;
  }

  private take({ announceId, cfgId, index, itemList }: In<10041>): void {
    const rewards = present(itemList);
    this.report();
    Object.assign(this, { announceId, cfgId });
    this.targetIndex = Math.min(index, rewards.length - 1);
    this.list_reward.data = rewards.map(({ itemId, count }) => cellRecord(itemId, Number(count)));
    this.item.data = undefined;
    this.doTween();
  }

  /** The light runs some rounds and slows down nowhere: a tap on the next box must not have to wait. */
  private doTween(): void {
    const target = this.targetIndex!;
    this.btn_open.enabled = false;
    const count = this.list_reward.data.length;
    let left = gd.bag.bagRandomBoxShowEff ? ROUNDS * count + target : 0;
    const run = ++this.running;
    const step = (): void => {
      if (run !== this.running) return;
      this.light((target - left + count * (ROUNDS + 1)) % count);
      if (left-- > 0) this.after(STEP, step);
      else this.endEff(target);
    };
    step();
  }
  private light(place: number): void {
    const cell = this.list_reward.cells[place];
    if (!cell) return;
    this.img_select.visible = true;
    this.img_select.setPosition(this.list_reward.x + cell.x - 3, this.list_reward.y + cell.y - 3);
  }

  private endEff(target: number): void {
    const cell = this.list_reward.cells[target] as BagEquipRender | undefined;
    this.report();
    this.item.data = cell?.data && { ...cell.data, hidebg: true };
    cell?.addCircleEff();
    this.img_select.visible = false;
    this.btn_open.enabled = true;
  }

  /** The zone hears of what the box held once, also when nobody waits for the light. */
  private report(): void {
    const itemId = this.list_reward.data.items[this.targetIndex ?? -1]?.itemId;
    this.targetIndex = null;
    if (!itemId) return;
    ChatModel.ins().send14(this.announceId, itemId, this.cfgId);
    BagModel.ins().send46();
  }
  override dispose(): void {
    this.report();
    super.dispose();
  }

  /** The next box of the same kind: others are the player's to open. */
  private checkNext(): void {
    const box = gd.bag.itemList.find(({ itemId }) => itemId === gd.bag.lastBox);
    if (box) return gd.bag.sendReqUseItem(1, box.itemId, 0, box.lid, true);
    this.check_auto.selected = false;
    ncm.err('没有更多宝箱了');
  }
}

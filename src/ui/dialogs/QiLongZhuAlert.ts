import { Capability } from '../../core/Capability';
import { cm, gd, tips } from '../../core/live';
import { EquipGridData } from '../../data/EquipGridData';
import { clock } from '../../engine/clock';
import type { Touch } from '../../engine/events';
import { skin, withSkin } from '../../engine/skin';
import { EquipModel } from '../../net/modules/EquipModel';
import { Logic } from '../../util/Logic';
import { DragManager } from '../DragManager';
import type { BagEquipRender } from '../item/BagEquipRender';
import { PopUpBase } from '../PopUpBase';

/** Seven places around the lamp, the first at the top. */
const PLACES = Array.from({ length: 7 }, (_, i): [number, number] => {
  const turn = (i / 7) * 2 * Math.PI;
  return [Math.round(210 + 138 * Math.sin(turn) - 30), Math.round(226 - 126 * Math.cos(turn) - 30)];
});
const cell = (i: number) => ({ kind: 'item', at: PLACES[i]! }) as const;

const QiLongZhuSkin = skin('QiLongZhuAlertSkin', {
  frame: 'dialog',
  title: '七龙珠',
  w: 420,
  h: 410,
  parts: {
    img_stage: { source: 'ui:stage:dragon-orb', at: [16, 60], w: 388, h: 334, touch: false },
    equip0: cell(0),
    equip1: cell(1),
    equip2: cell(2),
    equip3: cell(3),
    equip4: cell(4),
    equip5: cell(5),
    equip6: cell(6),
  },
});

const FIRST_SLOT = 5061;
const WORN = 7;
const EQUIPMENT_CHANGED = 25;
const TWICE = 400;
const RIGHT_BUTTON = 2;

/** Wears and takes off the seven dragon balls. */
export class QiLongZhuAlert extends withSkin(PopUpBase, QiLongZhuSkin) {
  /** Shows the player who is looked at. */
  isOther = false;
  /** The piece that was tapped last, until the second tap is too late. */
  private clickId: EquipGridData['lid'] | null = null;
  private tt = 0;

  private get cells(): BagEquipRender[] {
    return [this.equip0, this.equip1, this.equip2, this.equip3, this.equip4, this.equip5, this.equip6];
  }

  protected override myCreated(): void {
    super.myCreated();
    for (const one of this.cells) this.listen(one, 'tap', touch => this.onEquipTab(one, touch));
  }

  override refr(): void {
    super.refr();
    this.bindSubject(gd.player);
    this.isOther = false;
    this.updateEquip();
  }

  override update(id: number): void {
    if (id === EQUIPMENT_CHANGED) this.updateEquip();
  }

  private updateEquip(): void {
    this.cells.forEach((one, i) => {
      const slot = FIRST_SLOT + i;
      const worn = this.isOther ? gd.player.otherPlayerEquip?.[slot] : gd.player.equipInfo[slot];
      const record = Object.assign(new EquipGridData(), worn, { index: slot, from: this.isOther ? 0 : WORN });
      if (worn) record.config = cm.item[worn.itemId ?? 0];
      // The window acts at a tap by itself.
      one.data = Object.assign(record, { notip: true, isNull: !worn, showgird: true });
    });
  }

  private onEquipTab(one: BagEquipRender, { stageX, stageY }: Touch): void {
    const piece = one.data as EquipGridData | undefined;
    if (!piece?.itemId) return;
    if (this.isOther) this.tell(piece, stageX, stageY);
    else this.onClickEquip(piece, stageX, stageY);
  }

  /** A second tap within 400 ms takes the piece off; a single one tells about it. */
  private onClickEquip(piece: EquipGridData, stageX: number, stageY: number): void {
    const { lid, index } = piece;
    if (!lid) return;
    if (gd.arpgInst.clickType === RIGHT_BUTTON) {
      EquipModel.ins().send3(index);
      DragManager.instance.stopEvent();
      return;
    }
    clock.cancel(this.tt);
    if (this.clickId?.equals(lid)) {
      this.clickId = null;
      EquipModel.ins().send3(index);
      return;
    }
    if (DragManager.instance._touchStatus) return;
    this.clickId = lid;
    this.tt = this.after(TWICE, () => {
      this.clickId = null;
      if (Capability.mobileUI) this.tell(piece, stageX, stageY);
    });
  }

  private tell(piece: EquipGridData, stageX: number, stageY: number): void {
    tips.showTips(0, Logic.getEquipCopy(piece, stageX, stageY), this.isOther ? 4 : 2);
  }
}

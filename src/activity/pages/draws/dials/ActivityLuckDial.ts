import type { FuliwheelRow } from '../../../../config/rows';
import { gd } from '../../../../core/live';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { BagEquipRender48bg1 } from '../../../../ui/item/cells';
import { Logic } from '../../../../util/Logic';
import { uilayout } from '../../../../util/uilayout';
import { PAGE } from '../../head';
import { DrawPage, foot, footDot, stageParts, timeLook } from '../DrawPage';
import { lit, prizeCell, prizesOf, slotOf } from '../prizes';
import { WheelSpin } from '../WheelSpin';

const SKIP = 1;
const SLOTS = 10;

/** A ring of prizes on their wheel, and the hand that points at one of them. */
export const ringParts = {
  img_wheel: { source: `ui:wheel:${SLOTS}`, at: [141, 42], w: 322, h: 322, touch: false },
  list_item: { at: [152, 53], w: 300, h: 300, layout: uilayout.BigWheelRingLayout() },
  rotationGro: { kind: 'group', at: [302, 203], touch: false },
  img_hand: { in: 'rotationGro', source: 'ui:needle', at: [-36, -95], w: 72, h: 190 },
} as const;

/** A prize on the ring: 1 it can still be drawn, 0 it was. */
export interface DialParam {
  state: number;
  index: number;
}

/** A prize of the dial; once drawn it bears a stamp. */
class LuckDialItem extends BagEquipRender48bg1 {
  protected override dataChanged(): void {
    super.dataChanged();
    const { param } = (this.data ?? {}) as { param?: DialParam };
    this.setShow(param !== undefined && param.state !== 1);
  }

  setShow(drawn: boolean): void {
    this.mark('drawn', drawn ? 'c_txt_ylq' : null, 2, 17, 56, 26);
  }
}

const ActivityLuckDialSkin = skin('ActivityLuckDialSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    ...ringParts,
    list_item: { ...ringParts.list_item, cell: LuckDialItem },
    btn_auto: { kind: 'toggle', look: 'check', at: [492, 64], text: '跳过动画' },
    txt_turn: { at: [18, 78], w: 150 },
    txt_num: { at: [18, 394], w: 220, h: 24, style: 'strong', stroke: 1.4 },
    txt_desc: { ...stageParts.txt_desc, at: [18, 424], w: 220, h: 46 },
    btn_reset: { ...foot(2), look: 'quiet', text: '重置' },
    btn_recharge: { ...foot(1), look: 'next', text: '充值' },
    btn_go: { ...foot(), look: 'main', text: '抽奖' },
    hint: footDot,
  },
});

/** A wheel of ten prizes: each draw takes one, and what was paid earns the draws. */
export class ActivityLuckDial extends withSkin(DrawPage, ActivityLuckDialSkin) {
  protected override readonly timeLook = timeLook('remainder');
  protected override readonly rules = () => this.actMsg.description;
  private isJump = false;
  /** Places whose prize was drawn. */
  private readonly hasget = new Set<number>();
  /** The set of prizes that is shown; none before the server has told of it. */
  private turn?: number;
  private spin!: WheelSpin;

  protected override myCreated(): void {
    this.spin = new WheelSpin(this.rotationGro, SLOTS, [this.btn_go, this.btn_reset]);
    this.addAutoEventListener(() => ActivityModel.ins().send88(this.actMsg.id), this.btn_go);
    this.addAutoEventListener(() => ActivityModel.ins().send299(this.actMsg.id), this.btn_reset);
    this.addAutoEventListener(() => Logic.openPay(), this.btn_recharge);
    this.addAutoEventListener(() => {
      ActivityModel.ins().send366(SKIP, this.actMsg.id);
      this.updateJump(); // the server switches it
    }, this.btn_auto);

    this.hear(gd.activity, { dial: this.updateInfor, settings: this.updateJump });
  }

  private get record() {
    return gd.activity.fuliWheelInfo[this.actMsg.id];
  }
  private get drawnSlots(): number[] {
    return (this.record?.alreadyExtractIndex ?? []).flatMap(index => slotOf(this.actMsg.id, index) ?? []);
  }

  protected override updateInfo(): void {
    this.clearHasGet();
    this.updateJump();
    this.updataLabel();
  }

  private clearHasGet(): void {
    this.hasget.clear();
    for (const slot of this.drawnSlots) this.hasget.add(slot);
    this.turn = this.record?.turn;
    this.loadListArr();
  }

  private loadListArr(): void {
    const at = ({ number = 0 }: FuliwheelRow) => number;
    const rows = prizesOf(this.actMsg.id, this.record?.turn ?? 1).sort((one, other) => at(one) - at(other));
    this.list_item.data = rows.map(row => {
      const param: DialParam = { state: this.hasget.has(at(row) - 1) ? 0 : 1, index: at(row) };
      return { ...prizeCell(row), param };
    });
  }

  private updataLabel(): void {
    const { record } = this;
    this.txt_turn.text = '';
    this.hint.visible = (record?.canDrawCount ?? 0) > 0;
    if (!record) return;
    this.txt_num.html = `可抽奖次数：${lit(record.canDrawCount)}次`;
    const missing = record.extraRechargeCount / 100;
    this.txt_desc.html = missing ? `再真实充值${lit(missing)}元\n即可获得得一次抽奖次数` : '转盘次数已全部获取';
  }

  private updateJump(): void {
    this.isJump = gd.activity.activityJumpSet?.[this.actMsg.id] === true;
    this.btn_auto.selected = this.isJump;
  }

  /** Another set is laid out as it is; else the hand turns to the first prize that the page doesn't know yet. */
  private updateInfor(): void {
    const { record } = this;
    if (!record) return;
    if (record.turn !== this.turn || record.alreadyExtractIndex.length === 0) this.clearHasGet();
    const slot = this.drawnSlots.find(one => !this.hasget.has(one));
    if (slot !== undefined) {
      this.hasget.add(slot);
      this.spin.turnTo(slot, () => (this.list_item.cells[slot] as LuckDialItem | undefined)?.setShow(true), this.isJump);
    }
    this.updataLabel();
  }
}

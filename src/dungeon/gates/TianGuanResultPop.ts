import { cm, gd } from '../../core/live';
import { withSkin } from '../../engine/skin';
import { countDown } from '../../ui/dialogs/countDown';
import type { TianguanRow } from '../../util/conditions/events';
import { FightNestResultPopSkin } from '../results/FightNestResultPop';
import { BUTTON_X, ResultPop } from '../results/ResultPop';
import { challenge, rewardsOf } from './gates';

const WAIT = 5;
const STOREYS = 7;

/** A storey of the gates is won: what it paid, and the next one, to which the player goes on after a moment. */
export class TianGuanResultPop extends withSkin(ResultPop, FightNestResultPopSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.closeUI(), this.btn_back);
    this.addAutoEventListener(() => this.goOn(), this.btn_continue);
    this.showVerdict(true);
    this.img_shibai.visible = this.btn_next.visible = false;
    this.btn_back.label = '返回';
    this.hear(gd.boss, { gates: this.showStorey }); // the new place may be told after the victory
  }
  override refr(): void {
    super.refr();
    this.showStorey();
  }

  private get next(): TianguanRow | undefined {
    const { group = 0, storey = 0 } = gd.boss.tianGuanData ?? {};
    return cm.tianguan[group]?.[storey];
  }

  /** The storey of which this is the result. */
  private get won(): TianguanRow | undefined {
    const { group = 1, storey = 1 } = gd.boss.tianGuanData ?? {};
    return storey > 1 ? cm.tianguan[group]?.[storey - 1] : cm.tianguan[group - 1]?.[STOREYS];
  }

  private showStorey(): void {
    this.itemContainer.data = rewardsOf(this.won).map(cell => Object.assign(cell, { isObtained: false }));
    this.btn_continue.visible = !!this.next;
    this.txt_left.text = this.next ? '' : '已全部通关';
    this.btn_back.x = this.next ? BUTTON_X.left : BUTTON_X.middle;
    if (!this.next) return;
    countDown(this, WAIT + 1, left => {
      if (left) this.btn_continue.label = `下一层${left - 1}s`;
      else this.goOn();
    });
  }

  /** Whoever doesn't go on leaves the gates, also by a key. */
  override closeUI(): void {
    super.closeUI();
    this.leave();
  }
  private leave(): void {
    this.leaveInstance(cm.duplicate[this.won?.duplicate ?? 0]);
  }
  private goOn(): void {
    const { next } = this;
    super.closeUI();
    if (!challenge(next) || !gd.boss.tianGuanData?.leftCount) this.leave();
  }
}

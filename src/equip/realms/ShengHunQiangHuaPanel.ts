import { cm, gd } from '../../core/live';
import { Button } from '../../engine/Button';
import { clock } from '../../engine/clock';
import { EquipModel } from '../../net/modules/EquipModel';
import { repeatWhileHeld } from '../../ui/repeatWhileHeld';
import { gainText } from '../../util/gains';
import { Logic } from '../../util/Logic';
import { LevelPage, type LevelView } from '../levels/LevelPage';
import type { LevelEntry } from '../levels/LevelRow';
import { strengthenedSlots, strengthOf, tierOf } from './realms';

const AUTO = '自动淬炼';
const STOP = '停止';
const NEXT = 200;

/** Strengthens the realm pieces in turn, always the one with the lowest level. A held button goes on, and so does the automatic one. */
export class ShengHunQiangHuaPanel extends LevelPage {
  protected override readonly keepsButton = false;
  /** Above the two buttons. */
  protected override readonly costY = 402;
  private readonly btn_auto = new Button({ text: AUTO, look: 'next', w: 116 });
  private answered!: () => void;
  private isAuto = false;
  private waiting = 0;

  protected override myCreated(): void {
    super.myCreated();
    this.addChild(this.btn_auto).setPosition(360, 432);
    this.addAutoEventListener(() => this.switchAuto(!this.isAuto), this.btn_auto);

    const changed = () => {
      this.goOn();
      if (this.isAuto) this.goOnSoon();
      else this.answered();
    };
    this.hear(gd.bag, { items: () => this.fill() });
    this.hear(gd.player, { worn: changed, spiritLevels: changed });
  }
  protected override wireButton(): void {
    this.answered = repeatWhileHeld(this, this.btn_update, { act: () => this.entry && this.raise(this.entry) });
  }

  override refr(): void {
    this.goOn();
  }

  /** Goes to the lowest piece whose next level is open. */
  private goOn(): void {
    const entries = this.entries();
    const open = entries.filter(({ key }) => strengthOf(key).isMet);
    const lowest = [...open].sort((a, b) => a.level - b.level)[0];
    const index = Math.max(
      0,
      entries.findIndex(({ key }) => key === lowest?.key),
    );
    this.fill(index);
    this.scrollTo(index);
  }
  /** One attempt waits at a time, however many answers come. By then the bag has told what the last one has cost. */
  private goOnSoon(): void {
    clock.cancel(this.waiting);
    this.waiting = this.after(NEXT, () => this.switchAuto(this.isAuto));
  }
  private switchAuto(on: boolean): void {
    clock.cancel(this.waiting);
    this.isAuto = on && !!this.entry?.canRise;
    this.btn_auto.label = this.isAuto ? STOP : AUTO;
    this.updateHint(this.btn_auto, !this.isAuto && this.entry?.canRise);
    if (this.isAuto) this.raise(this.entry!);
  }

  protected override get detail() {
    return [...super.detail, this.btn_auto];
  }
  protected override entries(): LevelEntry[] {
    return strengthenedSlots().map(slot => {
      const { level, canRise } = strengthOf(slot);
      return { key: slot, slot, level, name: '', caption: cm.shenghun[tierOf(slot)]?.name ?? '', canRise };
    });
  }
  protected override tell({ key }: LevelEntry): LevelView {
    const { now, next, condition, isMet, canRise } = strengthOf(key);
    const isOffered = isMet && !!next?.cost;
    this.btn_auto.visible = isOffered;
    this.updateHint(this.btn_auto, canRise && !this.isAuto);
    return {
      now: gainText(now ?? undefined, true, Logic.getShengHunSepcAttStr(key, now)),
      next: isMet ? gainText(next ?? undefined, false, Logic.getShengHunSepcAttStr(key, next, false)) : '',
      hasNext: isOffered,
      cost: isOffered ? next.cost : null,
      ...(next && !isMet && { full: Logic.getConditionShow(condition ?? '') }),
    };
  }
  protected override raise({ key }: LevelEntry): void {
    EquipModel.ins().send71(key);
  }
}

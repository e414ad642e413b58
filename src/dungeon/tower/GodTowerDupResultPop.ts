import { towerResult } from '../../core/doors';
import { withSkin } from '../../engine/skin';
import { countDown } from '../../ui/dialogs/countDown';
import { BoxUtil } from '../../util/BoxUtil';
import { FightNestResultPopSkin } from '../results/FightNestResultPop';
import { ResultPop } from '../results/ResultPop';
import { climb, floorRow, instanceOf } from './floors';

const WAIT = 5;

export interface TowerResult {
  level: number;
  success: boolean;
  isQuick: boolean;
}

/** A floor of the god tower was won: the next one follows by itself. */
export class GodTowerDupResultPop extends withSkin(ResultPop, FightNestResultPopSkin) {
  private get result(): Partial<TowerResult> {
    return towerResult.toldTo(this)[0] ?? {};
  }
  private get floor(): number {
    return this.result.level ?? 1;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.img_shibai.source = 'word_fubentg_2';
    this.btn_next.visible = false;
    this.btn_back.label = '退出';
    this.itemContainer.horizontalCenter = 0;
    this.addAutoEventListener(() => this.closeUI(), this.btn_back);
    this.addAutoEventListener(() => this.goOn(), this.btn_continue);
  }

  override refr(): void {
    super.refr();
    const { success = false, isQuick = false } = this.result;
    this.showVerdict(success);
    this.grp.visible = success;
    this.img_shibai.visible = !success;
    this.itemContainer.data = BoxUtil.getItemOrBox((success && instanceOf(this.floor)?.showRewards) || '');
    this.offerNext(isQuick);
  }

  private offerNext(isQuick: boolean): void {
    const hasNext = !isQuick && !!floorRow(this.floor + 1);
    this.btn_continue.visible = hasNext;
    this.btn_continue.label = '下一层';
    this.txt_heading.text = hasNext || isQuick ? '获得奖励' : '已全部通关';
    this.txt_left.text = '';
    if (!hasNext) return;
    countDown(this, WAIT + 1, left => {
      if (left) this.txt_left.text = `${left - 1}秒后进入下一层`;
      else this.goOn();
    });
  }

  /** Whoever doesn't climb on leaves the tower, also by a key. */
  override closeUI(): void {
    super.closeUI();
    this.leaveInstance(instanceOf(this.floor));
  }
  private goOn(): void {
    super.closeUI();
    if (!climb(this.floor + 1)) this.leaveInstance(instanceOf(this.floor));
  }
}

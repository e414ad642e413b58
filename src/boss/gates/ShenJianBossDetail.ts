import { gd } from '../../core/live';
import { Logic } from '../../util/Logic';
import { bladeBossDetail, challengeWindow } from '../doors';
import { BossDetail } from '../parts/BossDetail';
import { askBelow, type Challenge } from '../realms/MultipleChallengePanel';
import { LORD } from './floors';

/** A monster of the dark gate. The lord of a floor pays less while a higher floor is open. */
export class ShenJianBossDetail extends BossDetail {
  /** What the window was opened with: the monster's place on the floor, itself, its floor and the way, and whether no higher floor is open. */
  private get opened() {
    const [slot = 0, monster = 0, mapPlayId = 0, deliver = 0, isHighest = false] = bladeBossDetail.toldTo(this);
    return { slot, monster, mapPlayId, deliver, isHighest };
  }
  protected override get monster(): number {
    return this.opened.monster;
  }
  protected override get backAt(): number | undefined {
    return gd.boss.mapPlayBossTimeDic[this.monster];
  }

  override refr(): void {
    super.refr();
    this.txt_tip.text = this.opened.slot === LORD ? '最高层的首领掉落最丰厚' : '';
  }

  protected override go(): void {
    const { slot, mapPlayId, deliver, isHighest } = this.opened;
    const travel = (): void => {
      if (Logic.deliverToFindNpc(deliver, true)) this.closeUI();
    };
    if (slot < LORD) {
      const challenge: Challenge = { mapPlayData: { mapPlayId, ismax: isHighest, deliver } };
      challengeWindow.open(challenge);
      this.closeUI();
    } else if (isHighest) travel();
    else askBelow(travel);
  }
}

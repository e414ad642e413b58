import { gd } from '../../core/live';
import { PeakRaceModel } from '../../net/modules/PeakRaceModel';
import { FittedPop } from '../../ui/FittedPop';
import type { Tab } from '../../ui/TabbedPop';
import { isRacing } from './raceDay';
import { raceSize } from './raceSize';

const FEW_GROUPS = 3;

/** While it races the schedule, else when it will. */
function finalsPage(): string {
  if (isRacing()) return 'KuafuSchedule';
  return raceSize().groups === FEW_GROUPS ? 'KuafuWzzbFourFinal' : 'KuafuWzzbEightFinal';
}

/** The race of the best: the ladder that leads there, the race itself, its rewards and its champion. */
export class WzzbPop extends FittedPop {
  protected override readonly tabs: Record<number, Tab> = {
    0: { name: '预选', page: 'TianTiPop_tt', hint: angler => angler.tianti_times === 1 },
    1: {
      name: '决赛',
      get page() {
        return finalsPage();
      },
      hint: isRacing,
    },
    2: { name: '奖励', page: 'DianfengRwardAlert' },
    3: { name: '膜拜', page: 'KuafuWzzbBehindFinal', hint: () => gd.peakRace.peakWorshipNum > 0 && gd.peakRace.worshipRoleInfo?.name },
  };

  override refr(): void {
    super.refr();
    PeakRaceModel.ins().send22();
  }
}

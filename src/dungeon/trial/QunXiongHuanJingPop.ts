import { gd } from '../../core/live';
import { TabbedPop } from '../../ui/TabbedPop';

/** The window of the star-group trial. */
export class QunXiongHuanJingPop extends TabbedPop {
  protected override readonly tabs = {
    0: { name: '试炼', title: '群星试炼', page: 'HuanJingTowerPanel', hint: () => gd.boss.qxRewardHint() || gd.angler.red_hjztFund },
  };
}

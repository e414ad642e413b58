import { feature } from '../../core/features';
import { type Tab, WidePop } from '../../ui/TabbedPop';
import { ActivityLingDunKuiZeng } from './ActivityLingDunKuiZeng';
import { FanLiPanel } from './FanLiPanel';
import { SpecFuliPop, TWFuliTab } from './SpecFuliPop';
import { VipTiredPanel } from './VipTiredPanel';
import { VipTiredTurnPanel } from './VipTiredTurnPanel';

/** What those get who have paid so much in all. */
export class VipTiredPop extends WidePop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    0: { name: '贵族', title: '免费贵族', page: 'VipTiredPanel' },
    1: { name: '转盘', title: '累充转盘', page: 'VipTiredTurnPanel' },
  };
}

/** Opened with an activity by the operator's links alone; the number is ours. */
const ONE_PACK = 5774;

import { buttons } from './buttons';

feature({
  buttons,
  stage: 'temple',
  windows: { 401: FanLiPanel, 402: VipTiredPop, 513: SpecFuliPop, [ONE_PACK]: ActivityLingDunKuiZeng },
  pages: { TWFuliTab, VipTiredPanel, VipTiredTurnPanel },
});

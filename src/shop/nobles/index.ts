import { tierRebates } from '../../core/doors';
import { feature } from '../../core/features';
import { type Tab, WidePop } from '../../ui/TabbedPop';
import { paidTiers, platformOffers, singlePack } from '../doors';
import { ActivityLingDunKuiZeng } from './ActivityLingDunKuiZeng';
import { buttons } from './buttons';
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

feature({
  buttons,
  stage: 'temple',
  windows: {
    [tierRebates.type]: FanLiPanel,
    [paidTiers.type]: VipTiredPop,
    [platformOffers.type]: SpecFuliPop,
    [singlePack.type]: ActivityLingDunKuiZeng,
  },
  pages: { TWFuliTab, VipTiredPanel, VipTiredTurnPanel },
});

import { feature } from '../../core/features';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { BingHunPanel } from './BingHunPanel';
import { DouQiPanel } from './DouQiPanel';
import { HorcruxPanel } from './HorcruxPanel';
import { HuashenAllPop, HuashenPanel } from './HuashenPanel';

/** The window of the weapon souls. */
class BingHunPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = { 0: { name: '兵魂', page: 'BingHunPanel' } };
}

feature({
  stage: 'forge',
  windows: { 470: BingHunPop, 650: HuashenAllPop },
  pages: { BingHunPanel, DouQiPanel, HorcruxPanel, HuashenPanel },
  tabs: {
    HorcruxPanel: { window: 560, tab: 8, name: '魂灵', hint: a => a.hunqiIsHint.length > 0 },
    DouQiPanel: { window: 560, tab: 10, name: '剑魂' },
    BingHunPanel: { window: 492, tab: 1, name: '兵魂' },
  },
});

import { furnace, soulsAndInsurance } from '../../core/doors';
import { feature } from '../../core/features';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { avatars, weaponSouls } from '../doors';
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
  windows: { [weaponSouls.type]: BingHunPop, [avatars.type]: HuashenAllPop },
  pages: { BingHunPanel, DouQiPanel, HorcruxPanel, HuashenPanel },
  tabs: {
    HorcruxPanel: { window: furnace.type, tab: 8, name: '魂灵', hint: a => a.hunqiIsHint.length > 0 },
    DouQiPanel: { window: furnace.type, tab: 10, name: '剑魂' },
    BingHunPanel: { window: soulsAndInsurance.type, tab: 1, name: '兵魂' },
  },
});

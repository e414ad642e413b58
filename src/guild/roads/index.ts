import { goalRoads } from '../../core/doors';
import { feature } from '../../core/features';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { ascension } from '../doors';
import { FeiShengPanel } from './FeiShengPanel';
import { StoreLinePanel } from './StoreLinePanel';

/** The ascension in a window of its own. */
class FeiShengPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = { 0: { name: '境界', page: 'FeiShengPanel' } };
}

feature({
  stage: 'clouds',
  windows: { [ascension.type]: FeiShengPop },
  pages: { FeiShengPanel, StoreLinePanel },
  tabs: {
    StoreLinePanel: { window: goalRoads.type, tab: 3, name: '征途' },
    FeiShengPanel: { window: goalRoads.type, tab: 5, name: '境界', hint: angler => angler.feishengHit || angler.feishengTaskHit },
  },
});

import { goalRoads } from '../../core/doors';
import { feature } from '../../core/features';
import { FateControl, fate, fateHints } from './fate';
import { TianMingPanel } from './TianMingPanel';

feature({
  stage: 'river',
  player: fate,
  controls: { FateControl },
  hints: fateHints,
  pages: { TianMingPanel },
  tabs: { TianMingPanel: { window: goalRoads.type, tab: 1, name: '天命' } },
});

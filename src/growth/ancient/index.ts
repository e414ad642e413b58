import { furnace } from '../../core/doors';
import { feature } from '../../core/features';
import * as controls from './controls';
import { MiBaoData } from './MiBaoData';
import { RareTreasurePanel } from './RareTreasurePanel';

feature({
  stores: { miBao: MiBaoData },
  controls,
  stage: 'gate',
  pages: { RareTreasurePanel },
  tabs: { RareTreasurePanel: { window: furnace.type, tab: 16, name: '幻宠' } },
});

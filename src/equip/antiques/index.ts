import { feature } from '../../core/features';
import { AntiqueData } from './AntiqueData';
import { AntiqueItemsPanel } from './AntiqueItemsPanel';
import { AntiquePop } from './AntiquePop';
import { AntiqueVerifyPanel } from './AntiqueVerifyPanel';
import * as controls from './controls';

feature({
  stores: { antique: AntiqueData },
  controls,
  stage: 'vault',
  windows: { 3075: AntiquePop },
  pages: { AntiqueItemsPanel, AntiqueVerifyPanel },
});

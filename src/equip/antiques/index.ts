import { antiques } from '../../core/doors';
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
  windows: { [antiques.type]: AntiquePop },
  pages: { AntiqueItemsPanel, AntiqueVerifyPanel },
});

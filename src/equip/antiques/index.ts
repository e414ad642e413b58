import { feature } from '../../core/features';
import { AntiqueItemsPanel } from './AntiqueItemsPanel';
import { AntiquePop } from './AntiquePop';
import { AntiqueVerifyPanel } from './AntiqueVerifyPanel';

feature({
  stage: 'vault',
  windows: { 3075: AntiquePop },
  pages: { AntiqueItemsPanel, AntiqueVerifyPanel },
});

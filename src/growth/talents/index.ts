import { feature } from '../../core/features';
import { TianFuLevelUpDialog } from './TianFuLevelUpDialog';
import { TianFuPanel } from './TianFuPanel';
import { TianFuPop } from './TianFuPop';
import { XLTianFuPanel } from './XLTianFuPanel';

feature({
  stage: 'stars',
  windows: { 682: TianFuLevelUpDialog, 812: TianFuPop },
  pages: { TianFuPanel, XLTianFuPanel },
});

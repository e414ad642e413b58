import { feature } from '../../core/features';
import { FameListDialog } from './FameListDialog';
import { FamePop } from './FamePop';
import { JunXianPop } from './JunXianPop';
import { JunXianRankPanel } from './JunXianRankPanel';

feature({
  stage: 'temple',
  windows: { 557: JunXianPop, 760: FameListDialog },
  pages: { FamePop, JunXianRankPanel },
});

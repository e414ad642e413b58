import { feature } from '../../core/features';
import { courtTitles, fameLevels } from '../doors';
import { FameListDialog } from './FameListDialog';
import { FamePop } from './FamePop';
import { JunXianPop } from './JunXianPop';
import { JunXianRankPanel } from './JunXianRankPanel';

feature({
  stage: 'temple',
  windows: { [courtTitles.type]: JunXianPop, [fameLevels.type]: FameListDialog },
  pages: { FamePop, JunXianRankPanel },
});

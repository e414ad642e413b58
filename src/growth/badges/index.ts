import { feature } from '../../core/features';
import { badgeDetail } from '../doors';
import { HuijiInfo } from './HuijiInfo';
import { HuijiNewPop } from './HuijiNewPop';

feature({
  stage: 'temple',
  windows: { [badgeDetail.type]: HuijiInfo },
  pages: { HuijiNewPop },
});

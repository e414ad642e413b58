import { feature } from '../../core/features';
import { HuijiInfo } from './HuijiInfo';
import { HuijiNewPop } from './HuijiNewPop';

feature({
  stage: 'temple',
  windows: { 807: HuijiInfo },
  pages: { HuijiNewPop },
});

import { escortResult } from '../../core/doors';
import { feature } from '../../core/features';
import { beastScroll } from '../doors';
import { CrossServerExpress } from './CrossServerExpress';
import { DragonVillaExpress } from './DragonVillaExpress';
import { YaBiaoResult } from './YaBiaoResult';
import { YuShouPuPop } from './YuShouPuPop';

feature({
  windows: { [escortResult.type]: YaBiaoResult, [beastScroll.type]: YuShouPuPop },
  pages: { CrossServerExpress, DragonVillaExpress },
  stage: 'camp',
});

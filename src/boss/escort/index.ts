import { feature } from '../../core/features';
import { CrossServerExpress } from './CrossServerExpress';
import { DragonVillaExpress } from './DragonVillaExpress';
import { YaBiaoResult } from './YaBiaoResult';
import { YuShouPuPop } from './YuShouPuPop';

feature({ windows: { 665: YaBiaoResult, 6810: YuShouPuPop }, pages: { CrossServerExpress, DragonVillaExpress }, stage: 'camp' });

import { feature } from '../../core/features';
import { ActivityPop, ZhiGouLiBaoPop } from './ActivityPop';
import { NewActivityPop } from './NewActivityPop';

feature({ windows: { 339: ZhiGouLiBaoPop, 536: ActivityPop, 825: NewActivityPop }, stage: 'market' });

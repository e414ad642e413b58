import { feature } from '../../core/features';
import { attributeRanking } from '../doors';
import { AttTypeRankDialog } from './AttTypeRankDialog';
import { DragonShenXuanBoss } from './DragonShenXuanBoss';

feature({ windows: { [attributeRanking.type]: AttTypeRankDialog }, pages: { DragonShenXuanBoss }, stage: 'camp' });

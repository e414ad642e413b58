import { feature } from '../../core/features';
import { AttTypeRankDialog } from './AttTypeRankDialog';
import { DragonShenXuanBoss } from './DragonShenXuanBoss';

feature({ windows: { 482: AttTypeRankDialog }, pages: { DragonShenXuanBoss }, stage: 'camp' });

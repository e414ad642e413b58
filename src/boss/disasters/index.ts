import { feature } from '../../core/features';
import { TianZaiBoss2, TianZaiBoss3 } from './dragons';
import { TianZaiBoss1 } from './TianZaiBoss1';

feature({ pages: { TianZaiBoss1, TianZaiBoss2, TianZaiBoss3 }, stage: 'camp' });

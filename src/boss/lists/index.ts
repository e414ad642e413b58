import { feature } from '../../core/features';
import { BossAnDianPop, BossAnDianPop3 } from './BossAnDianPop';
import { BossAnDianPop2 } from './BossAnDianPop2';
import { PersonalFuBenPop } from './PersonalFuBenPop';

feature({ pages: { BossAnDianPop, BossAnDianPop2, BossAnDianPop3, PersonalFuBenPop }, stage: 'camp' });

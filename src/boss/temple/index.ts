import { feature } from '../../core/features';
import { BossShendianPop } from './BossShendianPop';

feature({ pages: { BossShendianPop }, stage: 'camp' });

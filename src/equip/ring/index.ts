import { feature } from '../../core/features';
import { ZhuLingData } from './ZhuLingData';
import { ZhuLingPanel } from './ZhuLingPanel';

feature({ pages: { ZhuLingPanel }, stores: { zhuling: ZhuLingData }, stage: 'forge' });

import { feature } from '../../core/features';
import { ShengShouBKPanel } from './ShengShouBKPanel';
import { ShengShouSLPanel } from './ShengShouSLPanel';

feature({ pages: { ShengShouBKPanel, ShengShouSLPanel }, stage: 'camp' });

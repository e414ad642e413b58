import { feature } from '../../core/features';
import { TianMingPanel } from './TianMingPanel';

feature({ stage: 'river', pages: { TianMingPanel } });

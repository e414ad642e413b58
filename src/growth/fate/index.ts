import { feature } from '../../core/features';
import { TianMingPanel } from './TianMingPanel';

feature({ pages: { TianMingPanel } });

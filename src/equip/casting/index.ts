import { feature } from '../../core/features';
import { ShenZhuPanel } from './ShenZhuPanel';

feature({ pages: { ShenZhuPanel }, stage: 'forge' });

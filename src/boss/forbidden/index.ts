import { feature } from '../../core/features';
import { JinDiPanel, NewJinDiPanel, YijiPanel } from './pages';

feature({ pages: { JinDiPanel, NewJinDiPanel, YijiPanel }, stage: 'camp' });

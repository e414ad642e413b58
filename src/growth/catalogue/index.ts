import { feature } from '../../core/features';
import { QunXiongTuLuPanel } from './QunXiongTuLuPanel';

feature({ pages: { QunXiongTuLuPanel } });

import { feature } from '../../core/features';
import { ZhanGuPanel } from './ZhanGuPanel';
import { ZuoQiPop } from './ZuoQiPop';

feature({
  windows: { 503: ZuoQiPop },
  pages: { ZhanGuPanel },
});

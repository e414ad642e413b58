import { feature } from '../../core/features';
import { ZhanGuPanel } from './ZhanGuPanel';
import { ZuoQiPop } from './ZuoQiPop';

feature({
  stage: 'snow',
  windows: { 503: ZuoQiPop },
  pages: { ZhanGuPanel },
});

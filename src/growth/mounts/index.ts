import { feature } from '../../core/features';
import { mountHub } from '../doors';
import { ZhanGuPanel } from './ZhanGuPanel';
import { ZuoQiPop } from './ZuoQiPop';

feature({
  stage: 'snow',
  windows: { [mountHub.type]: ZuoQiPop },
  pages: { ZhanGuPanel },
});

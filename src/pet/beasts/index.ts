import { trialsHub } from '../../core/doors';
import { feature } from '../../core/features';
import { ShengShouXueMaiPanel } from './ShengShouXueMaiPanel';
import { SSSLPop } from './SSSLPop';

feature({
  stage: 'nest',
  windows: { [trialsHub.type]: SSSLPop },
  pages: { ShengShouXueMaiPanel },
});

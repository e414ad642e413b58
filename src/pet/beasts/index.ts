import { feature } from '../../core/features';
import { ShengShouXueMaiPanel } from './ShengShouXueMaiPanel';
import { SSSLPop } from './SSSLPop';

feature({
  stage: 'nest',
  windows: { 3040: SSSLPop },
  pages: { ShengShouXueMaiPanel },
});

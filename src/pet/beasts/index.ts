import { feature } from '../../core/features';
import { ShengShouXueMaiPanel } from './ShengShouXueMaiPanel';
import { SSSLPop } from './SSSLPop';

feature({
  windows: { 3040: SSSLPop },
  pages: { ShengShouXueMaiPanel },
});

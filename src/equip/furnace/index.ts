import { feature } from '../../core/features';
import { YiHuoPanel } from './YiHuoPanel';
import { ZhuHunPop } from './ZhuHunPop';

feature({
  stage: 'volcano',
  windows: { 560: ZhuHunPop },
  pages: { YiHuoPanel },
});

import { feature } from '../../core/features';
import { XiangYaoPuPanel } from './XiangYaoPuPanel';
import { XiangYaoPuPop } from './XiangYaoPuPop';

feature({
  stage: 'library',
  windows: { 492: XiangYaoPuPop },
  pages: { XiangYaoPuPanel },
});

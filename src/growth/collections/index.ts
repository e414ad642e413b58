import { feature } from '../../core/features';
import { XiangYaoPuPanel } from './XiangYaoPuPanel';
import { XiangYaoPuPop } from './XiangYaoPuPop';

feature({
  windows: { 492: XiangYaoPuPop },
  pages: { XiangYaoPuPanel },
});

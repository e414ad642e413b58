import { feature } from '../../core/features';
import { boundlessSea, seaMaps } from '../doors';
import { WuJiangHaiYuPop, WuJinZhiHaiPanel } from './WuJinZhiHaiPanel';

feature({ windows: { [boundlessSea.type]: WuJiangHaiYuPop, [seaMaps.type]: WuJinZhiHaiPanel }, stage: 'crystal' });

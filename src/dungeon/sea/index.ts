import { feature } from '../../core/features';
import { WuJiangHaiYuPop, WuJinZhiHaiPanel } from './WuJinZhiHaiPanel';

feature({ windows: { 338: WuJiangHaiYuPop, 3062: WuJinZhiHaiPanel }, stage: 'crystal' });

import { feature } from '../../core/features';
import { XiuLuoBossPanel } from './XiuLuoBossPanel';
import { XiuLuoBossRewardPanel } from './XiuLuoBossRewardPanel';

feature({ windows: { 3024: XiuLuoBossRewardPanel }, pages: { XiuLuoBossPanel }, stage: 'camp' });

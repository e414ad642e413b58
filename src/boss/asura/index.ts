import { feature } from '../../core/features';
import { asuraRewards } from '../doors';
import { XiuLuoBossPanel } from './XiuLuoBossPanel';
import { XiuLuoBossRewardPanel } from './XiuLuoBossRewardPanel';

feature({ windows: { [asuraRewards.type]: XiuLuoBossRewardPanel }, pages: { XiuLuoBossPanel }, stage: 'camp' });

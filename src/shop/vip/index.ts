import { feature } from '../../core/features';
import { playedVip } from '../doors';
import { FakeVipPop } from './FakeVipPop';

feature({ windows: { [playedVip.type]: FakeVipPop }, stage: 'market' });

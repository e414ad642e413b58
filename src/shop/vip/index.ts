import { feature } from '../../core/features';
import { FakeVipPop } from './FakeVipPop';

feature({ windows: { 576: FakeVipPop }, stage: 'market' });

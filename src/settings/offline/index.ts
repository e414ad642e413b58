import { feature } from '../../core/features';
import { OffLineHandPop } from './OffLineHand';

feature({ windows: { 585: OffLineHandPop } });

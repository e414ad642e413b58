import { offlineHand } from '../../core/doors';
import { feature } from '../../core/features';
import { OffLineHandPop } from './OffLineHand';

feature({ windows: { [offlineHand.type]: OffLineHandPop } });

import { feature } from '../../core/features';
import { pickupTips } from '../doors';
import { NewShiquTipsDialog } from './NewShiquTipsDialog';

feature({ windows: { [pickupTips.type]: NewShiquTipsDialog } });

import { feature } from '../core/features';
import { AIGuaJiData } from './AIGuaJiData';
import { NewShiquTipsDialog } from './pages/NewShiquTipsDialog';
import { SystemSetPop } from './SystemSetPop';
import { XunHangData } from './XunHangData';

feature({
  windows: { 579: SystemSetPop, 605: NewShiquTipsDialog },
  stores: {
    aiguaji: AIGuaJiData,
    xunhang: XunHangData,
  },
});

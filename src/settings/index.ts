import { feature } from '../core/features';
import { AIGuaJiData } from './AIGuaJiData';
import { NewShiquTipsDialog } from './pages/NewShiquTipsDialog';
import { SecondaryCodeAlert, SecondaryPop } from './password/passwordWindows';
import { SystemSetPop } from './SystemSetPop';
import { XunHangData } from './XunHangData';

feature({
  windows: { 516: SecondaryPop, 1006: SecondaryCodeAlert, 579: SystemSetPop, 605: NewShiquTipsDialog },
  stores: {
    aiguaji: AIGuaJiData,
    xunhang: XunHangData,
  },
});

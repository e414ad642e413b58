import { feature } from '../core/features';
import { AIGuaJiData } from './AIGuaJiData';
import { XunHangPanel } from './cruise/XunHangPanel';
import { XunHangPop } from './cruise/XunHangPop';
import { NewShiquTipsDialog } from './pages/NewShiquTipsDialog';
import { SecondaryCodeAlert, SecondaryPop } from './password/passwordWindows';
import { SystemSetPop } from './SystemSetPop';
import { XunHangData } from './XunHangData';

feature({
  windows: { 516: SecondaryPop, 1006: SecondaryCodeAlert, 579: SystemSetPop, 605: NewShiquTipsDialog, 693: XunHangPop },
  pages: { XunHangPanel },
  stores: {
    aiguaji: AIGuaJiData,
    xunhang: XunHangData,
  },
});

import { feature } from '../core/features';
import { XunHangPanel } from './cruise/XunHangPanel';
import { XunHangPop } from './cruise/XunHangPop';
import { OffLineHandPop } from './offline/OffLineHand';
import { NewShiquTipsDialog } from './pages/NewShiquTipsDialog';
import { SecondaryCodeAlert, SecondaryPop } from './password/passwordWindows';
import { AIGuaJi } from './robot/AIGuaJi';
import { AIGuaJiData } from './robot/AIGuaJiData';
import { AIGuaJiLog } from './robot/AIGuaJiLog';
import { SelectMap } from './robot/SelectMap';
import { SystemSetPop } from './SystemSetPop';
import { XunHangData } from './XunHangData';

feature({
  windows: {
    516: SecondaryPop,
    1006: SecondaryCodeAlert,
    579: SystemSetPop,
    605: NewShiquTipsDialog,
    585: OffLineHandPop,
    680: SelectMap,
    693: XunHangPop,
  },
  pages: { XunHangPanel, AIGuaJi, AIGuaJiLog },
  stores: {
    aiguaji: AIGuaJiData,
    xunhang: XunHangData,
  },
});

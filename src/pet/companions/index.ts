import { feature } from '../../core/features';
import { XianLingCosPop, ZhanChongCosPop } from './forms';
import { XianLingNewPanel } from './XianLingNewPanel';
import { XianLingPop } from './XianLingPop';
import { XianLingZSPanel } from './XianLingZSPanel';
import { ZhanChongChoosePop } from './ZhanChongChoosePop';
import { ZhanChongPanel } from './ZhanChongPanel';

feature({
  stage: 'garden',
  windows: { 446: ZhanChongChoosePop, 674: XianLingPop, 3046: XianLingCosPop, 3047: ZhanChongCosPop },
  pages: { XianLingNewPanel, XianLingZSPanel, ZhanChongPanel },
});

import { feature } from '../../core/features';
import * as controls from './controls';
import { XianLingCosPop, ZhanChongCosPop } from './forms';
import { XianLingNewPanel } from './XianLingNewPanel';
import { XianLingPop } from './XianLingPop';
import { XianLingZSPanel } from './XianLingZSPanel';
import { ZhanChongChoosePop } from './ZhanChongChoosePop';
import { ZhanChongData } from './ZhanChongData';
import { ZhanChongPanel } from './ZhanChongPanel';

feature({
  stores: { zhanchong: ZhanChongData },
  controls,
  stage: 'garden',
  windows: { 446: ZhanChongChoosePop, 674: XianLingPop, 3046: XianLingCosPop, 3047: ZhanChongCosPop },
  pages: { XianLingNewPanel, XianLingZSPanel, ZhanChongPanel },
});

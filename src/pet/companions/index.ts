import { companionChoice, companionLooks, immortalLooks, immortalPets } from '../../core/doors';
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
  windows: {
    [companionChoice.type]: ZhanChongChoosePop,
    [immortalPets.type]: XianLingPop,
    [immortalLooks.type]: XianLingCosPop,
    [companionLooks.type]: ZhanChongCosPop,
  },
  pages: { XianLingNewPanel, XianLingZSPanel, ZhanChongPanel },
});

import { feature } from '../../core/features';
import { CosPlayDialog } from './CosPlayDialog';
import { Cosplay_zb } from './Cosplay_zb';
import { CosplayPop } from './CosplayPop';
import * as controls from './controls';
import { FameData } from './FameData';
import { TitleCaoDialog } from './TitleCaoDialog';
import { TitleInfomation } from './TitleInfomation';

feature({
  stores: { fame: FameData },
  controls,
  stage: 'valley',
  windows: { 545: CosplayPop, 710: CosPlayDialog, 743: TitleInfomation, 6870: TitleCaoDialog },
  pages: { Cosplay_zb },
});

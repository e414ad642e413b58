import { titleDetail, titlePlaces, wardrobe } from '../../core/doors';
import { feature } from '../../core/features';
import { lookLevel } from '../doors';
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
  windows: {
    [wardrobe.type]: CosplayPop,
    [lookLevel.type]: CosPlayDialog,
    [titleDetail.type]: TitleInfomation,
    [titlePlaces.type]: TitleCaoDialog,
  },
  standing: { [wardrobe.type]: { money: 'hidden' } },
  pages: { Cosplay_zb },
});

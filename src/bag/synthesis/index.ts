import { feature } from '../../core/features';
import { refinedUp } from '../doors';
import { AegisData } from './AegisData';
import * as controls from './controls';
import { NewRefineEquip2 } from './NewRefineEquip2';
import { RefineEquipUp } from './RefineEquipUp';

feature({
  windows: { [refinedUp.type]: RefineEquipUp },
  pages: { NewRefineEquip2 },
  stores: { aegis: AegisData },
  controls,
  stage: 'forge',
});

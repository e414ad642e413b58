import { goalRoads, othersThunder } from '../../core/doors';
import { feature } from '../../core/features';
import { gd } from '../../core/live';
import { supremeSeries, thunderBoost, thunderPieces, thunderResolving } from '../doors';
import * as controls from './controls';
import { OtherThorEquip, OtherThorEquipPop } from './OtherThorEquip';
import { ShengShouEquip } from './ShengShouEquip';
import { ThorDissolvePop } from './ThorDissolvePop';
import { ThorEquip } from './ThorEquip';
import { ThorEquipData } from './ThorEquipData';
import { ThorEquipTunShi } from './ThorEquipTunShi';
import { ThorPuPop } from './ThorPuPop';
import { RoleZhiZunPop, ThorEquipPop } from './windows';

/** The series that devours. */
const THUNDER = 11;

feature({
  stores: { thor: ThorEquipData },
  controls,
  stage: 'cliff',
  windows: {
    [othersThunder.type]: OtherThorEquipPop,
    [thunderPieces.type]: ThorEquipPop,
    [thunderBoost.type]: ThorPuPop,
    [supremeSeries.type]: RoleZhiZunPop,
    [thunderResolving.type]: ThorDissolvePop,
  },
  pages: { ShengShouEquip, ThorEquip, OtherThorEquip, ThorEquipTunShi },
  tabs: {
    ThorEquipTunShi: { window: goalRoads.type, tab: 4, name: '吞噬', data: THUNDER, hint: () => gd.angler.checkOneLeishenHint(1, THUNDER) },
  },
});

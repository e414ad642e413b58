import { feature } from '../../core/features';
import { gd } from '../../core/live';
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
  windows: { 480: OtherThorEquipPop, 690: ThorEquipPop, 746: ThorPuPop, 3012: RoleZhiZunPop, 6880: ThorDissolvePop },
  pages: { ShengShouEquip, ThorEquip, OtherThorEquip, ThorEquipTunShi },
  tabs: { ThorEquipTunShi: { window: 577, tab: 4, name: '吞噬', data: THUNDER, hint: () => gd.angler.checkOneLeishenHint(1, THUNDER) } },
});

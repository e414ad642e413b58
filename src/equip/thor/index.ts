import { feature } from '../../core/features';
import { OtherThorEquip, OtherThorEquipPop } from './OtherThorEquip';
import { ShengShouEquip } from './ShengShouEquip';
import { ThorDissolvePop } from './ThorDissolvePop';
import { ThorEquip } from './ThorEquip';
import { ThorEquipTunShi } from './ThorEquipTunShi';
import { ThorPuPop } from './ThorPuPop';
import { RoleZhiZunPop, ThorEquipPop } from './windows';

feature({
  stage: 'cliff',
  windows: { 480: OtherThorEquipPop, 690: ThorEquipPop, 746: ThorPuPop, 3012: RoleZhiZunPop, 6880: ThorDissolvePop },
  pages: { ShengShouEquip, ThorEquip, OtherThorEquip, ThorEquipTunShi },
});

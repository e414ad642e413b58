import { feature } from '../../core/features';
import { CaiShenDialog } from './CaiShenDialog';
import { CangBaoTuCtrl } from './CangBaoTuCtrl';
import { ChangedNamePop } from './ChangedNamePop';
import { EquipBagPop } from './EquipBagPop';

feature({
  windows: { 421: EquipBagPop, 761: CangBaoTuCtrl, 771: ChangedNamePop, 808: CaiShenDialog },
  standing: { 421: { aside: true } },
  stage: 'forge',
});

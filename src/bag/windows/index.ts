import { feature } from '../../core/features';
import { equipmentPouch, renaming, treasureMap, wealthGod } from '../doors';
import { CaiShenDialog } from './CaiShenDialog';
import { CangBaoTuCtrl } from './CangBaoTuCtrl';
import { ChangedNamePop } from './ChangedNamePop';
import { EquipBagPop } from './EquipBagPop';

feature({
  windows: {
    [equipmentPouch.type]: EquipBagPop,
    [treasureMap.type]: CangBaoTuCtrl,
    [renaming.type]: ChangedNamePop,
    [wealthGod.type]: CaiShenDialog,
  },
  standing: { [equipmentPouch.type]: { aside: true }, [treasureMap.type]: { aside: true, plays: true } },
  stage: 'forge',
});

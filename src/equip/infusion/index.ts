import { feature } from '../../core/features';
import { EquipGuanZhu } from './EquipGuanZhu';

feature({
  pages: { EquipGuanZhu },
});

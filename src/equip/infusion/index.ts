import { feature } from '../../core/features';
import { EquipGuanZhu } from './EquipGuanZhu';

feature({
  stage: 'crystal',
  pages: { EquipGuanZhu },
});

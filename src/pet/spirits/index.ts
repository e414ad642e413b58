import { feature } from '../../core/features';
import { spiritEquipment, spiritForms } from '../doors';
import { WarflagPanl } from './WarflagPanl';
import { ZlEquipPop, ZlEquipPop2 } from './windows';
import { ZlEquipPanel } from './ZlEquipPanel';
import { ZlEquipPanel2 } from './ZlEquipPanel2';

feature({
  stage: 'camp',
  windows: { [spiritEquipment.type]: ZlEquipPop, [spiritForms.type]: ZlEquipPop2 },
  pages: { WarflagPanl, ZlEquipPanel, ZlEquipPanel2 },
});

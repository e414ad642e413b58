import { feature } from '../../core/features';
import { WarflagPanl } from './WarflagPanl';
import { ZlEquipPop, ZlEquipPop2 } from './windows';
import { ZlEquipPanel } from './ZlEquipPanel';
import { ZlEquipPanel2 } from './ZlEquipPanel2';

feature({
  stage: 'camp',
  windows: { 596: ZlEquipPop, 3005: ZlEquipPop2 },
  pages: { WarflagPanl, ZlEquipPanel, ZlEquipPanel2 },
});

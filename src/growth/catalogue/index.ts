import { feature } from '../../core/features';
import { cataloguePiece } from '../doors';
import * as controls from './controls';
import { QunXiongTuLuEquip } from './QunXiongTuLuEquip';
import { QunXiongTuLuPanel } from './QunXiongTuLuPanel';
import { TuLuData } from './TuLuData';
import { TuLuEquipDialog } from './TuLuEquipDialog';

feature({
  stores: { tuluData: TuLuData },
  controls,
  stage: 'library',
  windows: { [cataloguePiece.type]: TuLuEquipDialog },
  pages: { QunXiongTuLuEquip, QunXiongTuLuPanel },
});

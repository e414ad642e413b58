import { feature } from '../../core/features';
import * as controls from './controls';
import { QunXiongTuLuEquip } from './QunXiongTuLuEquip';
import { QunXiongTuLuPanel } from './QunXiongTuLuPanel';
import { TuLuData } from './TuLuData';
import { TuLuEquipDialog } from './TuLuEquipDialog';

feature({
  stores: { tuluData: TuLuData },
  controls,
  stage: 'library',
  windows: { 499: TuLuEquipDialog },
  pages: { QunXiongTuLuEquip, QunXiongTuLuPanel },
});

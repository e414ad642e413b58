import { feature } from '../../core/features';
import { QunXiongTuLuEquip } from './QunXiongTuLuEquip';
import { QunXiongTuLuPanel } from './QunXiongTuLuPanel';
import { TuLuEquipDialog } from './TuLuEquipDialog';

feature({ stage: 'library', windows: { 499: TuLuEquipDialog }, pages: { QunXiongTuLuEquip, QunXiongTuLuPanel } });

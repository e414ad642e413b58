import { feature } from '../../core/features';
import { ShengHunEquipPanel } from './ShengHunEquipPanel';
import { ShengHunQiangHuaPanel } from './ShengHunQiangHuaPanel';
import { ShengHunQiangHuaPop } from './ShengHunQiangHuaPop';

feature({
  stage: 'stars',
  windows: { 3078: ShengHunQiangHuaPop },
  pages: { ShengHunEquipPanel, ShengHunQiangHuaPanel },
});

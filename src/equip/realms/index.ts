import { feature } from '../../core/features';
import { soulStrengthening } from '../doors';
import { ShengHunEquipPanel } from './ShengHunEquipPanel';
import { ShengHunQiangHuaPanel } from './ShengHunQiangHuaPanel';
import { ShengHunQiangHuaPop } from './ShengHunQiangHuaPop';

feature({
  stage: 'stars',
  windows: { [soulStrengthening.type]: ShengHunQiangHuaPop },
  pages: { ShengHunEquipPanel, ShengHunQiangHuaPanel },
});

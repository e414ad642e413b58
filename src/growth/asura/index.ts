import { feature } from '../../core/features';
import { XiuLuoEquipPanel } from './XiuLuoEquipPanel';
import { XiuLuoPop } from './XiuLuoPop';

feature({
  windows: { 435: XiuLuoPop },
  pages: { XiuLuoEquipPanel },
});

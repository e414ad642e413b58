import { feature } from '../../core/features';
import { XiuLuoEquipPanel } from './XiuLuoEquipPanel';
import { XiuLuoPop } from './XiuLuoPop';

feature({
  stage: 'volcano',
  windows: { 435: XiuLuoPop },
  pages: { XiuLuoEquipPanel },
});

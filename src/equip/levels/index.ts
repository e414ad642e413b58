import { feature } from '../../core/features';
import { ChanShiEquipPanel } from './ChanShiEquipPanel';
import { ForgePop_sz } from './ForgePop_sz';
import { ForgePop_zh } from './ForgePop_zh';
import { JinglianEquipPanel } from './JinglianEquipPanel';
import { JueXingEquipPanel } from './JueXingEquipPanel';

feature({
  stage: 'forge',
  pages: { ChanShiEquipPanel, ForgePop_sz, ForgePop_zh, JinglianEquipPanel, JueXingEquipPanel },
});

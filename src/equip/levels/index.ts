import { furnace } from '../../core/doors';
import { feature } from '../../core/features';
import { ChanShiEquipPanel } from './ChanShiEquipPanel';
import { ForgePop_sz } from './ForgePop_sz';
import { ForgePop_zh } from './ForgePop_zh';
import { JinglianEquipPanel } from './JinglianEquipPanel';
import { JueXingEquipPanel } from './JueXingEquipPanel';

feature({
  stage: 'forge',
  pages: { ChanShiEquipPanel, ForgePop_sz, ForgePop_zh, JinglianEquipPanel, JueXingEquipPanel },
  tabs: { ForgePop_sz: { window: furnace.type, tab: 3, name: '神铸' }, ForgePop_zh: { window: furnace.type, tab: 7, name: '半神' } },
});

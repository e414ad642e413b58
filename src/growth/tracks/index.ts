import { bladeTrials } from '../../core/doors';
import { feature } from '../../core/features';
import { bladeMaster, dragonOrder } from '../doors';
import { ChiBangPanel } from './ChiBangPanel';
import { ShengJianShiLianPop, ShengLongMiLingPop } from './holySwordWindows';
import { JianZhenPanel } from './JianZhenPanel';
import { JianZhongPanel } from './JianZhongPanel';
import { JingMaiPanel } from './JingMaiPanel';
import { WangGuanPanel, WuhunPanel, XiuLuoXueMaiPanel, ZhanWenPanel } from './plainTracks';
import { ShengJianGMDialog } from './ShengJianGMDialog';
import { ShengJianShiLianPanel } from './ShengJianShiLianPanel';
import { ShenYinPanel } from './ShenYinPanel';
import { GuardPanel, ShengJianPanel } from './slotTracks';

feature({
  stage: 'bamboo',
  windows: { [bladeMaster.type]: ShengJianGMDialog, [bladeTrials.type]: ShengJianShiLianPop, [dragonOrder.type]: ShengLongMiLingPop },
  // biome-ignore format: a list, in lines that belong together
  pages: {
    ChiBangPanel, GuardPanel, JianZhenPanel, JianZhongPanel, JingMaiPanel,
    ShengJianPanel, ShenYinPanel, ShengJianShiLianPanel, WangGuanPanel, WuhunPanel, XiuLuoXueMaiPanel, ZhanWenPanel,
  },
});

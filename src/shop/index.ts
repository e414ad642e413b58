import { feature } from '../core/features';
import { GoalVipData } from './GoalVipData';
import { JuBaoData } from './JuBaoData';
import { NewFakeVipData } from './NewFakeVipData';
import { PaimaiData } from './PaimaiData';
import { FirstChargeShow } from './recharge/FirstChargeShow';
import { DailyRechargePop, RechargePop } from './recharge/RechargePop';
import { ShangGuData } from './ShangGuData';
import { StoreData } from './StoreData';
import { GoalVipPop } from './sponsor/GoalVipPop';
import { SponsorVipPop } from './sponsor/SponsorVipPop';
import { NpcStore } from './store/NpcStore';
import { StorePop } from './store/StorePop';
import { StoreCailiaoPop, UnionStore, ZMStorePop } from './store/storeWindows';
import { ZhanChangStore } from './store/ZhanChangStore';
import { TradeData } from './TradeData';
import { FakeVipPop } from './vip/FakeVipPop';
import './hints';
import { buttons } from './buttons';
import * as controls from './controls';

feature({
  buttons,
  controls,
  stage: 'market',
  windows: {
    514: UnionStore,
    520: StorePop,
    546: GoalVipPop,
    576: FakeVipPop,
    614: SponsorVipPop,
    3055: FirstChargeShow,
    644: StoreCailiaoPop,
    779: NpcStore,
    3067: ZMStorePop,
  },
  pages: { DailyRechargePop, RechargePop, ZhanChangStore },
  stores: {
    goalVipData: GoalVipData,
    jubao: JuBaoData,
    newFakeVipData: NewFakeVipData,
    paimai: PaimaiData,
    shanggu: ShangGuData,
    store: StoreData,
    trade: TradeData,
  },
});

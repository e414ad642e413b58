import { feature } from '../core/features';
import { PaimaiData } from './auction/PaimaiData';
import { NewFakeVipData } from './NewFakeVipData';
import { FirstChargeShow } from './recharge/FirstChargeShow';
import { DailyRechargePop, RechargePop } from './recharge/RechargePop';
import { GoalVipData } from './sponsor/GoalVipData';
import { GoalVipPop } from './sponsor/GoalVipPop';
import { SponsorVipPop } from './sponsor/SponsorVipPop';
import { NpcStore } from './store/NpcStore';
import { StoreData } from './store/StoreData';
import { StorePop } from './store/StorePop';
import { StoreCailiaoPop, UnionStore, ZMStorePop } from './store/storeWindows';
import { ZhanChangStore } from './store/ZhanChangStore';
import { TradeData } from './trade/TradeData';
import { JuBaoData } from './vault/JuBaoData';
import { ShangGuData } from './vault/ShangGuData';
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

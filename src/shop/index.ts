import { feature } from '../core/features';
import { GoalVipData } from './GoalVipData';
import { JuBaoData } from './JuBaoData';
import { NewFakeVipData } from './NewFakeVipData';
import { PaimaiData } from './PaimaiData';
import { ShangGuData } from './ShangGuData';
import { StoreData } from './StoreData';
import { TradeData } from './TradeData';
import './hints';

feature({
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

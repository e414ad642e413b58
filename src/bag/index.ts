import { feature } from '../core/features';
import { BagData } from './BagData';
import { BagItemHandldeDialog } from './BagItemHandldeDialog';
import { BagPop } from './BagPop';
import { BatchItemCompoundAlert, ExchangeCompoundAlert } from './batch/BatchItemCompoundAlert';
import { BatchItemExchangeAlert } from './batch/BatchItemExchangeAlert';
import { BatchItemResolveAlert } from './batch/BatchItemResolveAlert';
import { BatchItemUseAlert } from './batch/BatchItemUseAlert';
import { BagRandomBoxDialogPop } from './boxes/BagRandomBoxDialogPop';
import { BlindBoxDialog } from './boxes/BlindBoxDialog';
import { GiftBagPop, GiftBagPop1 } from './boxes/GiftBagPop';
import { CangBaoTuData } from './CangBaoTuData';
import { BagPopCompound } from './compound/BagPopCompound';
import { CloudTraderPanel } from './compound/CloudTraderPanel';
import { HechengPop, ZMCompoundPop } from './compound/HechengPop';
import { NewCompound } from './compound/NewCompound';
import { ResolvePop } from './compound/ResolvePop';
import { SmeltPop } from './compound/SmeltPop';
import { FirstGetArmAlert } from './exchange/FirstGetArmAlert';
import { juexueCompoundPop } from './exchange/juexueCompoundPop';
import { SuperRecyclePop } from './exchange/SuperRecyclePop';
import { AegisData } from './synthesis/AegisData';
import './hints';
import { buttons } from './buttons';
import * as controls from './controls';
import { NoticeUseItemView } from './notices/NoticeUseItemView';
import { NoticeWearEquipView } from './notices/NoticeWearEquipView';
import { RecyclePop } from './recycle/RecyclePop';
import { RecycleTipsDialog } from './recycle/RecycleTipsDialog';
import { StoragePop } from './StoragePop';
import { notices } from './store/offers';
import { NewRefineEquip2 } from './synthesis/NewRefineEquip2';
import { RefineEquipUp } from './synthesis/RefineEquipUp';
import { CaiShenDialog } from './windows/CaiShenDialog';
import { CangBaoTuCtrl } from './windows/CangBaoTuCtrl';
import { ChangedNamePop } from './windows/ChangedNamePop';
import { EquipBagPop } from './windows/EquipBagPop';

feature({
  buttons,
  controls,
  stage: 'forge',
  windows: {
    421: EquipBagPop,
    451: BlindBoxDialog,
    500: BatchItemResolveAlert,
    518: HechengPop,
    541: BagPop,
    542: StoragePop,
    544: SuperRecyclePop,
    622: FirstGetArmAlert,
    559: GiftBagPop,
    581: juexueCompoundPop,
    589: SmeltPop,
    633: ExchangeCompoundAlert,
    634: BatchItemCompoundAlert,
    636: RefineEquipUp,
    671: RecyclePop,
    683: BagItemHandldeDialog,
    735: BatchItemUseAlert,
    739: BatchItemExchangeAlert,
    761: CangBaoTuCtrl,
    771: ChangedNamePop,
    791: RecycleTipsDialog,
    808: CaiShenDialog,
    832: BagRandomBoxDialogPop,
    3042: GiftBagPop1,
    3069: ZMCompoundPop,
  },
  standing: {
    421: { aside: true },
    541: { aside: true },
    542: { aside: true, withBag: { at: [-578, -232], bag: [0, -232] } },
    671: { aside: true, withBag: { at: [20, -232], bag: [-575, -232] } },
  },
  pages: { BagPopCompound, CloudTraderPanel, NewCompound, NewRefineEquip2, ResolvePop },
  stores: {
    aegis: AegisData,
    bag: BagData,
    cangbaotu: CangBaoTuData,
  },
  tabs: { CloudTraderPanel: { window: 560, tab: 4, name: '熔炉' } },
});

notices.use = (entry, gain) => new NoticeUseItemView().open(entry, gain);
notices.wear = (entry, gain, owner) => new NoticeWearEquipView().open(entry, gain, owner);

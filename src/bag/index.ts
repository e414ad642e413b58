import { feature } from '../core/features';
import { AegisData } from './AegisData';
import { BagData } from './BagData';
import { BagItemHandldeDialog } from './BagItemHandldeDialog';
import { BagPop } from './BagPop';
import { CangBaoTuData } from './CangBaoTuData';
import './hints';
import { NoticeUseItemView } from './notices/NoticeUseItemView';
import { NoticeWearEquipView } from './notices/NoticeWearEquipView';
import { notices } from './store/offers';

feature({
  windows: { 541: BagPop, 683: BagItemHandldeDialog },
  stores: {
    aegis: AegisData,
    bag: BagData,
    cangbaotu: CangBaoTuData,
  },
});

notices.use = (entry, gain) => new NoticeUseItemView().open(entry, gain);
notices.wear = (entry, gain, owner) => new NoticeWearEquipView().open(entry, gain, owner);

import { feature } from '../core/features';
import { AegisData } from './AegisData';
import { BagData } from './BagData';
import { BagItemHandldeDialog } from './BagItemHandldeDialog';
import { BagPop } from './BagPop';
import { CangBaoTuData } from './CangBaoTuData';
import './hints';

feature({
  windows: { 541: BagPop, 683: BagItemHandldeDialog },
  stores: {
    aegis: AegisData,
    bag: BagData,
    cangbaotu: CangBaoTuData,
  },
});

import { feature } from '../core/features';
import { AegisData } from './AegisData';
import { BagData } from './BagData';
import { CangBaoTuData } from './CangBaoTuData';
import './hints';

feature({
  stores: {
    aegis: AegisData,
    bag: BagData,
    cangbaotu: CangBaoTuData,
  },
});

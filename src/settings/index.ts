import { feature } from '../core/features';
import { AIGuaJiData } from './AIGuaJiData';
import { XunHangData } from './XunHangData';

feature({
  stores: {
    aiguaji: AIGuaJiData,
    xunhang: XunHangData,
  },
});

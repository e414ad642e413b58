import { feature } from '../../core/features';
import { freeGifts } from '../doors';
import * as controls from './controls';
import { FreeGiftPop } from './FreeGiftPop';
import { JuBaoData } from './JuBaoData';
import { JuBaoPanel } from './JuBaoPanel';
import { MiZangPanel } from './MiZangPanel';
import { ShangGuData } from './ShangGuData';

feature({
  stores: { jubao: JuBaoData, shanggu: ShangGuData },
  controls,
  stage: 'vault',
  windows: { [freeGifts.type]: FreeGiftPop },
  pages: { JuBaoPanel, MiZangPanel },
});

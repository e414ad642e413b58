import { feature } from '../../core/features';
import * as controls from './controls';
import { FREE_GIFTS, FreeGiftPop } from './FreeGiftPop';
import { JuBaoData } from './JuBaoData';
import { JuBaoPanel } from './JuBaoPanel';
import { MiZangPanel } from './MiZangPanel';
import { ShangGuData } from './ShangGuData';

feature({
  stores: { jubao: JuBaoData, shanggu: ShangGuData },
  controls,
  stage: 'vault',
  windows: { [FREE_GIFTS]: FreeGiftPop },
  pages: { JuBaoPanel, MiZangPanel },
});

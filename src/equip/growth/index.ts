import { furnace, spiritGathering } from '../../core/doors';
import { feature } from '../../core/features';
import { pageWindow } from '../../ui/pageWindow';
import * as controls from './controls';
import { JuLingPanel } from './JuLingPanel';
import { XingChengPanel } from './XingChengPanel';
import { XiuXianData } from './XiuXianData';
import { XiuXianPop } from './XiuXianPop';

feature({
  stores: { xiuxian: XiuXianData },
  controls,
  stage: 'clouds',
  windows: { [spiritGathering.type]: pageWindow('JuLingPopSkin', JuLingPanel, { w: 604, h: 484, title: '聚灵' }) },
  pages: { JuLingPanel, XingChengPanel, XiuXianPop },
  tabs: { XiuXianPop: { window: furnace.type, tab: 11, name: '境界' }, XingChengPanel: { window: furnace.type, tab: 18, name: '星辰' } },
});

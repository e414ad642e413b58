import { asuraHub, rebirthHub } from '../../core/doors';
import { feature } from '../../core/features';
import { talentLevels, talentPages } from '../doors';
import * as controls from './controls';
import { TianFData } from './TianFData';
import { TianFuData } from './TianFuData';
import { TianFuLevelUpDialog } from './TianFuLevelUpDialog';
import { TianFuPanel } from './TianFuPanel';
import { TianFuPop } from './TianFuPop';
import { XLTianFuPanel } from './XLTianFuPanel';

feature({
  stores: { tianf: TianFData, tianfuData: TianFuData },
  controls,
  stage: 'stars',
  windows: { [talentLevels.type]: TianFuLevelUpDialog, [talentPages.type]: TianFuPop },
  pages: { TianFuPanel, XLTianFuPanel },
  tabs: {
    XLTianFuPanel: { window: asuraHub.type, tab: 3, name: '天赋', title: '觉醒天赋', hint: a => a.tianfuClsHint[2] },
    TianFuPanel: { window: rebirthHub.type, tab: 8, name: '天赋', hint: a => a.tianfuClsHint[1] },
  },
});

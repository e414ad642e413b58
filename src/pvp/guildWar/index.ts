import { captureProgress, guildWarKills, guildWarResult } from '../../core/doors';
import { feature } from '../../core/features';
import { guildWarHub, guildWarRules, guildWarTime } from '../doors';
import * as controls from './controls';
import { FuzhanCtrl } from './FuzhanCtrl';
import { FuzhanGamePanel } from './FuzhanGamePanel';
import { FuzhanMasterPanel } from './FuzhanMasterPanel';
import { FuzhanMizhenPanel } from './FuzhanMizhenPanel';
import { FuzhanPop } from './FuzhanPop';
import { FuzhanRewardPanel } from './FuzhanRewardPanel';
import { FuzhanStarPanel } from './FuzhanStarPanel';
import { FuzhanWorldPanel } from './FuzhanWorldPanel';
import { FuZhanTime, FuzhanProgress } from './mazeBars';
import { FuzhanKdaDialog, FuzhanResultDialog } from './results';
import { FuzhanRuleDialog, FuzhanRulePanel } from './rules';
import { ServerWarData } from './ServerWarData';

feature({
  windows: {
    [captureProgress.type]: FuzhanProgress,
    [guildWarHub.type]: FuzhanPop,
    [guildWarRules.type]: FuzhanRuleDialog,
    [guildWarResult.type]: FuzhanResultDialog,
    [guildWarTime.type]: FuZhanTime,
    [guildWarKills.type]: FuzhanKdaDialog,
  },
  pages: {
    FuzhanCtrl,
    FuzhanGamePanel,
    FuzhanMasterPanel,
    FuzhanMizhenPanel,
    FuzhanRewardPanel,
    FuzhanRulePanel,
    FuzhanStarPanel,
    FuzhanWorldPanel,
  },
  stores: { serverWar: ServerWarData },
  standing: {
    [captureProgress.type]: { layer: 'mainLayer' },
    [guildWarTime.type]: { layer: 'commonLayer', tellsScore: true },
    [guildWarHub.type]: { endsWithMap: true },
    [guildWarResult.type]: { leadsOut: true },
  },
  controls,
  stage: 'arena',
});

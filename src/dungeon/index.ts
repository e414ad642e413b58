import { feature } from '../core/features';
import { BloodMainView } from './blood/BloodMainView';
import { QunXiongChouKaResult } from './cards/QunXiongChouKaResult';
import { QunXiongMiBaoPanel } from './cards/QunXiongMiBaoPanel';
import { QunXiongStoragePop } from './cards/QunXiongStoragePop';
import { QunXiongTuLuPop } from './cards/QunXiongTuLuPop';
import { TianGuanPanel, TianGuanPop } from './gates/TianGuanPanel';
import { TianGuanResultPop } from './gates/TianGuanResultPop';
import { LayEggsAddAlert } from './hatching/LayEggsAddAlert';
import { LayEggsData } from './hatching/LayEggsData';
import { LayEggsGiftAlert } from './hatching/LayEggsGiftAlert';
import { LayEggsPanel, LayEggsPop } from './hatching/LayEggsPanel';
import { LayEggsTJPanel } from './hatching/LayEggsTJPanel';
import { LayEggsWayAlert } from './hatching/LayEggsWayAlert';
import { hudPages, hudWindows } from './hud';
import { MapPanel } from './maps/MapPanel';
import { NestData } from './nest/NestData';
import { NestPop } from './nest/NestPop';
import { NestTeamDialog } from './nest/NestTeamDialog';
import { NestTeamRank } from './nest/NestTeamRank';
import { NestSingleReward } from './nest/singleRewards';
import { MiniGamePanel } from './puzzle/MiniGamePanel';
import { results } from './results';
import { WuJiangHaiYuPop, WuJinZhiHaiPanel } from './sea/WuJinZhiHaiPanel';
import { GodTowerData } from './tower/GodTowerData';
import { GodTowerDupResultPop } from './tower/GodTowerDupResultPop';
import { GodTowerPage } from './tower/GodTowerPage';
import { GodTowerPop } from './tower/GodTowerPop';
import { GodTowerFundPop, GodTowerRewardsPop } from './tower/prizes';
import { HuanJingFundPop, HuanJingTowerRankDialog, HuanJingTowerRewardsPop } from './trial/dialogs';
import { HuanJingTowerPanel } from './trial/HuanJingTowerPanel';
import { QunXiongHuanJingPop } from './trial/QunXiongHuanJingPop';
import './hints';
import { buttons } from './buttons';
import * as controls from './controls';

feature({
  buttons,
  controls,
  stage: 'crystal',
  windows: {
    199: BloodMainView,
    547: MapPanel,
    ...results,
    ...hudWindows,
    338: WuJiangHaiYuPop,
    413: QunXiongHuanJingPop,
    414: QunXiongChouKaResult,
    415: QunXiongStoragePop,
    416: HuanJingTowerRankDialog,
    417: HuanJingTowerRewardsPop,
    419: QunXiongTuLuPop,
    497: HuanJingFundPop,
    527: NestSingleReward,
    528: GodTowerPop,
    533: NestTeamRank,
    553: MiniGamePanel,
    556: LayEggsPop,
    563: LayEggsAddAlert,
    564: LayEggsGiftAlert,
    575: LayEggsWayAlert,
    623: TianGuanResultPop,
    697: GodTowerFundPop,
    706: GodTowerRewardsPop,
    798: NestTeamDialog,
    3062: WuJinZhiHaiPanel,
    5280: TianGuanPop,
    801: GodTowerDupResultPop,
  },
  standing: {
    205: { layer: 'mainLayer' },
    210: { layer: 'mainLayer' },
    211: { layer: 'mainLayer' },
    223: { layer: 'mainLayer' },
    232: { layer: 'mainLayer' },
    234: { layer: 'mainLayer' },
    233: { layer: 'commonLayer' },
    471: { layer: 'commonLayer' },
    199: { layer: 'mainLayer' },
  },
  pages: {
    ...hudPages,
    GodTowerPage,
    HuanJingTowerPanel,
    LayEggsPanel,
    LayEggsTJPanel,
    NestPop,
    QunXiongMiBaoPanel,
    TianGuanPanel,
  },
  stores: {
    godTower: GodTowerData,
    layeggs: LayEggsData,
    nest: NestData,
  },
});

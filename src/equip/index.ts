import { feature } from '../core/features';
import { AntiqueData } from './antiques/AntiqueData';
import { AwakeEquipData } from './awaken/AwakeEquipData';
import { AwakeEquipPanel } from './awaken/AwakeEquipPanel';
import { RolePop_awake } from './awaken/RolePop_awake';
import { CompoundData } from './CompoundData';
import { ShenZhuPanel } from './casting/ShenZhuPanel';
import * as controls from './controls';
import { ShenbingData } from './divine/ShenbingData';
import { ForgeData } from './ForgeData';
import { NiepanAllPop } from './forge/NiepanAllPop';
import { NiepanPanel } from './forge/NiepanPanel';
import { NiepanPop2 } from './forge/NiepanPop2';
import { ShenBaoData } from './furnace/ShenBaoData';
import { BaoshiData } from './gems/BaoshiData';
import { BaoshiPop } from './gems/BaoshiPop';
import { NewBaoshiPanel } from './gems/NewBaoshiPanel';
import { XiuXianData } from './growth/XiuXianData';
import { HunQiData } from './HunQiData';
import { LianhunEquipData } from './LianhunEquipData';
import { NiepanData } from './NiepanData';
import { NewCuilianPop } from './refine/NewCuilianPop';
import { ZhuLingData } from './ring/ZhuLingData';
import { ZhuLingPanel } from './ring/ZhuLingPanel';
import { FuWenEquipPanel } from './runes/FuWenEquipPanel';
import { EquipTaskData } from './selection/EquipTaskData';
import { ShenXuanData } from './selection/ShenXuanData';
import { ThorEquipData } from './thor/ThorEquipData';
import { GossipData } from './trigrams/GossipData';
import { ZhuxianPeishiEquipData } from './ZhuxianPeishiEquipData';

feature({
  controls,
  stage: 'forge',
  windows: { 537: NewCuilianPop, 646: BaoshiPop, 708: NiepanAllPop },
  pages: {
    AwakeEquipPanel,
    RolePop_awake,
    FuWenEquipPanel,
    NewBaoshiPanel,
    NiepanPanel,
    NiepanPop2,
    ShenZhuPanel,
    ZhuLingPanel,
  },
  stores: {
    antique: AntiqueData,
    awake: AwakeEquipData,
    baoshi: BaoshiData,
    compoundData: CompoundData,
    equiptask: EquipTaskData,
    forge: ForgeData,
    gossip: GossipData,
    hunqi: HunQiData,
    lianhunEq: LianhunEquipData,
    niepan: NiepanData,
    shenbao: ShenBaoData,
    shenxuan: ShenXuanData,
    shenbing: ShenbingData,
    thor: ThorEquipData,
    xiuxian: XiuXianData,
    zhuling: ZhuLingData,
    zhuxainpeishi: ZhuxianPeishiEquipData,
  },
  tabs: { AwakeEquipPanel: { window: 560, tab: 17, name: '觉醒' } },
});

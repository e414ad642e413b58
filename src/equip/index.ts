import { feature } from '../core/features';
import { AntiqueData } from './AntiqueData';
import { AwakeEquipData } from './AwakeEquipData';
import { AwakeEquipPanel } from './awaken/AwakeEquipPanel';
import { RolePop_awake } from './awaken/RolePop_awake';
import { BaoshiData } from './BaoshiData';
import { CompoundData } from './CompoundData';
import { ShenZhuPanel } from './casting/ShenZhuPanel';
import * as controls from './controls';
import { EquipTaskData } from './EquipTaskData';
import { ForgeData } from './ForgeData';
import { NiepanAllPop } from './forge/NiepanAllPop';
import { NiepanPanel } from './forge/NiepanPanel';
import { NiepanPop2 } from './forge/NiepanPop2';
import { GossipData } from './GossipData';
import { BaoshiPop } from './gems/BaoshiPop';
import { NewBaoshiPanel } from './gems/NewBaoshiPanel';
import { HunQiData } from './HunQiData';
import { LianhunEquipData } from './LianhunEquipData';
import { NiepanData } from './NiepanData';
import { NewCuilianPop } from './refine/NewCuilianPop';
import { ZhuLingPanel } from './ring/ZhuLingPanel';
import { FuWenEquipPanel } from './runes/FuWenEquipPanel';
import { ShenBaoData } from './ShenBaoData';
import { ShenbingData } from './ShenbingData';
import { ShenXuanData } from './ShenXuanData';
import { ThorEquipData } from './ThorEquipData';
import { XiuXianData } from './XiuXianData';
import { ZhuLingData } from './ZhuLingData';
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

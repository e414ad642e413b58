import { furnace } from '../core/doors';
import { feature } from '../core/features';
import { CompoundData } from './CompoundData';
import * as controls from './controls';
import { ForgeData } from './ForgeData';
import { HunQiData } from './HunQiData';
import { LianhunEquipData } from './LianhunEquipData';
import { NiepanData } from './NiepanData';
import { ZhuxianPeishiEquipData } from './ZhuxianPeishiEquipData';

feature({
  controls,
  stage: 'forge',
  stores: {
    compoundData: CompoundData,
    forge: ForgeData,
    hunqi: HunQiData,
    lianhunEq: LianhunEquipData,
    niepan: NiepanData,
    zhuxainpeishi: ZhuxianPeishiEquipData,
  },
  tabs: { AwakeEquipPanel: { window: furnace.type, tab: 17, name: '觉醒' } },
});

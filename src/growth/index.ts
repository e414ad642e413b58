import { feature } from '../core/features';
import { MiBaoData } from './ancient/MiBaoData';
import { TuLuData } from './catalogue/TuLuData';
import { TuJianData } from './collections/TuJianData';
import * as controls from './controls';
import { FaBaoData } from './FaBaoData';
import { FameData } from './FameData';
import { FaqiData } from './FaqiData';
import { FashenData } from './FashenData';
import { FeiJianData } from './FeiJianData';
import { FeiShengData } from './FeiShengData';
import { HeroData } from './HeroData';
import { JuLingData } from './JuLingData';
import { LiveAssistData } from './LiveAssistData';
import { MingWenData } from './MingWenData';
import { PinTuData } from './PinTuData';
import { FootData } from './rings/FootData';
import { WingData } from './rings/WingData';
import { TalentData } from './TalentData';
import { TreasureData } from './TreasureData';
import { TianFData } from './talents/TianFData';
import { TianFuData } from './talents/TianFuData';
import { ZhanqiData } from './ZhanqiData';

feature({
  controls,
  stage: 'temple',
  stores: {
    fabao: FaBaoData,
    fame: FameData,
    faqi: FaqiData,
    fashen: FashenData,
    feijian: FeiJianData,
    feisheng: FeiShengData,
    foot: FootData,
    hero: HeroData,
    juling: JuLingData,
    liveassist: LiveAssistData,
    miBao: MiBaoData,
    mingwen: MingWenData,
    pintu: PinTuData,
    talent: TalentData,
    tianf: TianFData,
    tianfuData: TianFuData,
    trea: TreasureData,
    tujian: TuJianData,
    tuluData: TuLuData,
    wing: WingData,
    zhanqi: ZhanqiData,
  },
});

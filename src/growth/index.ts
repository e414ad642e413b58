import { feature } from '../core/features';
import { MiBaoData } from './ancient/MiBaoData';
import { TuLuData } from './catalogue/TuLuData';
import { TuJianData } from './collections/TuJianData';
import * as controls from './controls';
import { FashenData } from './FashenData';
import { FeiShengData } from './FeiShengData';
import { TalentData } from './genius/TalentData';
import { FeiJianData } from './genre/FeiJianData';
import { HeroData } from './HeroData';
import { MingWenData } from './inscriptions/MingWenData';
import { JuLingData } from './JuLingData';
import { LiveAssistData } from './LiveAssistData';
import { FameData } from './looks/FameData';
import { FootData } from './rings/FootData';
import { WingData } from './rings/WingData';
import { PinTuData } from './sword/PinTuData';
import { TreasureData } from './TreasureData';
import { TianFData } from './talents/TianFData';
import { TianFuData } from './talents/TianFuData';
import { FaBaoData } from './treasures/FaBaoData';
import { FaqiData } from './treasures/FaqiData';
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

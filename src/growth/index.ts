import { feature } from '../core/features';
import * as controls from './controls';
import { FashenData } from './FashenData';
import { FeiShengData } from './FeiShengData';
import { HeroData } from './HeroData';
import { JuLingData } from './JuLingData';
import { LiveAssistData } from './LiveAssistData';
import { TreasureData } from './TreasureData';
import { ZhanqiData } from './ZhanqiData';

feature({
  controls,
  stage: 'temple',
  stores: {
    fashen: FashenData,
    feisheng: FeiShengData,
    hero: HeroData,
    juling: JuLingData,
    liveassist: LiveAssistData,
    trea: TreasureData,
    zhanqi: ZhanqiData,
  },
});

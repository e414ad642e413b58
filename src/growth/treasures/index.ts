import { feature } from '../../core/features';
import { magicTreasures, newVessels, vessels } from '../doors';
import { FaqiPop, FaqiPop_fq, NewFaqiPop, NewFaqiPop_fq } from './artefactPages';
import * as controls from './controls';
import { FaBaoData } from './FaBaoData';
import { FaBaoPanel } from './FaBaoPanel';
import { FaBaoPop } from './FaBaoPop';
import { FaqiData } from './FaqiData';

feature({
  stores: { fabao: FaBaoData, faqi: FaqiData },
  controls,
  stage: 'temple',
  windows: { [magicTreasures.type]: FaBaoPop, [vessels.type]: FaqiPop, [newVessels.type]: NewFaqiPop },
  pages: { FaBaoPanel, FaqiPop_fq, NewFaqiPop_fq },
});

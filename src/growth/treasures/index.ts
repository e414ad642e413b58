import { feature } from '../../core/features';
import { FaqiPop, FaqiPop_fq, NewFaqiPop, NewFaqiPop_fq } from './artefactPages';
import { FaBaoPanel } from './FaBaoPanel';
import { FaBaoPop } from './FaBaoPop';

feature({
  stage: 'temple',
  windows: { 423: FaBaoPop, 462: FaqiPop, 469: NewFaqiPop },
  pages: { FaBaoPanel, FaqiPop_fq, NewFaqiPop_fq },
});

import { feature } from '../../core/features';
import { InsureData } from './InsureData';
import { InsurePanel } from './InsurePanel';
import { InsurePop } from './InsurePop';
import { InsureControl, insuranceHints, insured } from './insurance';

feature({
  stage: 'vault',
  stores: { insure: InsureData },
  controls: { InsureControl },
  hints: insuranceHints,
  windows: { 554: InsurePop },
  pages: { InsurePanel },
  pieceStates: { insured },
  tabs: { InsurePanel: { window: 492, tab: 3, name: '投保' } },
});

import { soulsAndInsurance } from '../../core/doors';
import { feature } from '../../core/features';
import { insuranceWindow } from '../doors';
import { InsureData } from './InsureData';
import { InsurePanel } from './InsurePanel';
import { InsurePop } from './InsurePop';
import { InsureControl, insuranceHints, insured } from './insurance';

feature({
  stage: 'vault',
  stores: { insure: InsureData },
  controls: { InsureControl },
  hints: insuranceHints,
  windows: { [insuranceWindow.type]: InsurePop },
  pages: { InsurePanel },
  pieceStates: { insured },
  tabs: { InsurePanel: { window: soulsAndInsurance.type, tab: 3, name: '投保' } },
});

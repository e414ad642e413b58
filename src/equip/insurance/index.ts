import { feature } from '../../core/features';
import { InsurePanel } from './InsurePanel';
import { InsurePop } from './InsurePop';

feature({
  stage: 'vault',
  windows: { 554: InsurePop },
  pages: { InsurePanel },
});

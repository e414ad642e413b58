import { feature } from '../../core/features';
import { InsurePanel } from './InsurePanel';
import { InsurePop } from './InsurePop';

feature({
  windows: { 554: InsurePop },
  pages: { InsurePanel },
});

import { feature } from '../../core/features';
import { GuanZhuUpPanel } from './GuanZhuUpPanel';
import { WuhunPop } from './WuhunPop';

feature({
  windows: { 3061: WuhunPop },
  pages: { GuanZhuUpPanel },
});

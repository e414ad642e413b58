import { feature } from '../../core/features';
import { warriorSoul } from '../doors';
import { DoukaiPanel } from './DoukaiPanel';
import { GuanZhuUpPanel } from './GuanZhuUpPanel';
import { WuhunPop } from './WuhunPop';

feature({
  stage: 'river',
  windows: { [warriorSoul.type]: WuhunPop },
  pages: { DoukaiPanel, GuanZhuUpPanel },
});

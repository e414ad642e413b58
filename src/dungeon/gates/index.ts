import { feature } from '../../core/features';
import { TianGuanPanel, TianGuanPop } from './TianGuanPanel';
import { TianGuanResultPop } from './TianGuanResultPop';

feature({ windows: { 623: TianGuanResultPop, 5280: TianGuanPop }, pages: { TianGuanPanel }, stage: 'crystal' });

import { gateResult } from '../../core/doors';
import { feature } from '../../core/features';
import { darkGate } from '../doors';
import { TianGuanPanel, TianGuanPop } from './TianGuanPanel';
import { TianGuanResultPop } from './TianGuanResultPop';

feature({
  windows: { [gateResult.type]: TianGuanResultPop, [darkGate.type]: TianGuanPop },
  standing: { [gateResult.type]: { leadsOut: true } },
  pages: { TianGuanPanel },
  stage: 'crystal',
});

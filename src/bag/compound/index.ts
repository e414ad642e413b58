import { feature } from '../../core/features';
import { BagPopCompound } from './BagPopCompound';
import { CloudTraderPanel } from './CloudTraderPanel';
import { HechengPop, ZMCompoundPop } from './HechengPop';
import { NewCompound } from './NewCompound';
import { ResolvePop } from './ResolvePop';
import { SmeltPop } from './SmeltPop';

feature({
  windows: { 518: HechengPop, 589: SmeltPop, 3069: ZMCompoundPop },
  pages: { BagPopCompound, CloudTraderPanel, NewCompound, ResolvePop },
  stage: 'forge',
});

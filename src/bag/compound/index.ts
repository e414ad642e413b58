import { compoundHub, smelting } from '../../core/doors';
import { feature } from '../../core/features';
import { ascendedForge } from '../doors';
import { BagPopCompound } from './BagPopCompound';
import { CloudTraderPanel } from './CloudTraderPanel';
import { HechengPop, ZMCompoundPop } from './HechengPop';
import { NewCompound } from './NewCompound';
import { ResolvePop } from './ResolvePop';
import { SmeltPop } from './SmeltPop';

feature({
  windows: { [compoundHub.type]: HechengPop, [smelting.type]: SmeltPop, [ascendedForge.type]: ZMCompoundPop },
  pages: { BagPopCompound, CloudTraderPanel, NewCompound, ResolvePop },
  stage: 'forge',
});

import { firstPiece } from '../../core/doors';
import { feature } from '../../core/features';
import { rareExchange, secretSkills } from '../doors';
import { FirstGetArmAlert } from './FirstGetArmAlert';
import { juexueCompoundPop } from './juexueCompoundPop';
import { SuperRecyclePop } from './SuperRecyclePop';

feature({
  windows: { [rareExchange.type]: SuperRecyclePop, [firstPiece.type]: FirstGetArmAlert, [secretSkills.type]: juexueCompoundPop },
  stage: 'forge',
});

import { feature } from '../../core/features';
import { FirstGetArmAlert } from './FirstGetArmAlert';
import { juexueCompoundPop } from './juexueCompoundPop';
import { SuperRecyclePop } from './SuperRecyclePop';

feature({ windows: { 544: SuperRecyclePop, 622: FirstGetArmAlert, 581: juexueCompoundPop }, stage: 'forge' });

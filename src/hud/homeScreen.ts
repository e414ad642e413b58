import { goLive, type HomeScreen } from '../core/live';
import { checkShow } from './activity/showRules';
import { AttributeRune } from './small/AttributeRune';
import { ItemEffects } from './small/ItemEffects';

/** What stores and the world ask of the home screen. */
const homeScreen: HomeScreen = {
  checkShowAttribute: lines => AttributeRune.ins().checkShowAttribute(lines),
  checkShow: button => checkShow(button as never),
  addEquipFly: flight => ItemEffects.Instance.addEquipFly(flight),
  add3: flight => ItemEffects.Instance.add3(flight),
};

goLive({ homeScreen });

import { loading, roleCreation } from '../core/doors';
import { feature } from '../core/features';
import { CreateRoleUICtrl4 } from './CreateRoleUICtrl4';
import { LoadingUICtrl } from './LoadingUICtrl';

feature({
  windows: { [loading.type]: LoadingUICtrl, [roleCreation.type]: CreateRoleUICtrl4 },
  standing: { [loading.type]: { layer: 'topLayer' }, [roleCreation.type]: { layer: 'topLayer' } },
});

import { loading, roleCreation } from '../core/doors';
import { feature } from '../core/features';
import { gd } from '../core/live';
import { CreateRoleUICtrl4 } from './CreateRoleUICtrl4';
import { LoadingUICtrl } from './LoadingUICtrl';

feature({
  // What he was doing when the line was lost comes first: the zone tells of it when the line is back.
  needsHero: { line: () => gd.serv.isLost || gd.serv.reconnecting },
  windows: { [loading.type]: LoadingUICtrl, [roleCreation.type]: CreateRoleUICtrl4 },
  standing: { [loading.type]: { layer: 'topLayer' }, [roleCreation.type]: { layer: 'topLayer' } },
});

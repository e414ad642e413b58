import { feature } from '../core/features';
import { BiQiControl } from './BiQiControl';
import { EquipControl } from './EquipControl';
import { LoginControl } from './LoginControl';
import * as player from './player';
import { RoleControl } from './RoleControl';
import { ShenMoControl } from './ShenMoControl';
import * as social from './social';

feature({
  controls: {
    BiQiControl,
    EquipControl,
    LoginControl,
    RoleControl,
    ShenMoControl,
    ...player,
    ...social,
  },
});

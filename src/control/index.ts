import { feature } from '../core/features';
import { ActivityControl } from './ActivityControl';
import { BagControl } from './BagControl';
import { BiQiControl } from './BiQiControl';
import { BossControl } from './BossControl';
import { EquipControl } from './EquipControl';
import * as growth from './growth';
import { LoginControl } from './LoginControl';
import * as player from './player';
import * as pvp from './pvp';
import { RoleControl } from './RoleControl';
import { ShenMoControl } from './ShenMoControl';
import * as social from './social';
import * as trade from './trade';
import { UnionControl } from './UnionControl';

feature({
  controls: {
    ActivityControl,
    BagControl,
    BiQiControl,
    BossControl,
    EquipControl,
    LoginControl,
    RoleControl,
    ShenMoControl,
    UnionControl,
    ...growth,
    ...pvp,
    ...player,
    ...social,
    ...trade,
  },
});

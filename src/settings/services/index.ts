import { feature } from '../../core/features';
import { BindMobileAlert } from './BindMobileAlert';
import { CloudPhone } from './CloudPhone';
import { FuliPopKey, InviteCodePop } from './codes';

feature({ windows: { 568: BindMobileAlert, 645: InviteCodePop, 725: FuliPopKey, 3076: CloudPhone } });

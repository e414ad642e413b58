import { feature } from '../../core/features';
import { cloudPhone, inviteCode, phoneBinding, platformKey } from '../doors';
import { BindMobileAlert } from './BindMobileAlert';
import { CloudPhone } from './CloudPhone';
import { FuliPopKey, InviteCodePop } from './codes';

feature({
  windows: {
    [phoneBinding.type]: BindMobileAlert,
    [inviteCode.type]: InviteCodePop,
    [platformKey.type]: FuliPopKey,
    [cloudPhone.type]: CloudPhone,
  },
});

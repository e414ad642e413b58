import { feature } from '../core/features';
import { ActiveButtonsBoxDialog } from './activity/ActiveButtonsBoxDialog';
import { ActiveButtonsUICtrl } from './activity/ActiveButtonsUICtrl';
import { ActivityAdvanceCtrl } from './activity/ActivityAdvanceCtrl';
import './activity/ActivityRemindManager';
import { DragonAdvanceCtrl } from './activity/DragonAdvanceCtrl';
import { GiftsBoxDialog } from './activity/GiftsBoxDialog';
import { H5HomeUIDownCtrl } from './bar/H5HomeUIDownCtrl';
import { H5BuffInfoDialog } from './buffs/H5BuffInfoDialog';
import { BossInfoDialog, TongYongBossDialog } from './buffs/TongYongBossDialog';
import { ChatMaxCtrl } from './chat/ChatMaxCtrl';
import { ChatMinCtrl } from './chat/ChatMinCtrl';
import { H5ChatmaxCtrl } from './chat/H5ChatmaxCtrl';
import { KuafuChatAlert } from './chat/KuafuChatAlert';
import { HomeUIRightCtrl } from './desktop/HomeUIRightCtrl';
import { HomeUiDownCtrl } from './desktop/HomeUiDownCtrl';
import { MainUICtrl } from './frame/MainUICtrl';
import { MainUICtrlB } from './frame/MainUICtrlB';
import { HomeSmallMapCtrl } from './HomeSmallMapCtrl';
import { HomeUIVirtual } from './HomeUIVirtual';
import { BigWorldJumpPop, KuaFuJumpTipPop } from './launchers/hosts';
import { BigWorldJumpTip, KuaFuJumpTip2 } from './launchers/jumpPages';
import { KuaFuJumpTip1 } from './launchers/KuaFuJumpTip1';
import { KuaFuJumpTip3 } from './launchers/KuaFuJumpTip3';
import { H5RightActiveCtrl } from './left/H5RightActiveCtrl';
import './homeScreen';
import { buttons } from './buttons';
import { H5SkillPanel } from './keys/H5SkillPanel';
import { RandomSkillBtn1 } from './keys/RandomSkillBtn1';
import { H5ExpChangeBuffView } from './small/H5ExpChangeBuffView';
import { KillRoleAlert } from './targets/KillRoleAlert';
import { TaskNewDialog } from './task/TaskNewDialog';

feature({
  buttons,
  windows: {
    201: MainUICtrl,
    202: MainUICtrlB,
    203: HomeUiDownCtrl,
    204: ChatMaxCtrl,
    206: HomeUIRightCtrl,
    212: ChatMinCtrl,
    213: HomeSmallMapCtrl,
    214: RandomSkillBtn1,
    217: ActiveButtonsUICtrl,
    220: H5HomeUIDownCtrl,
    221: ActivityAdvanceCtrl,
    222: DragonAdvanceCtrl,
    226: H5RightActiveCtrl,
    228: KillRoleAlert,
    231: HomeUIVirtual,
    237: H5ExpChangeBuffView,
    302: H5ChatmaxCtrl,
    570: ActiveButtonsBoxDialog,
    702: H5BuffInfoDialog,
    800: TaskNewDialog,
    820: TongYongBossDialog,
    838: BossInfoDialog,
    841: KuafuChatAlert,
    3001: KuaFuJumpTipPop,
    3026: BigWorldJumpPop,
    3060: GiftsBoxDialog,
  },
  standing: {
    201: { layer: 'mainLayer' },
    202: { layer: 'mainLayer' },
    203: { layer: 'mainLayer' },
    204: { layer: 'mainLayer' },
    206: { layer: 'mainLayer' },
    212: { layer: 'mainLayer' },
    213: { layer: 'mainLayer' },
    214: { layer: 'mainLayer' },
    217: { layer: 'mainLayer' },
    220: { layer: 'mainLayer' },
    221: { layer: 'mainLayer' },
    222: { layer: 'mainLayer' },
    226: { layer: 'mainLayer' },
    228: { layer: 'commonLayer' },
    231: { layer: 'mainLayer' },
    237: { layer: 'mainLayer' },
    800: { layer: 'topLayer' },
  },
  pages: { BigWorldJumpTip, H5SkillPanel, KuaFuJumpTip1, KuaFuJumpTip2, KuaFuJumpTip3 },
});

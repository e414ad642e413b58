import {
  advanceNotice,
  buffList,
  chatBox,
  chatStrip,
  commonBosses,
  crossChatTip,
  crossJumps,
  desktopBar,
  desktopChat,
  desktopHome,
  experienceBuff,
  fieldBosses,
  homeButtons,
  phoneBar,
  phoneHome,
  runningActivities,
  smallMap,
  surpriseSkill,
} from '../core/doors';
import { feature } from '../core/features';
import { ActiveButtonsBoxDialog } from './activity/ActiveButtonsBoxDialog';
import { ActiveButtonsUICtrl } from './activity/ActiveButtonsUICtrl';
import { ActivityAdvanceCtrl } from './activity/ActivityAdvanceCtrl';
import { buttonBox, dragonNotice, giftsBox, greatWorldWays, joystick, nearTargets, quickSlots, taskDialog } from './doors';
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
    [desktopHome.type]: MainUICtrl,
    [phoneHome.type]: MainUICtrlB,
    [desktopBar.type]: HomeUiDownCtrl,
    [desktopChat.type]: ChatMaxCtrl,
    [quickSlots.type]: HomeUIRightCtrl,
    [chatStrip.type]: ChatMinCtrl,
    [smallMap.type]: HomeSmallMapCtrl,
    [surpriseSkill.type]: RandomSkillBtn1,
    [homeButtons.type]: ActiveButtonsUICtrl,
    [phoneBar.type]: H5HomeUIDownCtrl,
    [advanceNotice.type]: ActivityAdvanceCtrl,
    [dragonNotice.type]: DragonAdvanceCtrl,
    [runningActivities.type]: H5RightActiveCtrl,
    [nearTargets.type]: KillRoleAlert,
    [joystick.type]: HomeUIVirtual,
    [experienceBuff.type]: H5ExpChangeBuffView,
    [chatBox.type]: H5ChatmaxCtrl,
    [buttonBox.type]: ActiveButtonsBoxDialog,
    [buffList.type]: H5BuffInfoDialog,
    [taskDialog.type]: TaskNewDialog,
    [commonBosses.type]: TongYongBossDialog,
    [fieldBosses.type]: BossInfoDialog,
    [crossChatTip.type]: KuafuChatAlert,
    [crossJumps.type]: KuaFuJumpTipPop,
    [greatWorldWays.type]: BigWorldJumpPop,
    [giftsBox.type]: GiftsBoxDialog,
  },
  standing: {
    [desktopHome.type]: { layer: 'mainLayer' },
    [phoneHome.type]: { layer: 'mainLayer' },
    [desktopBar.type]: { layer: 'mainLayer', spared: 'controls' },
    [desktopChat.type]: { layer: 'mainLayer', spared: 'controls' },
    [quickSlots.type]: { layer: 'mainLayer', spared: 'controls' },
    [chatStrip.type]: { layer: 'mainLayer', spared: 'controls' },
    [smallMap.type]: { layer: 'mainLayer', spared: 'controls' },
    [surpriseSkill.type]: { layer: 'mainLayer' },
    [homeButtons.type]: { layer: 'mainLayer', spared: 'controls' },
    [phoneBar.type]: { layer: 'mainLayer', spared: 'controls' },
    [advanceNotice.type]: { layer: 'mainLayer' },
    [dragonNotice.type]: { layer: 'mainLayer' },
    [runningActivities.type]: { layer: 'mainLayer', spared: 'controls' },
    [nearTargets.type]: { layer: 'commonLayer' },
    [joystick.type]: { layer: 'mainLayer', spared: 'controls' },
    [experienceBuff.type]: { layer: 'mainLayer', behind: true },
    [taskDialog.type]: { layer: 'topLayer', spared: 'whole', ofTask: true, yields: true },
    [chatBox.type]: { money: 'asItIs' },
    [giftsBox.type]: { behind: true, endsWithMap: true },
  },
  pages: { BigWorldJumpTip, H5SkillPanel, KuaFuJumpTip1, KuaFuJumpTip2, KuaFuJumpTip3 },
});

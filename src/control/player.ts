import { alerts, gd, ncm, platform } from '../core/live';
import { present } from '../core/present';
import type { In } from '../net/records';
import { defineControl, hint, ignored, keep, notifWith } from './defineControl';

export const AssistControl = defineControl('AssistControl', {
  176004: r => gd.player.setSbkCallTime(r),
  176005: r => gd.player.setMapUnionCallTime(r),
});

export const DragonPatternControl = defineControl('DragonPatternControl', {
  138010: [r => gd.player.changeLWEquip(r), () => gd.player.checkNotCostBuff()],
  138011: [
    (list: In<138011>) => {
      for (const { equips } of present(list)) gd.player.getLWEquip(equips);
    },
    () => gd.player.checkNotCostBuff(),
  ],
});

export const DropControl = defineControl('DropControl', { 114002: r => gd.dropData.updateMsg(r) });

export const FunctionOpenControl = defineControl('FunctionOpenControl', {
  ...ignored(17001, 17002, 17004),
  17005: r => gd.funcopen.setTypeList(r),
  17006: r => gd.funcopen.changeTypelist(r),
});

export const KeYinControl = defineControl('KeYinControl', {
  13051: r => gd.player.changeKeYinEquip(r),
  13052: r => gd.player.setKeYinEquip(r),
});

/** Texts of the server: a notice, a red line, a box, or the second line of red. */
export const NoticeControl = defineControl('NoticeControl', {
  7001: (text: In<7001>) => ncm.show(text),
  7002: (text: In<7002>) => ncm.err(text),
  7003: (text: In<7003>) => ncm.err(text),
  7004: (text: In<7004>) => alerts.showAlert(text, '提示', ['确定'], null, { showClose: true }),
  7005: (text: In<7005>) => ncm.err2(text),
});

export const PrivacyControl = defineControl('PrivacyControl', { 219002: notifWith('player', 'privacy') });

/** Rewards of the platform around the game. */
export const PlatformControl = defineControl('PlatformControl', {
  1016: r => gd.player.changeWdState(r),
  1047: r => gd.activity.updateZfbSate(r),
  44026: r => platform.payOrder(r),
  44032: keep('activity', 'shareData'),
  44035: [r => gd.player.initInvitationData(r), hint('checkInvitationHint')],
  44037: [r => gd.player.updateInvitationData(r), hint('checkInvitationHint')],
  44039: r => gd.player.updateShareDic(r),
  44041: keep('player', 'isGetWXSubscribeReward'),
  44044: r => gd.player.updateTTGuideRewardState(r),
  44049: r => gd.player.changeBindSJStateTwo(r),
  44053: r => gd.player.changeFansFl(r),
  44057: r => gd.player.setTTZMInfo(r),
  44060: r => gd.player.setTTZCInfo(r),
});

export const ShenQiControl = defineControl('ShenQiControl', {
  13049: r => gd.player.changeShenQiEquip2(r),
  13050: r => gd.player.setShenQiEquip2(r),
});

export const ShenXiaoControl = defineControl('ShenXiaoControl', {
  47008: (list: In<47008>) => {
    for (const { equips } of present(list)) gd.player.getZZEquip(equips);
  },
  47009: r => gd.player.changeZZEquip(r),
});

export const ShiShenControl = defineControl('ShiShenControl', {
  187001: (change: In<187001>) => change && gd.player.changeShiShenEquip(change),
  187002: r => gd.player.setShiShenEquip(r),
});

export const ShouHuControl = defineControl('ShouHuControl', {});

export const XisuiControl = defineControl('XisuiControl', { 195002: r => gd.player.updataxisui(r) });

export const ZhuxianControl = defineControl('ZhuxianControl', {
  111001: r => gd.player.setZhuxianEquipInfo(r),
  111002: r => gd.player.changeZhuxianEquip(r),
});
export const AsuramControl = defineControl('AsuramControl', {});
export const CountControl = defineControl('CountControl', {});
export const CureControl = defineControl('CureControl', {
  344001: r => gd.cure.setReadyTime(r),
  344003: r => gd.cure.setQuickCures(r),
});
export const FriendControl = defineControl('FriendControl', {
  349003: r => gd.friend.setList(r),
  349004: r => gd.friend.removeFrom(r),
});
export const OnlineControl = defineControl('OnlineControl', {});
export const PlatFormControl = defineControl('PlatFormControl', {});
export const ResolveControl = defineControl('ResolveControl', {});
export const SecondaryCodeControl = defineControl('SecondaryCodeControl', {
  359001: r => gd.secondaryCode.updateSecondaryCode(r),
  359002: r => gd.secondaryCode.checkSecondaryCode(r),
});
export const SlaveControl = defineControl('SlaveControl', {
  355002: [keep('arpgInst', 'SlaveState')],
});
export const UpgradeControl = defineControl('UpgradeControl', {
  357002: r => gd.bag.getUpgradeInfo(r),
});
export const ZhuZaiEquipControl = defineControl('ZhuZaiEquipControl', {
  13073: r => gd.player.setZhuZaiEquipInfo(r),
  13074: r => gd.player.updateZhuZaiEquipInfo(r),
});

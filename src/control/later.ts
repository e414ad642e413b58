import { gd } from '../core/live';
import { E_LookOtherPlayer_From } from '../data/E_LookOtherPlayer_From';
import type { In } from '../net/records';
import { defineControl, hint, notif, set, to } from './defineControl';

/** Controls whose messages come with their feature: it writes their routes here. */

export const AegisControl = defineControl('AegisControl', {
  354002: to('aegis', 'setAegisResult'),
  354004: to('aegis', 'setAegisSuccesstNum'),
});
export const AsuramControl = defineControl('AsuramControl', {});
export const AwakeControl = defineControl('AwakeControl', {
  341001: to('awake', 'setAwakeInfo'),
  341002: to('awake', 'changeAwakeInfo'),
  341003: to('awake', 'changeAwakeLevel'),
});
export const BaoshiControl = defineControl('BaoshiControl', {
  351003: to('baoshi', 'initWearData'),
  351004: to('baoshi', 'changeWearData'),
  351006: to('baoshi', 'initOpenIngData'),
  351007: to('baoshi', 'changOpenIngData'),
});
export const CangBaoTuControl = defineControl('CangBaoTuControl', {});
/** Looks whose answer no window waits for. */
const { chat_menu, dfs, zbcb } = E_LookOtherPlayer_From;
const NOBODY_WAITS: readonly (number | undefined)[] = [chat_menu, dfs, zbcb];
export const ChatControl = defineControl('ChatControl', {
  6001: to('chat', 'onRecivedMsg'),
  6002: to('chat', 'onRecivedAnnouce'),
  6004: to('chat', 'removeMsg'),
  6005: to('chat', 'removeMsgByUid'),
  6007: (view: In<6007>) => void (NOBODY_WAITS.includes(gd.chat.from) && gd.player.showOther(view)),
  6008: [set('chat', 'nextMsgTime'), notif('chat', 177)],
  6009: to('chat', 'setPartner'),
  6010: [set('chat', 'partners'), notif('chat', 165)],
});
export const CountControl = defineControl('CountControl', {});
export const CureControl = defineControl('CureControl', {
  344001: to('cure', 'setReadyTime'),
  344003: to('cure', 'setQuickCures'),
});
export const EmailControl = defineControl('EmailControl', {
  348001: [to('email', 'setEmails'), hint('checkEmailRead')],
  348002: [to('email', 'changeState'), hint('checkEmailRead')],
  348004: [to('email', 'removeEmails'), hint('checkEmailRead')],
  348005: [to('email', 'setBaodians'), hint('checkEmailRead')],
});
export const EquipTaskControl = defineControl('EquipTaskControl', {
  169001: to('equiptask', 'setTasks'),
  169002: to('equiptask', 'updateTask'),
});
export const FriendControl = defineControl('FriendControl', {
  349003: to('friend', 'setList'),
  349004: to('friend', 'removeFrom'),
});
export const GoalVipControl = defineControl('GoalVipControl', {});
export const KuafuSbkControl = defineControl('KuafuSbkControl', {});
export const OnlineControl = defineControl('OnlineControl', {});
export const PlatFormControl = defineControl('PlatFormControl', {});
export const ResolveControl = defineControl('ResolveControl', {});
export const SecondaryCodeControl = defineControl('SecondaryCodeControl', {
  359001: to('secondaryCode', 'updateSecondaryCode'),
  359002: to('secondaryCode', 'checkSecondaryCode'),
});
export const SlaveControl = defineControl('SlaveControl', { 355002: [set('arpgInst', 'SlaveState'), notif('arpgInst', 437)] });
export const SoulPetControl = defineControl('SoulPetControl', {
  46001: to('soulPet', 'setInfo'),
  46002: to('soulPet', 'changeLevel'),
});
export const TradeControl = defineControl('TradeControl', {
  356002: to('trade', 'setInvitation'),
  356003: to('trade', 'setPartner'),
  356004: to('trade', 'setStep'),
});
export const UpgradeControl = defineControl('UpgradeControl', {});
export const YuShouPuControl = defineControl('YuShouPuControl', { 358001: to('yabiao', 'setYspActive') });
export const ZhuZaiEquipControl = defineControl('ZhuZaiEquipControl', {});

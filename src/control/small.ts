import { alerts, gd, ncm, uim } from '../core/live';
import { present } from '../core/present';
import { UIData } from '../core/UIData';
import type { In } from '../net/records';
import { call, defineControl, ignored, notif, notifWith, queueHint, set, to } from './defineControl';

/** Controls that are but a few lines, one for each feature. */

export const AntiqueControl = defineControl('AntiqueControl', { 337004: to('antique', 'setInfo') });

export const AssistControl = defineControl('AssistControl', {
  176004: to('player', 'setSbkCallTime'),
  176005: to('player', 'setMapUnionCallTime'),
});

export const CompoundControl = defineControl('CompoundControl', {
  31009: to('compoundData', 'updateCompoundAddRateData'),
  31010: to('compoundData', 'setCompoundAddRateData'),
});

export const DragonPatternControl = defineControl('DragonPatternControl', {
  138010: [to('player', 'changeLWEquip'), call('player', 'checkNotCostBuff')],
  138011: [
    (list: In<138011>) => {
      for (const { equips } of present(list)) gd.player.getLWEquip(equips);
    },
    call('player', 'checkNotCostBuff'),
  ],
});

export const DropControl = defineControl('DropControl', { 114002: to('dropData', 'updateMsg') });

export const DuoBaoControl = defineControl('DuoBaoControl', {
  ...ignored(50002, 50011),
  50017: to('lingbao', 'changeInfo'),
  50019: to('lingbao', 'putOnEquip'),
});

export const FaqiControl = defineControl('FaqiControl', {
  123001: to('faqi', 'setFaqiData'),
  123003: to('faqi', 'updateFaqiData'),
});

export const FeiJianControl = defineControl('FeiJianControl', { 339002: to('feijian', 'updateFjlpData') });

export const FeiShengControl = defineControl('FeiShengControl', { 336002: to('feisheng', 'updateFsData') });

export const FishControl = defineControl('FishControl', {
  324002: to('fish', 'setInfo'),
  324006: to('fish', 'newFishes'),
});

export const FunctionOpenControl = defineControl('FunctionOpenControl', {
  ...ignored(17001, 17002, 17004),
  17005: to('funcopen', 'setTypeList'),
  17006: to('funcopen', 'changeTypelist'),
});

export const GodTowerControl = defineControl('GodTowerControl', {
  215002: to('godTower', 'setTowerInfo'),
  215003: to('godTower', 'setRankInfo'),
  215006: ({ isSuccess, size, isSwap }: In<215006>) =>
    isSuccess && uim.show(801, new UIData({ level: size, success: true, isQuick: isSwap })),
});

export const GossipControl = defineControl('GossipControl', {
  216001: to('gossip', 'updateInfo'),
  216002: to('gossip', 'updateBaGuaBag'),
  216006: to('gossip', 'changeBag'),
});

export const HuashenControl = defineControl('HuashenControl', { 214002: to('huashen', 'setInfo') });

export const InsureControl = defineControl('InsureControl', {
  116002: to('insure', 'updateInsureEquip', 1),
  116004: to('insure', 'updateInsureEquip', 2),
  116006: to('insure', 'updateNewInsureEquip'),
});

export const JuBaoControl = defineControl('JuBaoControl', { 218003: to('jubao', 'updateInfo') });

export const KeYinControl = defineControl('KeYinControl', {
  13051: to('player', 'changeKeYinEquip'),
  13052: to('player', 'setKeYinEquip'),
});

export const KuafuControl = defineControl('KuafuControl', {
  84002: to('kuafu', 'setListData'),
  84006: [
    ({ state, crossCount, twoState }: In<84006>) => {
      gd.kuafu.iskuafu = state === 1;
      gd.kuafu.kuafuNum = crossCount;
      gd.kuafu.isMidKuafu = twoState === 1;
    },
    notif('kuafu', 595),
  ],
  84007: to('kuafu', 'setMidListData'),
});

export const LayEggsControl = defineControl('LayEggsControl', { 208002: to('layeggs', 'setLayEggsInfo') });

export const LayEggsControlTJ = defineControl('LayEggsControlTJ', {
  76001: to('layeggs', 'initIllustration'),
  76003: to('layeggs', 'updateIllustration'),
  76005: set('layeggs', 'monsterId'),
});

export const LiveAssistControl = defineControl('LiveAssistControl', {
  319002: set('liveassist', 'isAnchor'),
  319003: to('liveassist', 'setLiveAssistInfo'),
});

export const MiBaoControl = defineControl('MiBaoControl', {
  222001: to('miBao', 'updateDate'),
  222002: to('miBao', 'updateSingleDate'),
});

export const NewFakeVipControl = defineControl('NewFakeVipControl', {
  92002: to('newFakeVipData', 'initData'),
  92004: to('newFakeVipData', 'changeRewardState'),
  92005: to('newFakeVipData', 'changeGoalInfo'),
  92006: to('newFakeVipData', 'updateShenBingLockInfo'),
});

export const NiepanControl = defineControl('NiepanControl', {
  95002: [to('niepan', 'setNiePanInfo'), queueHint('checkForgeNirvanaAngler')],
  95003: [to('niepan', 'setNiepanChangeInfo'), queueHint('checkForgeNirvanaAngler')],
});

/** Texts of the server: a notice, a red line, a box, or the second line of red. */
export const NoticeControl = defineControl('NoticeControl', {
  7001: (text: In<7001>) => ncm.show(text),
  7002: (text: In<7002>) => ncm.err(text),
  7003: (text: In<7003>) => ncm.err(text),
  7004: (text: In<7004>) => alerts.showAlert(text, '提示', ['确定'], null, true),
  7005: (text: In<7005>) => ncm.err2(text),
});

export const OnHookRobotControl = defineControl('OnHookRobotControl', {
  318002: to('aiguaji', 'setPanelData'),
  318004: to('aiguaji', 'setLog'),
});

export const PaoDianControl = defineControl('PaoDianControl', {
  317001: to('paodian', 'setPaoDianInfo'),
  317002: to('paodian', 'changeJF'),
});

export const PinTuControl = defineControl('PinTuControl', {
  329002: to('pintu', 'changeInfo'),
  329003: to('pintu', 'setInfo'),
});

export const PrivacyControl = defineControl('PrivacyControl', { 219002: notifWith('player', 39) });

/** Rewards of the platform around the game. */
export const PlatformControl = defineControl('PlatformControl', {
  1016: to('player', 'changeWdState'),
  1047: to('activity', 'updateZfbSate'),
  44032: set('activity', 'shareData'),
  44035: to('player', 'initInvitationData'),
  44037: to('player', 'updateInvitationData'),
  44039: to('player', 'updateShareDic'),
  44041: set('player', 'isGetWXSubscribeReward'),
  44044: to('player', 'updateTTGuideRewardState'),
  44049: to('player', 'changeBindSJStateTwo'),
  44053: to('player', 'changeFansFl'),
  44057: to('player', 'setTTZMInfo'),
  44060: to('player', 'setTTZCInfo'),
});

export const ReputationTaskControl = defineControl('ReputationTaskControl', {
  334002: [to('reputationTask', 'setTaskInfo'), queueHint('checkDailyTaskHint')],
  334006: to('reputationTask', 'setJunXianRankInfo'),
});

export const ShangGuControl = defineControl('ShangGuControl', {
  316001: to('shanggu', 'updateInfo'),
  316004: set('shanggu', 'shangGuWaBaoNum'),
});

export const ShenBaoControl = defineControl('ShenBaoControl', { 200002: to('shenbao', 'updateModel') });

export const ShenQiControl = defineControl('ShenQiControl', {
  13049: to('player', 'changeShenQiEquip2'),
  13050: to('player', 'setShenQiEquip2'),
});

export const ShenXiaoControl = defineControl('ShenXiaoControl', {
  47008: (list: In<47008>) => {
    for (const { equips } of present(list)) gd.player.getZZEquip(equips);
  },
  47009: to('player', 'changeZZEquip'),
});

export const ShenXuanControl = defineControl('ShenXuanControl', {
  169007: to('shenxuan', 'setShenxuanJfInfo'),
  169009: to('shenxuan', 'updateShenxuanJfInfo'),
  169011: to('shenxuan', 'setShenxuanZfInfo'),
});

export const ShiShenControl = defineControl('ShiShenControl', {
  187001: (change: In<187001>) => change && gd.player.changeShiShenEquip(change),
  187002: to('player', 'setShiShenEquip'),
});

export const ShouHuControl = defineControl('ShouHuControl', {});

export const TianFControl = defineControl('TianFControl', {
  323002: to('tianf', 'updateTianFUpInfo'),
  323004: to('tianf', 'updateTianFInfo'),
  323006: to('tianf', 'updateTianFuDian'),
  323008: to('tianf', 'updateTianFuValidCls'),
});

export const TianFuControl = defineControl('TianFuControl', {
  124002: to('tianfuData', 'upgradeTianFu'),
  124003: to('tianfuData', 'updateTianFuData'),
  124005: to('tianfuData', 'updateTFDian'),
});

export const TreasureControl = defineControl('TreasureControl', {
  ...ignored(14002),
  14005: to('trea', 'setTreasureInfo'),
  14006: to('trea', 'setroleChangeInfo'),
  14007: to('trea', 'setroleChangeInfo'),
});

export const TuJianControl = defineControl('TuJianControl', {
  231002: to('tujian', 'updateTuJianData'),
  231004: to('tujian', 'updateSingleTuJianData'),
});

export const XisuiControl = defineControl('XisuiControl', { 195002: to('player', 'updataxisui') });

export const XiuXianControl = defineControl('XiuXianControl', { 212002: to('xiuxian', 'onXiuXianMessageResponse') });

export const YaBiaoControl = defineControl('YaBiaoControl', {
  105002: to('yabiao', 'updateEms'),
  105003: to('yabiao', 'getEmsResult'),
  105010: to('yabiao', 'updateRobCount'),
});

export const ZanZhuControl = defineControl('ZanZhuControl', { 217003: to('activity', 'updateZanZhu') });

export const ZhanChongControl = defineControl('ZhanChongControl', {
  103010: to('zhanchong', 'setZhanChongData'),
  103012: to('zhanchong', 'changeBattlePet'),
  103013: to('zhanchong', 'mapViewChange'),
});

export const ZhanqiControl = defineControl('ZhanqiControl', { 315002: to('zhanqi', 'setZhanqiData') });

export const ZhuxianControl = defineControl('ZhuxianControl', {
  111001: to('player', 'setZhuxianEquipInfo'),
  111002: to('player', 'changeZhuxianEquip'),
});

export const ThorEquipControl = defineControl('ThorEquipControl', {
  93001: to('thor', 'setInfo'),
  93003: to('thor', 'updateThorEquipData'),
  93008: to('thor', 'setThorPuInfo'),
  93010: to('thor', 'updateThorPuInfo'),
});

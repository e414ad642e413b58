import { alerts, gd, ncm, uim } from '../core/live';
import { present } from '../core/present';
import { UIData } from '../core/UIData';
import type { In } from '../net/records';
import { defineControl, ignored, notif, notifWith, queueHint } from './defineControl';

/** Controls that are but a few lines, one for each feature. */

export const AntiqueControl = defineControl('AntiqueControl', { 337004: r => gd.antique.setInfo(r) });

export const AssistControl = defineControl('AssistControl', {
  176004: r => gd.player.setSbkCallTime(r),
  176005: r => gd.player.setMapUnionCallTime(r),
});

export const CompoundControl = defineControl('CompoundControl', {
  31009: r => gd.compoundData.updateCompoundAddRateData(r),
  31010: r => gd.compoundData.setCompoundAddRateData(r),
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

export const DuoBaoControl = defineControl('DuoBaoControl', {
  ...ignored(50002, 50011),
  50017: r => gd.lingbao.changeInfo(r),
  50019: r => gd.lingbao.putOnEquip(r),
});

export const FaqiControl = defineControl('FaqiControl', {
  123001: r => gd.faqi.setFaqiData(r),
  123003: r => gd.faqi.updateFaqiData(r),
});

export const FeiJianControl = defineControl('FeiJianControl', { 339002: r => gd.feijian.updateFjlpData(r) });

export const FeiShengControl = defineControl('FeiShengControl', { 336002: r => gd.feisheng.updateFsData(r) });

export const FishControl = defineControl('FishControl', {
  324002: r => gd.fish.setInfo(r),
  324006: r => gd.fish.newFishes(r),
});

export const FunctionOpenControl = defineControl('FunctionOpenControl', {
  ...ignored(17001, 17002, 17004),
  17005: r => gd.funcopen.setTypeList(r),
  17006: r => gd.funcopen.changeTypelist(r),
});

export const GodTowerControl = defineControl('GodTowerControl', {
  215002: r => gd.godTower.setTowerInfo(r),
  215003: r => gd.godTower.setRankInfo(r),
  215006: ({ isSuccess, size, isSwap }: In<215006>) =>
    isSuccess && uim.show(801, new UIData({ level: size, success: true, isQuick: isSwap })),
});

export const GossipControl = defineControl('GossipControl', {
  216001: r => gd.gossip.updateInfo(r),
  216002: r => gd.gossip.updateBaGuaBag(r),
  216006: r => gd.gossip.changeBag(r),
});

export const HuashenControl = defineControl('HuashenControl', { 214002: r => gd.huashen.setInfo(r) });

export const InsureControl = defineControl('InsureControl', {
  116002: r => gd.insure.updateInsureEquip(r, 1),
  116004: r => gd.insure.updateInsureEquip(r, 2),
  116006: r => gd.insure.updateNewInsureEquip(r),
});

export const JuBaoControl = defineControl('JuBaoControl', { 218003: r => gd.jubao.updateInfo(r) });

export const KeYinControl = defineControl('KeYinControl', {
  13051: r => gd.player.changeKeYinEquip(r),
  13052: r => gd.player.setKeYinEquip(r),
});

export const KuafuControl = defineControl('KuafuControl', {
  84002: r => gd.kuafu.setListData(r),
  84006: [
    ({ state, crossCount, twoState }: In<84006>) => {
      gd.kuafu.iskuafu = state === 1;
      gd.kuafu.kuafuNum = crossCount;
      gd.kuafu.isMidKuafu = twoState === 1;
    },
    notif('kuafu', 595),
  ],
  84007: r => gd.kuafu.setMidListData(r),
});

export const LayEggsControl = defineControl('LayEggsControl', { 208002: r => gd.layeggs.setLayEggsInfo(r) });

export const LayEggsControlTJ = defineControl('LayEggsControlTJ', {
  76001: r => gd.layeggs.initIllustration(r),
  76003: r => gd.layeggs.updateIllustration(r),
  76005: r => void (gd.layeggs.monsterId = r),
});

export const LiveAssistControl = defineControl('LiveAssistControl', {
  319002: r => void (gd.liveassist.isAnchor = r),
  319003: r => gd.liveassist.setLiveAssistInfo(r),
});

export const MiBaoControl = defineControl('MiBaoControl', {
  222001: r => gd.miBao.updateDate(r),
  222002: r => gd.miBao.updateSingleDate(r),
});

export const NewFakeVipControl = defineControl('NewFakeVipControl', {
  92002: r => gd.newFakeVipData.initData(r),
  92004: r => gd.newFakeVipData.changeRewardState(r),
  92005: r => gd.newFakeVipData.changeGoalInfo(r),
  92006: r => gd.newFakeVipData.updateShenBingLockInfo(r),
});

export const NiepanControl = defineControl('NiepanControl', {
  95002: [r => gd.niepan.setNiePanInfo(r), queueHint('checkForgeNirvanaAngler')],
  95003: [r => gd.niepan.setNiepanChangeInfo(r), queueHint('checkForgeNirvanaAngler')],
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
  318002: r => gd.aiguaji.setPanelData(r),
  318004: r => gd.aiguaji.setLog(r),
});

export const PaoDianControl = defineControl('PaoDianControl', {
  317001: r => gd.paodian.setPaoDianInfo(r),
  317002: r => gd.paodian.changeJF(r),
});

export const PinTuControl = defineControl('PinTuControl', {
  329002: r => gd.pintu.changeInfo(r),
  329003: r => gd.pintu.setInfo(r),
});

export const PrivacyControl = defineControl('PrivacyControl', { 219002: notifWith('player', 39) });

/** Rewards of the platform around the game. */
export const PlatformControl = defineControl('PlatformControl', {
  1016: r => gd.player.changeWdState(r),
  1047: r => gd.activity.updateZfbSate(r),
  44032: r => void (gd.activity.shareData = r),
  44035: r => gd.player.initInvitationData(r),
  44037: r => gd.player.updateInvitationData(r),
  44039: r => gd.player.updateShareDic(r),
  44041: r => void (gd.player.isGetWXSubscribeReward = r),
  44044: r => gd.player.updateTTGuideRewardState(r),
  44049: r => gd.player.changeBindSJStateTwo(r),
  44053: r => gd.player.changeFansFl(r),
  44057: r => gd.player.setTTZMInfo(r),
  44060: r => gd.player.setTTZCInfo(r),
});

export const ReputationTaskControl = defineControl('ReputationTaskControl', {
  334002: [r => gd.reputationTask.setTaskInfo(r), queueHint('checkDailyTaskHint')],
  334006: r => gd.reputationTask.setJunXianRankInfo(r),
});

export const ShangGuControl = defineControl('ShangGuControl', {
  316001: r => gd.shanggu.updateInfo(r),
  316004: r => void (gd.shanggu.shangGuWaBaoNum = r),
});

export const ShenBaoControl = defineControl('ShenBaoControl', { 200002: r => gd.shenbao.updateModel(r) });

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

export const ShenXuanControl = defineControl('ShenXuanControl', {
  169007: r => gd.shenxuan.setShenxuanJfInfo(r),
  169009: r => gd.shenxuan.updateShenxuanJfInfo(r),
  169011: r => gd.shenxuan.setShenxuanZfInfo(r),
});

export const ShiShenControl = defineControl('ShiShenControl', {
  187001: (change: In<187001>) => change && gd.player.changeShiShenEquip(change),
  187002: r => gd.player.setShiShenEquip(r),
});

export const ShouHuControl = defineControl('ShouHuControl', {});

export const TianFControl = defineControl('TianFControl', {
  323002: r => gd.tianf.updateTianFUpInfo(r),
  323004: r => gd.tianf.updateTianFInfo(r),
  323006: r => gd.tianf.updateTianFuDian(r),
  323008: r => gd.tianf.updateTianFuValidCls(r),
});

export const TianFuControl = defineControl('TianFuControl', {
  124002: r => gd.tianfuData.upgradeTianFu(r),
  124003: r => gd.tianfuData.updateTianFuData(r),
  124005: r => gd.tianfuData.updateTFDian(r),
});

export const TreasureControl = defineControl('TreasureControl', {
  ...ignored(14002),
  14005: r => gd.trea.setTreasureInfo(r),
  14006: r => gd.trea.setroleChangeInfo(r),
  14007: r => gd.trea.setroleChangeInfo(r),
});

export const TuJianControl = defineControl('TuJianControl', {
  231002: r => gd.tujian.updateTuJianData(r),
  231004: r => gd.tujian.updateSingleTuJianData(r),
});

export const XisuiControl = defineControl('XisuiControl', { 195002: r => gd.player.updataxisui(r) });

export const XiuXianControl = defineControl('XiuXianControl', { 212002: r => gd.xiuxian.onXiuXianMessageResponse(r) });

export const YaBiaoControl = defineControl('YaBiaoControl', {
  105002: r => gd.yabiao.updateEms(r),
  105003: r => gd.yabiao.getEmsResult(r),
  105010: r => gd.yabiao.updateRobCount(r),
});

export const ZanZhuControl = defineControl('ZanZhuControl', { 217003: r => gd.activity.updateZanZhu(r) });

export const ZhanChongControl = defineControl('ZhanChongControl', {
  103010: r => gd.zhanchong.setZhanChongData(r),
  103012: r => gd.zhanchong.changeBattlePet(r),
  103013: r => gd.zhanchong.mapViewChange(r),
});

export const ZhanqiControl = defineControl('ZhanqiControl', { 315002: r => gd.zhanqi.setZhanqiData(r) });

export const ZhuxianControl = defineControl('ZhuxianControl', {
  111001: r => gd.player.setZhuxianEquipInfo(r),
  111002: r => gd.player.changeZhuxianEquip(r),
});

export const ThorEquipControl = defineControl('ThorEquipControl', {
  93001: r => gd.thor.setInfo(r),
  93003: r => gd.thor.updateThorEquipData(r),
  93008: r => gd.thor.setThorPuInfo(r),
  93010: r => gd.thor.updateThorPuInfo(r),
});
